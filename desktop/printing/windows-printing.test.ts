/*
 * Tests raw printing without Windows. A fake spooler writes down each call, so the tests can
 * compare whole sequences: what was begun must be ended in reverse order, and the error code
 * fetched before that. The last test goes through the registered channels instead, on a platform
 * that has no spooler.
 */
import { expect, test } from 'vitest';
import type { Shell } from '../shell';
import { registerPrinting } from './channels';
import { printRaw, type Spooler } from './windows-printing';

/** Notes the calls in their order; `failing` answers like Windows when something is wrong. */
function fakeSpooler(failing?: keyof Spooler, code = 5) {
  const calls: string[] = [];
  let printed = '';
  const answer = (name: keyof Spooler) => {
    calls.push(name);
    return name === failing ? 0 : 1;
  };
  const spooler: Spooler = {
    OpenPrinterW: (_name, printer) => {
      // The handle is filled in even when opening fails, so `printRaw` has to go by the answer.
      printer[0] = 'handle';
      return answer('OpenPrinterW');
    },
    StartDocPrinterW: () => answer('StartDocPrinterW'),
    StartPagePrinter: () => answer('StartPagePrinter'),
    WritePrinter: (_printer, bytes, length, written) => {
      printed = bytes.toString();
      // A failing write still answers 1 and only reports a byte too few, 1 of 2 for this request.
      // So it is the comparison of lengths in `printRaw` that has to notice it.
      written[0] = failing === 'WritePrinter' ? length - 1 : length;
      calls.push('WritePrinter');
      return 1;
    },
    EndPagePrinter: () => answer('EndPagePrinter'),
    EndDocPrinter: () => answer('EndDocPrinter'),
    ClosePrinter: () => answer('ClosePrinter'),
    GetLastError: () => {
      calls.push('GetLastError');
      return code;
    },
  };
  return { spooler, calls, printed: () => printed };
}

/**
 * The name must arrive trimmed, as the messages below quote it without spaces; the two bytes spell
 * "Hi".
 */
const request = { printerName: ' EPSON ', payload: [72, 105] };
const START = ['OpenPrinterW', 'StartDocPrinterW', 'StartPagePrinter', 'WritePrinter'];
const END = ['EndPagePrinter', 'EndDocPrinter', 'ClosePrinter'];

test('a document goes through Windows as it is', () => {
  const { spooler, calls, printed } = fakeSpooler();
  expect(printRaw(spooler, request)).toBe(true);
  expect(calls).toEqual([...START, ...END]);
  expect(printed()).toBe('Hi');
});

// The numbers say how many calls of START were made and how many of END are left out. With
// StartPagePrinter that is 3 and 1: three calls, GetLastError, then EndDocPrinter and
// ClosePrinter, because no page was begun.
test.each([
  ['OpenPrinterW', 'Failed to open printer "EPSON": Win32 error 5', 1, 3],
  ['StartDocPrinterW', 'StartDocPrinter failed: Win32 error 5', 2, 2],
  ['StartPagePrinter', 'StartPagePrinter failed: Win32 error 5', 3, 1],
  ['WritePrinter', 'WritePrinter failed: Win32 error 5', 4, 0],
] as const)('when %s fails, only what was begun is ended', (failing, message, begun, skipped) => {
  const { spooler, calls } = fakeSpooler(failing);
  expect(() => printRaw(spooler, request)).toThrow(message);
  const ended = failing === 'OpenPrinterW' ? [] : END.slice(skipped);
  expect(calls).toEqual([...START.slice(0, begun), 'GetLastError', ...ended]);
});

test('a failure without a code says so, and nothing is opened without a name', () => {
  const { spooler, calls } = fakeSpooler('OpenPrinterW', 0);
  expect(() => printRaw(spooler, request)).toThrow('"EPSON": Unknown Win32 error');
  // Emptied in place, since the fake keeps writing to this same array. What is expected below then
  // covers only the two refused requests.
  calls.length = 0;
  expect(() => printRaw(spooler, { payload: [1] })).toThrow('Printer name is required');
  expect(() => printRaw(spooler, { printerName: 'EPSON' })).toThrow('payload is required');
  expect(calls).toEqual([]);
});

test('elsewhere than on Windows that is the first thing said', async () => {
  const channels = new Map<string, (request: unknown) => unknown>();
  const handle: Shell['handle'] = (channel, answer) => channels.set(channel, answer);
  // With no windows, listing could have answered with an empty list; the error has to win.
  registerPrinting({ platform: 'darwin', handle, windows: () => [] });
  for (const channel of ['listWindows', 'printEscposWindowsRaw', 'testWindows']) {
    await expect(channels.get(`printer:${channel}`)?.(undefined)).rejects.toThrow(
      'Windows RAW printing is only available on Windows',
    );
  }
  expect(channels.get('printer:list')?.(undefined)).toEqual([]);
});
