import type { BrowserContext } from 'playwright-core';
import { onTestFinished } from 'vitest';
import { localFetch } from '../../backend/local-network';
import { paperText, printOnPaper } from '../../backend/practice/printer/paper';
import { startPracticePrinter } from '../../backend/practice/printer/practice-printer';
import { sendOverTcp } from '../../desktop/printing/send-over-tcp';

/** A printer on the network, and what came out of it. */
export async function plugInPrinter() {
  const papers: string[] = [];
  const onJob = (bytes: Uint8Array) => papers.push(paperText(printOnPaper(bytes)));
  const printer = await startPracticePrinter({ onJob });
  onTestFinished(printer.stop);
  return { ...printer, papers };
}

/** The restaurant as this device sees it has other printers; the journeys beside it keep theirs. */
export const setPrinters = (device: BrowserContext, printerSettings: Record<string, unknown>) =>
  device.route('**/rest/v1/organizations?*', async (route) => {
    const request = route.request();
    const response = await localFetch(request.url(), { headers: await request.allHeaders() });
    const organization = await response.json();
    Object.assign(organization.settings ?? {}, { printerSettings });
    const headers = { 'access-control-allow-origin': '*' };
    await route.fulfill({ json: organization, headers });
  });

/** What the desktop program puts into the page. Its USB printers are a network printer here. */
export async function installBridge(device: BrowserContext, platform: string, usbPort = 0) {
  await device.exposeFunction('sendOverTcp', sendOverTcp);
  await device.addInitScript(
    ([system, port]) => {
      const { sendOverTcp: send } = globalThis as typeof globalThis & {
        sendOverTcp: (request: unknown) => Promise<unknown>;
      };
      globalThis.desktopBridge = {
        isDesktop: true,
        platform: system,
        printEscposTcp: send,
        listWindowsPrinters: async () => [
          { name: 'EPSON', displayName: 'EPSON', description: '', status: 0, isDefault: true },
        ],
        printEscposWindowsRaw: ({ payload }) => send({ host: '127.0.0.1', port, payload }),
      };
    },
    [platform, usbPort] as const,
  );
}
