/*
 * Reads and writes the printer lists that an organization keeps in its settings, one entry for
 * each backend. Reading goes through the cached organization and fills the gaps of every profile;
 * what cannot be read becomes an empty, switched-off list. Saving takes the state from which the
 * editing began as well as the new one, so that mergeConfigs can tell local changes from those
 * another device has stored meanwhile.
 */
import { changedFields } from '../../data/changed-fields';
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
  /**
   * One switch for the whole backend: when it is off, its profiles stay stored but get no
   * documents.
   */
  enabled: boolean;
  printers: PrinterProfile<Backend>[];
};

/**
 * These names are the keys of the stored settings; with another name, the printers already saved
 * under the old one would no longer be found.
 */
export const PRINTER_SETTINGS_KEYS: Record<PrinterBackend, string> = {
  usb_windows: 'usbWindowsPrintersConfig',
  usb_android: 'usbAndroidPrintersConfig',
  bluetooth_ios: 'bluetoothIosPrintersConfig',
  bluetooth_android: 'bluetoothAndroidPrintersConfig',
  generic_escpos: 'genericEscposPrintersConfig',
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Gives null when any level is missing or is no record. The entry itself is not checked here: an
 * odd shape surfaces in getPrintersConfig, inside its try.
 */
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

/**
 * Writes what was changed since `before`. All devices keep their printers in one list: what another one
 * has added or changed meanwhile stays.
 */
export const savePrintersConfig = <Backend extends PrinterBackend>(
  backend: Backend,
  config: PrintersConfig<Backend>,
  before: PrintersConfig<Backend>,
) => {
  const key = PRINTER_SETTINGS_KEYS[backend];
  return saveOrganization({
    // The merge runs on the settings handed to this function, not on `before`. Spreading them
    // first keeps the entries of the other backends.
    settings: ({ printerSettings }) => {
      const stored = printerSettings?.[key] as PrintersConfig<Backend> | undefined;
      return {
        printerSettings: { ...printerSettings, [key]: mergeConfigs(config, before, stored) },
      };
    },
  });
};

/**
 * Compares three states: `before` as the editing began, `config` as it is now here, and `stored`
 * as it is by now. Stored printers keep their order, and new ones go to the end.
 */
export function mergeConfigs<Backend extends PrinterBackend>(
  config: PrintersConfig<Backend>,
  before: PrintersConfig<Backend>,
  stored: Partial<PrintersConfig<Backend>> | undefined,
): PrintersConfig<Backend> {
  const known = new Map(before.printers.map((printer) => [printer.id, printer]));
  const mine = new Map(config.printers.map((printer) => [printer.id, printer]));
  const others = Array.isArray(stored?.printers) ? stored.printers : [];
  // A printer that was not there before is compared with an empty object, so all its fields count
  // as changed.
  const changesOf = (printer: PrinterProfile<Backend>) =>
    changedFields(printer, known.get(printer.id) ?? ({} as typeof printer));
  // An unchanged printer that is missing from the stored list was removed elsewhere, and is not
  // brought back. One that was edited here is added again, whole.
  const isToAdd = (printer: PrinterProfile<Backend>) =>
    Object.keys(changesOf(printer)).length > 0 && !others.some(({ id }) => id === printer.id);
  return {
    enabled: config.enabled === before.enabled ? (stored?.enabled ?? false) : config.enabled,
    printers: [
      ...others.flatMap((other) => {
        // Missing here but known before means removed here, so it is dropped. Missing here and
        // unknown before means added elsewhere, so it stays.
        const printer = mine.get(other.id);
        if (printer) return { ...other, ...changesOf(printer) };
        return known.has(other.id) ? [] : other;
      }),
      ...config.printers.filter(isToAdd),
    ],
  };
}
