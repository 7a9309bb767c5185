import type { WindowsPrinterInfo, WindowsRawPrintRequest } from '../../src/platform/shells';
import { readPayload } from './send-over-tcp';

/** Windows says 0 for "no". */
type Answer = number;

/** A value that a Windows function writes into the place it is given. */
type Out<Value> = [Value | null];
type Handle = unknown;

export interface DocInfo {
  pDocName: string;
  pOutputFile: string | null;
  pDatatype: string;
}

/** The functions of Windows that print, by their own names. */
export interface Spooler {
  OpenPrinterW: (name: string, printer: Out<Handle>, defaults: null) => Answer;
  /** The number of the job; 0 when it failed. */
  StartDocPrinterW: (printer: Handle, level: 1, document: DocInfo) => number;
  StartPagePrinter: (printer: Handle) => Answer;
  WritePrinter: (printer: Handle, bytes: Buffer, length: number, written: Out<number>) => Answer;
  EndPagePrinter: (printer: Handle) => Answer;
  EndDocPrinter: (printer: Handle) => Answer;
  ClosePrinter: (printer: Handle) => Answer;
  GetLastError: () => number;
}

/** What the list of installed printers says about each. */
export interface InstalledPrinter {
  pPrinterName: string;
  pComment: string | null;
  Status: number;
}

export interface Winspool extends Spooler {
  installedPrinters: () => InstalledPrinter[];
  defaultPrinter: () => string | null;
}

/** Has the bytes printed as they are. Windows keeps them when the printer is off. */
export function printRaw(spooler: Spooler, request?: Partial<WindowsRawPrintRequest>): true {
  const name = String(request?.printerName ?? '').trim();
  if (!name) throw new Error('Printer name is required');
  const bytes = readPayload(request?.payload);

  // Asked at once: the next call of Windows forgets why this one failed.
  const fail = (what: string): never => {
    const code = spooler.GetLastError();
    throw new Error(`${what}: ${code === 0 ? 'Unknown Win32 error' : `Win32 error ${code}`}`);
  };

  const opened: Out<Handle> = [null];
  if (!spooler.OpenPrinterW(name, opened, null)) fail(`Failed to open printer "${name}"`);
  const [printer] = opened;
  try {
    const document = { pDocName: 'Mokara ESC/POS', pOutputFile: null, pDatatype: 'RAW' };
    if (spooler.StartDocPrinterW(printer, 1, document) === 0) fail('StartDocPrinter failed');
    try {
      if (!spooler.StartPagePrinter(printer)) fail('StartPagePrinter failed');
      try {
        const written: Out<number> = [null];
        const isWritten = spooler.WritePrinter(printer, bytes, bytes.length, written);
        // Half a ticket is no ticket.
        if (!isWritten || written[0] !== bytes.length) fail('WritePrinter failed');
      } finally {
        spooler.EndPagePrinter(printer);
      }
    } finally {
      spooler.EndDocPrinter(printer);
    }
  } finally {
    spooler.ClosePrinter(printer);
  }
  return true;
}

export function listWindowsPrinters(winspool: Winspool): WindowsPrinterInfo[] {
  const usual = winspool.defaultPrinter();
  return winspool.installedPrinters().map(({ pPrinterName: name, pComment, Status }) => ({
    name,
    displayName: name,
    description: pComment ?? '',
    status: Status,
    isDefault: name === usual,
  }));
}
