import { connect } from 'node:net';
import { delay } from '../../src/platform/patience';
import type { TcpPrintRequest } from '../../src/platform/shells';

const MAX_BYTES = 1024 * 1024;
const DEFAULT_TIMEOUT_MS = 3_000;

/** The bytes of a document; also for a printer that is reached in another way. */
export function readPayload(payload: unknown): Buffer {
  if (!Array.isArray(payload) || payload.length === 0) {
    throw new Error('ESC/POS payload is required');
  }
  if (payload.length > MAX_BYTES) throw new Error('ESC/POS payload is too large');
  return Buffer.from(payload);
}

/** Without a limit, which a time-out of 0 would mean, a silent printer holds up all others. */
const readTimeout = (given: unknown) => {
  const timeout = Number(given ?? DEFAULT_TIMEOUT_MS);
  return Number.isFinite(timeout) && timeout > 0 ? timeout : DEFAULT_TIMEOUT_MS;
};

/** A printer that serves somebody else hangs up within this time. */
const HANG_UP_MS = 100;
const RETRY_MS = 60;

/** The printer served another register: none of this document is on paper. */
class PrinterRefused extends Error {}

/**
 * Resolves when the printer took all bytes and closed; whether it has paper, it doesn't say. Many take
 * one connection at a time, so one that refuses is asked again for a few seconds.
 */
export async function sendOverTcp(request?: Partial<TcpPrintRequest>): Promise<true> {
  const host = String(request?.host ?? '').trim();
  if (!host) throw new Error('Printer host is required');
  const port = Number(request?.port ?? 9100);
  if (!Number.isInteger(port) || port < 1 || port > 65_535) {
    throw new Error('Printer port is invalid');
  }
  const bytes = readPayload(request?.payload);
  const timeout = readTimeout(request?.timeout);

  const patienceEnds = Date.now() + 2 * timeout;
  for (;;) {
    try {
      return await sendOnce({ host, port, timeout }, bytes);
    } catch (error) {
      if (!(error instanceof PrinterRefused) || Date.now() > patienceEnds) throw error;
      await delay(RETRY_MS);
    }
  }
}

type Printer = { host: string; port: number; timeout: number };

function sendOnce(printer: Printer, bytes: Buffer): Promise<true> {
  return new Promise((resolve, reject) => {
    const socket = connect(printer);
    let step: 'asking' | 'sending' | 'sent' = 'asking';
    const fail = (error: Error) => {
      socket.destroy();
      const isRefusal = step === 'asking' && /ECONNREFUSED|ECONNRESET|hung up/.test(error.message);
      reject(isRefusal ? new PrinterRefused(error.message) : error);
    };
    const hangUp = () => (step === 'sent' ? resolve(true) : fail(new Error('Printer hung up')));

    socket.on('timeout', () => fail(new Error('Printer TCP timeout')));
    socket.on('error', fail);
    socket.on('end', hangUp);
    socket.on('close', hangUp);
    socket.on('connect', async () => {
      await delay(HANG_UP_MS);
      if (!socket.writable) return;
      step = 'sending';
      socket.write(bytes, async (error) => {
        // Closed at once from here, a printer that breaks off would look like one that is done.
        await delay(HANG_UP_MS);
        if (error || !socket.writable) return;
        step = 'sent';
        socket.end();
        // Status bytes that keep coming would put off the other time-out, and all later documents, for good.
        setTimeout(fail, printer.timeout, new Error('Printer TCP timeout'));
      });
    });
    // Status bytes that nobody reads would keep the connection open.
    socket.resume();
  });
}
