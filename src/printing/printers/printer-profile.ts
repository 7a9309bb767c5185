import { generateUuid } from '../../platform/uuid';
import type { EscPosCodePage } from '../escpos/code-pages';

export const PRINTER_DUTIES = ['kitchen', 'bar', 'cashier'] as const;
export type PrinterDuty = (typeof PRINTER_DUTIES)[number];

export type PaperWidth = 58 | 80;
export const PAPER_WIDTH_OPTIONS: PaperWidth[] = [80, 58];

type CommonFields = {
  id: string;
  name: string;
  duties: PrinterDuty[];
  codePage: EscPosCodePage;
  paperWidth: PaperWidth;
  /** Opens the drawer after every document. */
  openCashDrawer: boolean;
  /** A cashier's printer that also prints what the kitchen and the bar got. */
  printDispatchCopy: boolean;
  /** Kept, but read nowhere: paper speaks Spanish. */
  language: string;
  currency: string;
};

/** What each way to a printer needs to know to reach it. */
type Connections = {
  usb_windows: { printerName: string };
  usb_android: { vendorId?: number; productId?: number };
  bluetooth_ios: { serialNumber?: string; accessoryName?: string; timeout: number };
  bluetooth_android: { address?: string; timeout: number };
  generic_escpos: { host: string; port: number; timeout: number };
};

export type PrinterBackend = keyof Connections;
export type PrinterProfile<Backend extends PrinterBackend = PrinterBackend> = CommonFields &
  Connections[Backend];

/** In the order in which they are tried. */
export const PRINTER_BACKENDS: PrinterBackend[] = [
  'usb_windows',
  'usb_android',
  'bluetooth_ios',
  'bluetooth_android',
  'generic_escpos',
];

const DEFAULTS: { [Backend in PrinterBackend]: { name: string } & Connections[Backend] } = {
  usb_windows: { name: 'Windows USB Printer', printerName: '' },
  usb_android: { name: 'Built-in USB Printer' },
  bluetooth_ios: { name: 'iOS Bluetooth Printer', timeout: 15_000 },
  bluetooth_android: { name: 'Android Bluetooth Printer', timeout: 15_000 },
  generic_escpos: { name: 'Generic ESC/POS', host: '', port: 9100, timeout: 3_000 },
};

/** Only the number counts: a text "58" was never written by this program. */
export const normalizePaperWidth = (width: unknown): PaperWidth => (width === 58 ? 58 : 80);

export const getCharsPerLine = (width: unknown) => (normalizePaperWidth(width) === 58 ? 32 : 48);

/** "AA:BB:CC:DD:EE:FF", however it was written. */
export function normalizeBluetoothAddress(text: string | null | undefined) {
  const digits = (text ?? '').replace(/[:-]/g, '').trim().toUpperCase();
  if (/^[0-9A-F]{12}$/.test(digits)) return digits.match(/../g)?.join(':');
  return text?.trim().toUpperCase() || undefined;
}

const withoutGaps = (stored: object) =>
  Object.fromEntries(Object.entries(stored).filter(([, value]) => value != null));

/** A stored profile may come from an older version, and lack what was added since. */
export function completeProfile<Backend extends PrinterBackend>(
  backend: Backend,
  stored: Partial<PrinterProfile<Backend>>,
): PrinterProfile<Backend> {
  const profile: object = {
    id: '',
    duties: ['cashier'],
    codePage: 'cp858',
    openCashDrawer: false,
    printDispatchCopy: false,
    language: 'es',
    currency: 'USD',
    ...DEFAULTS[backend],
    ...withoutGaps(stored),
    paperWidth: normalizePaperWidth(stored.paperWidth),
    ...('address' in stored && {
      address: normalizeBluetoothAddress(stored.address as string | undefined),
    }),
  };
  return profile as PrinterProfile<Backend>;
}

export const newPrinter = <Backend extends PrinterBackend>(
  backend: Backend,
  fields: Partial<PrinterProfile<Backend>> = {},
) => completeProfile(backend, { id: generateUuid(), ...fields });
