import type { IncomingMessage } from 'node:http';

const expected = [
  'apikey',
  'authorization',
  'content-type',
  'prefer',
  'range',
  'accept-profile',
  'content-profile',
  'x-client-info',
  'x-supabase-api-version',
].join(', ');

/**
 * Every answer carries them, errors too: without them a page sees a broken connection in place of
 * "unknown organization". Any origin may ask, since the token and not a cookie says who is asking.
 */
export function corsHeaders({ method, headers }: IncomingMessage): Record<string, string> {
  const always = {
    'access-control-allow-origin': '*',
    'access-control-expose-headers':
      'content-range, content-location, date, location, x-request-id',
  };
  if (method !== 'OPTIONS') return always;
  return {
    ...always,
    'access-control-allow-methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
    'access-control-allow-headers': headers['access-control-request-headers'] ?? expected,
    'access-control-max-age': '86400',
  };
}
