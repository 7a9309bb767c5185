import { useRef, useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { hasPrinterForDuty } from '../../printing/printers/printers-here';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import type { CashBalance } from '../cash-day';
import type { CashDay } from '../summary/cash-summary';
import { readCashDay } from '../use-cash-day';
import { printCloseOut } from './print-close-out';

/** Prints close-outs again, one at a time. The day on screen is at hand; others are read. */
export function useReprint(shown: CashDay, operatorName: string) {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const isRunning = useRef(false);
  const [reprintingId, setReprintingId] = useState<string | null>(null);

  const print = async (balance: CashBalance) => {
    if (!currentOrganization) return false;
    return balance.date === shown.date
      ? printCloseOut(balance, currentOrganization, shown, operatorName)
      : printCloseOut(
          balance,
          currentOrganization,
          await readCashDay(currentOrganization, balance.date),
          '',
        );
  };
  const explain = (description?: string) =>
    notify.error(translator('Cash.reprintBalanceError'), { description, duration: 5_000 });

  const reprint = async (balance: CashBalance) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setReprintingId(balance.id);
    try {
      if (await print(balance)) notify.success(translator('Cash.reprintBalanceSuccess'));
      else if (hasPrinterForDuty('cashier')) explain();
      else explain(translator('Cash.openRegisterNoPrinter'));
    } catch (error) {
      console.error('Error reprinting cash balance:', error);
      explain(describeFailure(error, translator));
    } finally {
      isRunning.current = false;
      setReprintingId(null);
    }
  };
  return { reprint, reprintingId };
}
