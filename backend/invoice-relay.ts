import { z } from 'zod';
import { json } from './http/answers';
import type { Answer, Call, Route } from './http/call';

/** Below the registry's address. */
export const INVOICE_RELAY = '/relay/invoices';

/** A browser repeats at once, so the latest ones are plenty. */
const REMEMBERED = 1_000;

/**
 * Hands the request for an electronic document on to the service, once. A browser repeats a request by
 * itself when the connection breaks before the answer, and the service would issue a second document:
 * here a repetition is known by its id, and gets the first one's answer.
 */
export function invoiceRelay(serviceUrl: string, send: typeof fetch): Route {
  const answers = new Map<string, Promise<Answer>>();

  async function handOn({ headers: { authorization } }: Call, body: string) {
    try {
      const answer = await send(`${serviceUrl}/invoices`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', ...(authorization && { authorization }) },
        body,
      });
      const headers = { 'content-type': 'application/json; charset=utf-8' };
      return { status: answer.status, headers, body: await answer.text() };
    } catch {
      return json(502, { message: 'The service gave no answer.' });
    }
  }

  async function answer(call: Call) {
    // A device looks whether the relay is there before it relies on it.
    if (call.method !== 'POST') return { status: 204 };
    const id = z.guid().safeParse(call.headers['idempotency-key']).data;
    if (!id) return json(400, { message: 'The request has no id.' });
    const body = (await call.readBody()).toString();
    const first = answers.get(id) ?? handOn(call, body);
    answers.set(id, first);
    const [oldest = id] = answers.keys();
    if (answers.size > REMEMBERED) answers.delete(oldest);
    return first;
  }

  // The service looks at the organization's key itself.
  return { answer, limit: 1_000_000, hasOwnKeys: true };
}
