import { connect } from 'node:net';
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

/** Resolves when the printer took all bytes and closed; whether it has paper, it doesn't say. */
export async function sendOverTcp(request?: Partial<TcpPrintRequest>): Promise<true> {
  const host = String(request?.host ?? '').trim();
  if (!host) throw new Error('Printer host is required');
  const port = Number(request?.port ?? 9100);
  if (!Number.isInteger(port) || port < 1 || port > 65_535) {
    throw new Error('Printer port is invalid');
  }
  const bytes = readPayload(request?.payload);

  return new Promise((resolve, reject) => {
    const socket = connect({ host, port, timeout: readTimeout(request?.timeout) });
    const settle = (error?: Error) => {
      socket.destroy();
      if (error) reject(error);
      else resolve(true);
    };
    socket.on('timeout', () => settle(new Error('Printer TCP timeout')));
    socket.on('error', settle);
    socket.on('close', () => settle());
    socket.on('connect', () => socket.end(bytes));
    // Status bytes that nobody reads would keep the connection open.
    socket.resume();
  });
}
