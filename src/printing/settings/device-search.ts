import type { TranslationKey, Translator } from '../../i18n/translate';
import type { PrinterBackend, PrinterProfile } from '../printers/printer-profile';

/** A printer that a search found near this device. */
export type FoundDevice<Backend extends PrinterBackend = PrinterBackend> = {
  id: string;
  name: string;
  note?: string;
  isDefault?: boolean;
  /** False while it asks to be let in first. */
  isPermitted?: boolean;
  /** What a profile for it starts with. */
  fields: Partial<PrinterProfile<Backend>>;
};

/** How the printers near a device are found, in one way of reaching them. */
export type DeviceSearch<Backend extends PrinterBackend = PrinterBackend> = {
  title: TranslationKey;
  hint?: TranslationKey;
  none: TranslationKey;
  failed: TranslationKey;
  scan: (
    translator: Translator,
  ) => Promise<{ devices: FoundDevice<Backend>[]; isPermitted?: boolean }>;
  /** What the person has to allow, or to choose, before a printer shows up. */
  access?: DeviceAccess<Backend>;
  /** Bluetooth printers come and go: a profile says whether its own is there. */
  link?: {
    isSame: (profile: PrinterProfile<Backend>, device: FoundDevice<Backend>) => boolean;
    isKnownBeforeScan: boolean;
  };
};

type DeviceAccess<Backend extends PrinterBackend> = {
  label: TranslationKey;
  /** Each device asks on its own, or one question is for all. */
  isPerDevice: boolean;
  /** False when the person changed their mind. */
  ask: (device?: FoundDevice<Backend>) => Promise<boolean>;
  failed: TranslationKey;
  grantedTitle: TranslationKey;
  grantedDescription: TranslationKey;
};
