/*
 * Builds the slip for cash taken out of the till: the shared cash header, the amount, the reason
 * and the shared footer, flattened by createTemplate into one command list in print order.
 */
import { format } from 'date-fns';
import type { TicketPrintSettings } from '../printers/printers-here';
import { cashTicketFooter, cashTicketHeader, printedDate } from './cash-ticket';
import { createTemplate, line, size } from './print-template';
import { createReceiptLayout, formatPrintedAmount } from './receipt-layout';

export type CashWithdrawalPrintData = {
  /** The business date, "yyyy-MM-dd". */
  date: string;
  /**
   * Gives only the local HH:mm; the day on the slip comes from `date`.
   */
  withdrawnAt: Date;
  organizationName: string;
  userName: string;
  amount: number;
  justification: string;
};

export function buildCashWithdrawalTemplate(
  data: CashWithdrawalPrintData,
  { paperWidth, currency }: TicketPrintSettings,
) {
  const layout = createReceiptLayout(paperWidth);
  // The amount grows in height alone, so padLine can still fill the whole width. Without size(1,
  // 1) after it the reason would print tall too.
  return createTemplate(
    'cash_withdrawal',
    cashTicketHeader(layout, 'RETIRO DE CAJA', data.organizationName, [
      `Fecha: ${printedDate(data.date)}`,
      `Hora: ${format(data.withdrawnAt, 'HH:mm')}`,
      `Retirado por: ${data.userName}`,
    ]),
    size(1, 2),
    line(layout.padLine('Monto', formatPrintedAmount(data.amount, currency || 'CRC'))),
    size(1, 1),
    layout.dashLine,
    line(`Justificacion: ${data.justification.trim()}`),
    cashTicketFooter(layout),
  );
}
