import {
  isAndroidEscPosAvailable,
  isGenericEscPosAvailable,
  isIosEscPosAvailable,
  isWindowsRawPrintingAvailable,
} from '../../platform/environment';
import {
  normalizePaperWidth,
  type PaperWidth,
  PRINTER_BACKENDS,
  type PrinterBackend,
  type PrinterDuty,
  type PrinterProfile,
} from './printer-profile';
import { getPrintersForDuty } from './printer-settings';

const AVAILABILITY: Record<PrinterBackend, () => boolean> = {
  usb_windows: isWindowsRawPrintingAvailable,
  usb_android: isAndroidEscPosAvailable,
  bluetooth_ios: isIosEscPosAvailable,
  bluetooth_android: isAndroidEscPosAvailable,
  generic_escpos: isGenericEscPosAvailable,
};

/** Whether this device can reach such printers at all. */
export const isPrinterBackendAvailable = (backend: PrinterBackend) => AVAILABILITY[backend]();

/** The USB printers of the restaurant's Windows computer, reached by leaving it a job. */
export const isAtStation = (backend: PrinterBackend) =>
  backend === 'usb_windows' && !isPrinterBackendAvailable(backend);

export type PrinterHere = { backend: PrinterBackend; profile: PrinterProfile };

/** Which printers get the documents of a duty; they are laid out for the first. */
export const getPrintersHere = (duty: PrinterDuty): PrinterHere[] => {
  const here = PRINTER_BACKENDS.filter(isPrinterBackendAvailable);
  return [...here, ...PRINTER_BACKENDS.filter(isAtStation)].flatMap((backend) =>
    getPrintersForDuty(backend, duty).map((profile) => ({ backend, profile })),
  );
};

export const hasPrinterForDuty = (duty: PrinterDuty) => getPrintersHere(duty).length > 0;

export const getPaperWidthForDuty = (duty: PrinterDuty): PaperWidth =>
  normalizePaperWidth(getPrintersHere(duty)[0]?.profile.paperWidth);

/** What a document needs to know of the printer it is made for. */
export type TicketPrintSettings = { paperWidth: PaperWidth; currency: string };

export function getCashierPrinterConfig(): TicketPrintSettings | null {
  const [printer] = getPrintersHere('cashier');
  if (!printer) return null;
  const { paperWidth, currency } = printer.profile;
  return { paperWidth, currency };
}

/** The cashier's printers that also get what the kitchen and the bar got. */
export const getDispatchCopyTargets = () =>
  getPrintersHere('cashier').filter(
    ({ backend, profile }) => !isAtStation(backend) && profile.printDispatchCopy === true,
  );

/** Whether an order comes out anywhere. */
export const canPrintDispatch = () =>
  hasPrinterForDuty('kitchen') || hasPrinterForDuty('bar') || getDispatchCopyTargets().length > 0;
