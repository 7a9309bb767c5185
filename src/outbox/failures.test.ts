/*
 * Checks which errors let a write be tried again and which are final. A table covers errors built
 * by hand, and a last test takes one from the real client.
 */
import { expect, test, vi } from 'vitest';
import { createBackendClient } from '../data/backend-client';
import { isWorthRetrying } from './failures';

const refusal = (code: string, message = '') => ({ name: 'PostgrestError', code, message });

// The gateway row has an empty code, so only its message can tell it apart. The row about sessions
// is the reverse: its wording resembles an expired sign-in, but its code makes it final.
test.each([
  ['no connection', new TypeError('Failed to fetch'), true],
  ['an expired sign-in', refusal('PGRST301', 'JWT expired'), true],
  ['two writes in each other’s way', refusal('40P01'), true],
  ['a restarting database', refusal('57P03'), true],
  ['a gateway without a database behind it', refusal('', '502 Bad Gateway'), true],
  ['a deleted product', refusal('23503'), false],
  ['an amount too large', refusal('22003'), false],
  ['a closed tab', refusal('PT410'), false],
  ['missing rights', refusal('42501'), false],
  ['a refusal that only speaks of sessions', refusal('23514', 'session too long'), false],
  ['a bundle that was changed', new Error('Promotion is not active'), false],
])('%s', (_, error, expected) => {
  expect(isWorthRetrying(error)).toBe(expected);
});

test('an answer that breaks off halfway', async () => {
  const pull = () => Promise.reject(new TypeError('terminated'));
  vi.stubGlobal('WebSocket', class {});
  // The response starts as a success, and its body fails at the first read, so the error arises
  // inside the client.
  vi.stubGlobal('fetch', async () => new Response(new ReadableStream({ pull })));
  const config = { url: 'http://soda.localhost', anonKey: 'key' };
  const client = createBackendClient(config, { persistSession: false, autoRefreshToken: false });
  const failure = await client
    .rpc('close_tab', { p_tab_id: 'tab' })
    .throwOnError()
    .then(null, (error) => error);
  expect(isWorthRetrying(failure)).toBe(true);
});
