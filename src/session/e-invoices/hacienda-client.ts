import { errorMessage } from '../../platform/failures';
import { installationSettings } from '../../platform/settings';
import { readApiKey, readStoredApiKey } from './api-key';
import type { sendOnce } from './send-once';

/** The service refused, or something on the way to it did; `body` is what it said. */
export class HaciendaRefusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(`Request failed with status code ${status}`);
  }
}

const UNEXPECTED = 'An unexpected error occurred';

export const fieldOf = (body: unknown, field: string): unknown =>
  typeof body === 'object' && body !== null ? body[field as keyof typeof body] : undefined;

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
};

const READ_LIMIT_MS = 60_000;

/**
 * Asks the service that issues electronic documents, in the name of the organization whose key it is.
 * Only reads have a time limit: a document that comes late is still a document.
 */
async function request(
  method: string,
  path: string,
  body?: object,
  send: typeof sendOnce = fetch,
): Promise<Response> {
  const askWith = async (apiKey?: string) => {
    const headers: Record<string, string> = { 'Content-Type': 'application/json' };
    if (apiKey) headers.Authorization = `Bearer ${apiKey}`;
    else console.warn('Hacienda API Key not found in organization settings');
    const question = {
      method,
      headers,
      body: body && JSON.stringify(body),
      signal: method === 'GET' ? AbortSignal.timeout(READ_LIMIT_MS) : undefined,
    };
    try {
      return await send(`${installationSettings().eInvoiceUrl}${path}`, question);
    } catch (error) {
      console.error('Hacienda API No Response:', errorMessage(error));
      throw error;
    }
  };
  const apiKey = await readApiKey();
  let answer = await askWith(apiKey);
  if (answer.status === 401) {
    // Nothing was done for the old key. Another device may have stored a new one.
    const stored = await readStoredApiKey().catch(() => apiKey);
    if (stored !== apiKey) answer = await askWith(stored);
  }
  if (answer.ok) return answer;
  const said = parse(await answer.text());
  console.error('Hacienda API Error:', answer.status, said);
  throw new HaciendaRefusal(answer.status, said);
}

export const haciendaClient = {
  request,
  /** The status tells success from failure for some of the calls. */
  async ask<Body>(...question: Parameters<typeof request>) {
    const answer = await request(...question);
    return { status: answer.status, body: parse(await answer.text()) as Body };
  },
};

export function getHaciendaErrorMessage(failure: unknown): string {
  if (failure instanceof HaciendaRefusal) {
    const said = fieldOf(failure.body, 'message');
    return typeof said === 'string' && said.trim() ? said : failure.message;
  }
  return errorMessage(failure) || UNEXPECTED;
}
