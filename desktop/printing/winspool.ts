/*
 * Binds the spooler functions of Windows through koffi and adds two readers, for the installed
 * printers and the default one. Both readers call Windows twice: first without a buffer to learn
 * the size, then with one of that size. The other functions are handed over as they are, and their
 * callers check the answers.
 */
import type { InstalledPrinter, Winspool } from './windows-printing';

const LOCAL_AND_CONNECTED = 2 | 4;
/**
 * Decides which structure EnumPrintersW fills in, so it has to change together with `printerInfo`.
 */
const LEVEL = 2;

/** Windows' own printing functions. Elsewhere there is nothing to load. */
export async function loadWinspool(
  winspoolFile = 'winspool.drv',
  kernelFile = 'kernel32.dll',
): Promise<Winspool> {
  // Imported here, so that koffi is loaded only when somebody asks for the spooler.
  const { default: koffi } = await import('koffi');
  const winspool = koffi.load(winspoolFile);
  const kernel = koffi.load(kernelFile);

  // The declarations below refer to HANDLE and DOC_INFO_1W by name, so both must be registered
  // before them.
  koffi.pointer('HANDLE', koffi.opaque());
  koffi.struct('DOC_INFO_1W', { pDocName: 'str16', pOutputFile: 'str16', pDatatype: 'str16' });
  // Fields are found by position: one left out or given another size would shift all that follow,
  // such as `Status`. Only three of them are read later.
  const printerInfo = koffi.struct('PRINTER_INFO_2W', {
    pServerName: 'str16',
    pPrinterName: 'str16',
    pShareName: 'str16',
    pPortName: 'str16',
    pDriverName: 'str16',
    pComment: 'str16',
    pLocation: 'str16',
    pDevMode: 'void *',
    pSepFile: 'str16',
    pPrintProcessor: 'str16',
    pDatatype: 'str16',
    pParameters: 'str16',
    pSecurityDescriptor: 'void *',
    Attributes: 'uint32_t',
    Priority: 'uint32_t',
    DefaultPriority: 'uint32_t',
    StartTime: 'uint32_t',
    UntilTime: 'uint32_t',
    Status: 'uint32_t',
    cJobs: 'uint32_t',
    AveragePPM: 'uint32_t',
  });

  const GetLastError = kernel.func('uint32_t __stdcall GetLastError()');
  const EnumPrintersW = winspool.func(
    'int __stdcall EnumPrintersW(uint32_t flags, str16 name, uint32_t level, void *printers, uint32_t size, _Out_ uint32_t *needed, _Out_ uint32_t *count)',
  );
  const GetDefaultPrinterW = winspool.func(
    'int __stdcall GetDefaultPrinterW(void *name, _Inout_ uint32_t *length)',
  );

  return {
    OpenPrinterW: winspool.func(
      'int __stdcall OpenPrinterW(str16 name, _Out_ HANDLE *printer, void *defaults)',
    ),
    StartDocPrinterW: winspool.func(
      'uint32_t __stdcall StartDocPrinterW(HANDLE printer, uint32_t level, DOC_INFO_1W *document)',
    ),
    StartPagePrinter: winspool.func('int __stdcall StartPagePrinter(HANDLE printer)'),
    WritePrinter: winspool.func(
      'int __stdcall WritePrinter(HANDLE printer, void *bytes, uint32_t length, _Out_ uint32_t *written)',
    ),
    EndPagePrinter: winspool.func('int __stdcall EndPagePrinter(HANDLE printer)'),
    EndDocPrinter: winspool.func('int __stdcall EndDocPrinter(HANDLE printer)'),
    ClosePrinter: winspool.func('int __stdcall ClosePrinter(HANDLE printer)'),
    GetLastError,

    installedPrinters() {
      // The first call only tells how much room the list takes.
      const needed = [0];
      const count = [0];
      // This call is expected to fail for lack of room, so its answer is ignored and only `needed`
      // counts.
      EnumPrintersW(LOCAL_AND_CONNECTED, null, LEVEL, null, 0, needed, count);
      if (!needed[0]) return [];
      const list = Buffer.alloc(needed[0]);
      // Should the list have outgrown the buffer since the first call, this one fails and throws.
      if (!EnumPrintersW(LOCAL_AND_CONNECTED, null, LEVEL, list, list.length, needed, count)) {
        throw new Error(`The printers can't be listed: Win32 error ${GetLastError()}`);
      }
      // The count comes from Windows, not from the buffer's size, because the buffer also holds
      // the texts that the structures point to.
      return koffi.decode(list, printerInfo, count[0] ?? 0) as InstalledPrinter[];
    },

    defaultPrinter() {
      const length = [0];
      GetDefaultPrinterW(null, length);
      if (!length[0]) return null;
      // The length counts UTF-16 units with the closing zero: "EPSON" gives 6, so 12 bytes. That
      // zero is cut off below, or the name would never equal one in the list.
      const name = Buffer.alloc(length[0] * 2);
      return GetDefaultPrinterW(name, length)
        ? name.toString('utf16le').replace(/\0.*$/s, '')
        : null;
    },
  };
}
