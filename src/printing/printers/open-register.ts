import type { Translator } from '../../i18n/translate';
import { notify } from '../../ui/notify';
import { createTemplate, openDrawer } from '../documents/print-template';
import {
  NoCashierPrinter,
  NotPrinted,
  OpenRegisterFailed,
  PrintStationOffline,
  PrintStationOutOfReach,
} from './print-errors';
import { printToDuty } from './print-to-duty';
import { hasPrinterForDuty } from './printers-here';

/** The cash drawer hangs on the cashier's printer. */
export async function openRegister() {
  if (!hasPrinterForDuty('cashier')) throw new NoCashierPrinter();
  const isOpen = await printToDuty(createTemplate('open_cash_drawer', openDrawer), 'cashier');
  if (!isOpen) throw new OpenRegisterFailed();
}

function explain(failure: unknown, translator: Translator) {
  const error = failure instanceof NotPrinted ? failure.cause : failure;
  if (error instanceof NoCashierPrinter) return translator('Cash.openRegisterNoPrinter');
  if (error instanceof PrintStationOffline) {
    return translator('printer.error.stationOfflineDescription');
  }
  if (error instanceof PrintStationOutOfReach) {
    return translator('printer.error.stationOutOfReachDescription');
  }
  return error instanceof OpenRegisterFailed
    ? undefined
    : translator('printer.error.savedButNotPrintedDescription');
}

/** Opens the cash drawer, and says so when it can't. */
export async function openRegisterWithFeedback(
  translator: Translator,
  { silentSuccess = false } = {},
): Promise<boolean> {
  try {
    await openRegister();
    if (!silentSuccess) notify.success(translator('Cash.openRegisterSuccess'));
    return true;
  } catch (error) {
    const description = explain(error, translator);
    notify.error(translator('Cash.openRegisterError'), { description, duration: 5_000 });
    return false;
  }
}
