import { installationSettings } from '../../platform/settings';
import { generateUuid } from '../../platform/uuid';

const PATIENCE_MS = 5_000;

type SentRequest = { method: string; headers: Record<string, string>; body?: string };

/**
 * Asks for a document as `fetch` would, but through the relay: a browser repeats a request by itself when
 * the connection breaks before the answer, and only the relay knows it again.
 *
 * A restaurant with a hosted project goes on selling while the relay is away, and then asks the service.
 */
export async function sendOnce(url: string, request: SentRequest): Promise<Response> {
  const relay = installationSettings().invoiceRelayUrl;
  if (!relay || !(await isThere(relay))) return fetch(url, request);
  const headers = { ...request.headers, 'Idempotency-Key': generateUuid() };
  return fetch(relay, { ...request, headers });
}

const isThere = (relay: string) =>
  fetch(relay, { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE_MS) }).then(
    ({ ok }) => ok,
    () => false,
  );
