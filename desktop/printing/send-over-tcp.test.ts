/*
 * Checks `sendOverTcp` from both ends: requests it must refuse before connecting, and the largest
 * document it accepts, sent to a practice printer over a real connection.
 */
import { expect, onTestFinished, test } from 'vitest';
import { startPracticePrinter } from '../../backend/practice/printer/practice-printer';
import { sendOverTcp } from './send-over-tcp';

const MEGABYTE = 1024 * 1024;
const payload = [1];

// The sizes lie just past the limits: 65,535 is the last port, and 1,048,576 bytes the longest
// document.
test.each([
  ['a blank host', { host: '  ', payload }, 'Printer host is required'],
  ['half a port', { host: 'a', port: 9100.5, payload }, 'Printer port is invalid'],
  ['port 65536', { host: 'a', port: 65_536, payload }, 'Printer port is invalid'],
  ['no document', { host: 'a', payload: [] }, 'ESC/POS payload is required'],
  ['a book', { host: 'a', payload: Array(MEGABYTE + 1).fill(1) }, 'ESC/POS payload is too large'],
])('%s never reaches the network', async (_, request, message) => {
  await expect(sendOverTcp(request)).rejects.toThrow(message);
});

test('a whole megabyte arrives, even with a time limit of 0', async () => {
  const jobs: number[] = [];
  const printer = await startPracticePrinter({ onJob: (bytes) => jobs.push(bytes.length) });
  onTestFinished(printer.stop);
  // The spaces are trimmed from the host, and the 0 becomes the default of 3,000 ms.
  const request = { host: ' 127.0.0.1 ', port: printer.port, timeout: 0 };
  await sendOverTcp({ ...request, payload: Array(MEGABYTE).fill(7) });
  expect(jobs).toEqual([MEGABYTE]);
});
