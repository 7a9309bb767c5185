import { getPaymentMethodDisplayName } from '../../tabs/payments/payment-method';
import { buildTabCheckTemplate, type InvoicePrintData } from '../documents/tab-check';
import { NoCashierPrinter } from '../printers/print-errors';
import { printToDuty } from '../printers/print-to-duty';
import { getCashierPrinterConfig } from '../printers/printers-here';

/** Paper speaks Spanish, whatever staff call their payment methods. */
const inPrintedWords = (data: InvoicePrintData): InvoicePrintData => ({
  ...data,
  paymentMethod: data.paymentMethod && {
    ...data.paymentMethod,
    name: getPaymentMethodDisplayName(data.paymentMethod),
  },
});

/** Prints a check where the guest pays. Fails when no printer takes it. */
export async function printInvoice(data: InvoicePrintData, currency?: string) {
  const settings = getCashierPrinterConfig();
  if (!settings) throw new NoCashierPrinter();
  const template = buildTabCheckTemplate(inPrintedWords(data), {
    ...settings,
    ...(currency && { currency }),
  });
  await printToDuty(template, 'cashier');
}
