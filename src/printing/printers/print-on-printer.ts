/*
 * Encodes a document as ESC/POS bytes and hands them to the one printer whose profile id was
 * given. printOnPrinter reads the settings, picks the transport of the backend and queues the job
 * under a key made from the printer's place, so that jobs for the same device take turns. The
 * transport then calls back for the bytes and passes them to the desktop bridge or the phone's
 * printer module. An unknown id or an absent bridge ends in an error, while a backend that is
 * switched off gives false.
 */
import { isNativeApp } from '../../platform/environment';
import { delay } from '../../platform/patience';
import { inTurn } from '../../platform/turns';
import type { PrintTemplate } from '../documents/print-template';
import { bytesToBase64, encodeEscPos } from '../escpos/encode-escpos';
import { phonePrinter } from './phone-printer';
import type { PrinterBackend, PrinterProfile } from './printer-profile';
import { getPrintersConfig } from './printer-settings';

/**
 * Takes a function instead of bytes, so that a transport can check its settings and its bridge
 * before anything is encoded.
 */
type Send<Backend extends PrinterBackend> = (
  profile: PrinterProfile<Backend>,
  encode: () => number[],
) => Promise<unknown>;

type Transport<Backend extends PrinterBackend> = {
  label: string;
  send: Send<Backend>;
  /** Where the printer is: several profiles may name the same one. */
  place: (profile: PrinterProfile<Backend>) => unknown[];
};

/** Between two documents, so that another register gets through to a printer that takes one at a time. */
const PAUSE_MS = 200;

/** How the bytes leave the page. A transport that resolves with false has printed nothing. */
const TRANSPORTS: { [Backend in PrinterBackend]: Transport<Backend> } = {
  usb_windows: {
    label: 'USB Windows',
    place: ({ printerName }) => [printerName],
    send: ({ name, printerName }, encode) => {
      if (!printerName.trim()) {
        throw new Error(`Windows printer name is not configured for: ${name}`);
      }
      const print = globalThis.desktopBridge?.printEscposWindowsRaw;
      if (!print) {
        throw new Error('Windows USB printing is only available in the Mokara Windows app');
      }
      return print({ printerName, payload: encode() });
    },
  },
  usb_android: {
    label: 'USB Android',
    place: ({ vendorId, productId }) => [vendorId, productId],
    send: async ({ vendorId, productId }, encode) =>
      resolved((await phonePrinter()).printRawUsb({ ...inBase64(encode), vendorId, productId })),
  },
  bluetooth_ios: {
    label: 'iOS Bluetooth',
    place: ({ serialNumber, accessoryName }) => [serialNumber, accessoryName],
    send: async ({ serialNumber, accessoryName, timeout: timeoutMs }, encode) =>
      resolved(
        (await phonePrinter()).printRawBluetooth({
          ...inBase64(encode),
          serialNumber,
          accessoryName,
          timeoutMs,
        }),
      ),
  },
  bluetooth_android: {
    label: 'Android Bluetooth',
    place: ({ address }) => [address],
    send: async ({ address, timeout: timeoutMs }, encode) =>
      resolved(
        (await phonePrinter()).printRawBluetoothAndroid({
          ...inBase64(encode),
          address,
          timeoutMs,
        }),
      ),
  },
  generic_escpos: {
    label: 'Generic ESC/POS',
    // Trimmed, so that two profiles that differ only in blanks around the host share one queue.
    place: ({ host, port }) => [host.trim(), port],
    send: async ({ host, port, timeout }, encode) => {
      if (isNativeApp()) {
        const request = { host, port, timeoutMs: timeout, ...inBase64(encode) };
        return resolved((await phonePrinter()).printRaw(request));
      }
      const print = globalThis.desktopBridge?.printEscposTcp;
      if (!print) {
        throw new Error('Generic ESC/POS printing needs the Mokara Android, iOS or desktop app');
      }
      return print({ host, port, timeout, payload: encode() });
    },
  },
};

const inBase64 = (encode: () => number[]) => ({ dataBase64: bytesToBase64(encode()) });
/**
 * The phone calls count as printed once they fulfil, whatever they resolve with; a rejection
 * passes through to the caller.
 */
const resolved = (sending: Promise<unknown>) => sending.then(() => true);

/**
 * Prints on one printer, by the id of its profile. False when its backend is switched off: then
 * nothing was printed. Given options win over the profile.
 */
export async function printOnPrinter<Backend extends PrinterBackend>(
  backend: Backend,
  template: PrintTemplate,
  printerId: string,
  options: { openCashDrawer?: boolean } = {},
): Promise<boolean> {
  const { enabled, printers } = getPrintersConfig(backend);
  if (!enabled) return false;
  const { label, send, place } = TRANSPORTS[backend];
  // Ids are looked up within this backend only. A profile that was removed since the document was
  // made ends in the error below, not in false.
  const profile = printers.find(({ id }) => id === printerId);
  if (!profile) throw new Error(`${label} printer not found: ${printerId}`);
  const { codePage } = profile;
  // An explicit false keeps the drawer shut even if the profile would open it; an undefined option
  // leaves the choice to the profile.
  const openCashDrawer = options.openCashDrawer ?? profile.openCashDrawer;
  // Host "grill" with port 9100 gives the key ["generic_escpos","grill",9100]. The profile id is
  // left out on purpose of the key: two profiles of one device must wait for each other.
  const queue = [JSON.stringify([backend, ...place(profile)])];
  const sent = inTurn(queue, () =>
    send(profile, () => encodeEscPos(template, { codePage, openCashDrawer })),
  );
  // Queued right behind the document and not awaited: the next job for this place waits out the
  // pause, but the caller gets its answer without it.
  void inTurn(queue, () => delay(PAUSE_MS));
  // Compared strictly, because a transport may resolve with anything: undefined counts as not
  // printed, just like false.
  return (await sent) === true;
}

/** The printers that are installed on this Windows computer. */
export async function listWindowsPrinters() {
  const list = globalThis.desktopBridge?.listWindowsPrinters;
  if (!list) {
    throw new Error('Windows printer listing is only available in the Mokara Windows app');
  }
  return list();
}
