import { getCachedCurrentOrganization } from '../../session/organization-cache';
import { saveOrganization } from '../../session/save-organization';
import {
  completeProfile,
  type PrinterBackend,
  type PrinterDuty,
  type PrinterProfile,
} from './printer-profile';

/** The printers of all devices of an organization, for one way of reaching them. */
export type PrintersConfig<Backend extends PrinterBackend = PrinterBackend> = {
  enabled: boolean;
  printers: PrinterProfile<Backend>[];
};

export const PRINTER_SETTINGS_KEYS: Record<PrinterBackend, string> = {
  usb_windows: 'usbWindowsPrintersConfig',
  usb_android: 'usbAndroidPrintersConfig',
  bluetooth_ios: 'bluetoothIosPrintersConfig',
  bluetooth_android: 'bluetoothAndroidPrintersConfig',
  generic_escpos: 'genericEscposPrintersConfig',
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function readPrinterSettingsEntry(backend: PrinterBackend) {
  const settings: unknown = getCachedCurrentOrganization()?.settings;
  const entries = isRecord(settings) && settings.printerSettings;
  return (isRecord(entries) && entries[PRINTER_SETTINGS_KEYS[backend]]) || null;
}

/** An entry that cannot be read counts as switched off: it must not stop the other printers. */
export function getPrintersConfig<Backend extends PrinterBackend>(
  backend: Backend,
): PrintersConfig<Backend> {
  try {
    const stored = readPrinterSettingsEntry(backend) as PrintersConfig<Backend> | null;
    return {
      enabled: stored?.enabled ?? false,
      printers: (stored?.printers ?? []).map((profile) => completeProfile(backend, profile)),
    };
  } catch (error) {
    console.warn(`Failed to parse the ${backend} printer config:`, error);
    return { enabled: false, printers: [] };
  }
}

export function getPrintersForDuty<Backend extends PrinterBackend>(
  backend: Backend,
  duty: PrinterDuty,
) {
  const { enabled, printers } = getPrintersConfig(backend);
  return enabled ? printers.filter(({ duties }) => duties.includes(duty)) : [];
}

/** Leaves the other printers as they are stored now, which other devices may have changed. */
export const savePrintersConfig = <Backend extends PrinterBackend>(
  backend: Backend,
  config: PrintersConfig<Backend>,
) =>
  saveOrganization({
    settings: ({ printerSettings }) => ({
      printerSettings: { ...printerSettings, [PRINTER_SETTINGS_KEYS[backend]]: config },
    }),
  });
