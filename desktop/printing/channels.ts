/*
 * Connects the page's printing channels to the two ways of reaching a printer, TCP and the Windows
 * spooler. The handlers add only what the page can't decide: the test document, the platform check
 * and the library, which is loaded at its first use and then shared.
 */
import type { TcpPrintRequest, WindowsRawPrintRequest } from '../../src/platform/shells';
import type { Shell } from '../shell';
import { sendOverTcp } from './send-over-tcp';
import { listWindowsPrinters, printRaw } from './windows-printing';
import { loadWinspool } from './winspool';

/**
 * A plain array, since `readPayload` refuses a Buffer as a missing payload.
 */
const testPage = [...Buffer.from('MOKARA ESC/POS TEST\n\n')];

/** The page's way to the printers. What it sends is checked where it is used. */
export function registerPrinting({
  platform,
  handle,
  windows,
}: Pick<Shell, 'platform' | 'handle' | 'windows'>) {
  let loaded: ReturnType<typeof loadWinspool> | undefined;
  const winspool = () => {
    if (platform !== 'win32') throw new Error('Windows RAW printing is only available on Windows');
    loaded ??= loadWinspool();
    return loaded;
  };
  const tcp = (request: unknown) => request as Partial<TcpPrintRequest> | undefined;
  const raw = (request: unknown) => request as Partial<WindowsRawPrintRequest> | undefined;

  handle('printer:printEscposTcp', (request) => sendOverTcp(tcp(request)));
  // The payload stands after the spread, so the test page replaces whatever document the request
  // carries.
  handle('printer:test', (request) => sendOverTcp({ ...tcp(request), payload: testPage }));
  handle('printer:list', () => []);
  handle('printer:listWindows', async () => {
    const api = winspool();
    // The platform was checked above, so elsewhere than on Windows this channel fails even without
    // a window, instead of answering with an empty list.
    return windows().length > 0 ? listWindowsPrinters(await api) : [];
  });
  handle('printer:printEscposWindowsRaw', async (request) =>
    printRaw(await winspool(), raw(request)),
  );
  handle('printer:testWindows', async (request) =>
    printRaw(await winspool(), { ...raw(request), payload: testPage }),
  );
}
