/*
 * Prints through the real path, from a duty or a set of tickets down to TCP, against practice
 * printers that listen on this machine and can misbehave in a chosen way. plugIn starts such a
 * printer and returns a profile for setPrinters together with the list of papers that came out.
 * Windows printing is replaced by a list of printer names. The tests check who gets a document,
 * what a failure does to the others, and how the queue shares a printer.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { paperText, printOnPaper } from '../../../backend/practice/printer/paper';
import {
  type Mood,
  startPracticePrinter,
} from '../../../backend/practice/printer/practice-printer';
import { sendOverTcp } from '../../../desktop/printing/send-over-tcp';
import type { DesktopBridge } from '../../platform/shells';
import type { TabItem } from '../../tabs/tab';
import { createTemplate, line } from '../documents/print-template';
import { ticketsOf } from '../orders/tickets-of';
import { setPrinters } from '../testing/printers';
import { openRegister } from './open-register';
import { printPapers, printToDuty } from './print-to-duty';
import type { PrinterDuty } from './printer-profile';
import { getPaperWidthForDuty } from './printers-here';

/**
 * Shared by all tests of the file, so it has to be emptied before each one.
 */
const spooled: string[] = [];
const bridge = (platform: string): DesktopBridge => ({
  isDesktop: true,
  platform,
  printEscposTcp: sendOverTcp,
  // push returns the new length, so this resolves with true, which printOnPrinter demands before
  // it calls a document printed.
  printEscposWindowsRaw: async ({ printerName }) => spooled.push(printerName) > 0,
});

beforeEach(() => {
  spooled.length = 0;
  vi.stubGlobal('window', globalThis);
  // Put on globalThis because the transports look the bridge up there at the moment of printing.
  vi.stubGlobal('desktopBridge', bridge('win32'));
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.unstubAllGlobals());

/** A printer on the network, with what came out of it. */
async function plugIn(duty: PrinterDuty, mood: Mood = 'prints') {
  const papers: string[] = [];
  const onJob = (bytes: Uint8Array) => papers.push(paperText(printOnPaper(bytes)));
  const printer = await startPracticePrinter({ onJob });
  onTestFinished(printer.stop);
  await printer.setMood(mood);
  // The port is the one the practice printer listens on. The short timeout lets the printers that
  // hang fail within a test's time.
  const profile = { duties: [duty], host: '127.0.0.1', port: printer.port, timeout: 1_000 };
  return { papers, profile };
}

const hello = createTemplate('dispatch_order', line('Hola'));
const ordered = (name: string, place: 'printInKitchen' | 'printInBar') =>
  ({
    product: { name, productCategory: { name, [place]: true } },
    quantity: 1,
  }) as unknown as TabItem;
const order = {
  id: '0d1f5b0e-0000-4000-8000-00000000ab3f',
  customerName: 'Luis',
  createdAt: new Date(),
  items: [ordered('Casado', 'printInKitchen'), ordered('Cerveza', 'printInBar')],
};

test('a document goes to every printer of its duty, and to no other', async () => {
  const [grill, oven, bar] = [
    await plugIn('kitchen'),
    await plugIn('kitchen'),
    await plugIn('bar'),
  ];
  setPrinters({
    usb_windows: [{ duties: ['kitchen'], printerName: 'EPSON TM-T20' }],
    generic_escpos: [grill.profile, oven.profile, bar.profile],
  });
  expect(await printToDuty(hello, 'kitchen')).toBe(true);
  expect([spooled, grill.papers.length, oven.papers.length, bar.papers.length]).toEqual([
    ['EPSON TM-T20'],
    1,
    1,
    0,
  ]);
  // No printer serves the cashier here: the list of papers is empty, so the answer is false and
  // nothing is thrown.
  expect(await printToDuty(hello, 'cashier')).toBe(false);
});

test.each<[Mood, RegExp]>([
  ['refuses', /ECONNREFUSED/],
  ['resets', /ECONNRESET|EPIPE/],
  ['hangs', /Printer TCP timeout/],
  ['breaks off', /Printer hung up/],
  ['never closes', /Printer TCP timeout/],
  ['talks on', /Printer TCP timeout/],
])('a kitchen printer that %s keeps no drink from the bar, and is told of', async (mood, why) => {
  // Only the kitchen's printer misbehaves; the bar's prints normally, and its paper must come out
  // although the whole call rejects.
  const [kitchen, bar] = [await plugIn('kitchen', mood), await plugIn('bar')];
  const soda = setPrinters({ generic_escpos: [kitchen.profile, bar.profile] });
  // The pattern is matched against the message of the error thrown at the end, so that error has
  // to carry the reason of the failed printer.
  await expect(printPapers(ticketsOf(order, soda, 'order'))).rejects.toThrow(why);
  expect(bar.papers).toEqual([expect.stringContaining('1 x Cerveza')]);
});

test('a printer that takes one connection at a time prints all of two registers, once', async () => {
  const grill = await plugIn('kitchen', 'one at a time');
  setPrinters({ generic_escpos: [{ ...grill.profile, timeout: 2_000 }] });
  const orders = ['1', '2', '3', '4'];
  // All four start at once. They share host and port, and so a single queue that sends them one
  // after the other.
  const here = orders.map((name) =>
    printToDuty(createTemplate('test_page', line(name)), 'kitchen'),
  );
  const payload = [...Buffer.from('elsewhere\n')];
  const { host, port } = grill.profile;
  // Stands for the second register: it calls the sender directly, past the queue, and gets its
  // connection in the pauses between the documents.
  for (const _ of orders) await sendOverTcp({ host, port, payload });
  await Promise.all(here);
  const printed = grill.papers.map((paper) => paper.trim().split('\n')[0]);
  // Sorted, because the order in which the two registers get through is open. The exact list of
  // eight also fails if a paper is lost or printed twice.
  expect(printed.toSorted()).toEqual([...orders, ...orders.map(() => 'elsewhere')]);
});

test("the cashier's copy holds both, and opens no drawer", async () => {
  const cashier = await plugIn('cashier');
  // The profile would open the drawer after every document. That the copy does not shows that the
  // paper's own false wins over it.
  const copies = { ...cashier.profile, openCashDrawer: true, printDispatchCopy: true };
  const soda = setPrinters({ generic_escpos: [copies] });
  await printPapers(ticketsOf(order, soda, 'cancellation'));
  // Only a cashier's printer is set up, so a single paper has to hold the dish and the drink
  // together.
  expect(cashier.papers).toEqual([
    expect.stringMatching(/COPIA DE CANCELACION[\s\S]*Casado[\s\S]*Cerveza/),
  ]);
  expect(cashier.papers[0]).not.toContain('[drawer]');

  await openRegister();
  expect(cashier.papers[1]).toBe('[drawer]');
});

test('a document is as wide as the paper of the first printer', () => {
  setPrinters({
    generic_escpos: [{ duties: ['kitchen'], paperWidth: 58 }, { duties: ['kitchen'] }],
  });
  // The second kitchen printer has no width and would get 80, but the first decides with 58. The
  // bar has no printer at all, and falls back to 80.
  expect([getPaperWidthForDuty('kitchen'), getPaperWidthForDuty('bar')]).toEqual([58, 80]);
});
