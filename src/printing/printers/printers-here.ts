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
import { getPrintersConfig, getPrintersForDuty } from './printer-settings';

const AVAILABILITY: Record<PrinterBackend, () => boolean> = {
  usb_windows: isWindowsRawPrintingAvailable,
  usb_android: isAndroidEscPosAvailable,
  bluetooth_ios: isIosEscPosAvailable,
  bluetooth_android: isAndroidEscPosAvailable,
  generic_escpos: isGenericEscPosAvailable,
};

/** Whether this device can reach such printers at all. */
export const isPrinterBackendAvailable = (backend: PrinterBackend) => AVAILABILITY[backend]();

export const getBackendsForDuty = (duty: PrinterDuty) =>
  PRINTER_BACKENDS.filter(
    (backend) => isPrinterBackendAvailable(backend) && getPrintersForDuty(backend, duty).length > 0,
  );

/** The USB printers of the restaurant's Windows computer, reached by leaving it a job. */
export const getStationPrintersForDuty = (duty: PrinterDuty) =>
  isPrinterBackendAvailable('usb_windows') ? [] : getPrintersForDuty('usb_windows', duty);

/** In the order in which they are tried. */
const getProfilesForDuty = (duty: PrinterDuty): PrinterProfile[] => [
  ...getBackendsForDuty(duty).flatMap((backend) => getPrintersForDuty(backend, duty)),
  ...getStationPrintersForDuty(duty),
];

export const hasPrinterForDuty = (duty: PrinterDuty) => getProfilesForDuty(duty).length > 0;

/** One document goes to all printers of a duty, laid out for the first. */
export const getPaperWidthForDuty = (duty: PrinterDuty): PaperWidth =>
  normalizePaperWidth(getProfilesForDuty(duty)[0]?.paperWidth);

/** What a document needs to know of the printer it is made for. */
export type TicketPrintSettings = { paperWidth: PaperWidth; currency: string };

export function getCashierPrinterConfig(): TicketPrintSettings | null {
  const [profile] = getProfilesForDuty('cashier');
  return profile ? { paperWidth: profile.paperWidth, currency: profile.currency } : null;
}

/** The cashier's printers that also get what the kitchen and the bar got. */
export const getDispatchCopyTargets = () =>
  PRINTER_BACKENDS.filter(isPrinterBackendAvailable).flatMap((backend) => {
    const { enabled, printers } = getPrintersConfig(backend);
    return printers
      .filter(
        ({ duties, printDispatchCopy }) =>
          enabled && duties.includes('cashier') && printDispatchCopy === true,
      )
      .map(({ id: printerId }) => ({ backend, printerId }));
  });

/** Whether an order comes out anywhere. */
export const canPrintDispatch = () =>
  hasPrinterForDuty('kitchen') || hasPrinterForDuty('bar') || getDispatchCopyTargets().length > 0;
