/*
 * Runs calls against a backend with a real database, shared by all tests and closed at the end.
 * Most go through one helper that signs them with the service key, while direct SQL shows what was
 * really stored, whatever the answer said. The tests go from hostile input, size limits and
 * stalled strangers to keys, project names and connections that break on demand.
 */
import { once } from 'node:events';
import { request } from 'node:http';
import { afterAll, afterEach, describe, expect, test } from 'vitest';
import { localFetch } from '../local-network';
import { openBar } from '../rest/testing/bar';

const bar = await openBar();
afterAll(bar.close);
// The bucket that the photo uploads below are addressed to.
await bar.sql(`insert into storage.buckets (id, name) values ('photos', 'photos')`);

/**
 * Headers of the call are spread after the service key, so a test that passes its own `apikey`
 * replaces it and becomes a stranger.
 */
const ask = (path: string, init: RequestInit = {}) =>
  localFetch(`${bar.url}${path}`, {
    ...init,
    headers: { apikey: bar.serviceKey, ...(init.headers as Record<string, string>) },
  });

/**
 * Besides SQL endings and torn quotes: a zero byte, which Postgres text cannot hold, forty nines,
 * which fit no bigint, and thousands of open brackets, which go deep in a parser that calls
 * itself.
 */
const nasty = [
  `x"; drop table tabs; --`,
  `1); delete from tabs; --`,
  `' or '1'='1`,
  `"a\\`,
  '$1',
  '\0',
  '%',
  '(((((',
  'a->',
  '->>',
  'a.b.c.d',
  'id::text',
  '*,*(*)',
  'tabs!inner',
  '{"a":',
  '__proto__',
  'constructor',
  '-1',
  '9'.repeat(40),
  'ñ💥\u202e',
  'and('.repeat(2000),
  'bars(tabs('.repeat(500),
  '',
];
const url = encodeURIComponent;
/**
 * Each puts the text in one spot of a request and returns the path, with a body where the call
 * needs one. In a path the text is encoded, so that it arrives whole instead of ending the
 * parameter early.
 */
const places = [
  (text: string) => [`/rest/v1/${url(text)}`],
  (text: string) => [`/rest/v1/tabs?select=${url(text)}`],
  (text: string) => [`/rest/v1/tabs?select=id,lines(${url(text)})`],
  (text: string) => [`/rest/v1/tabs?select=id,${url(text)}:bars(name)`],
  (text: string) => [`/rest/v1/tabs?select=id,lines!${url(text)}(id)`],
  (text: string) => [`/rest/v1/tabs?${url(text)}=eq.1`],
  (text: string) => [`/rest/v1/tabs?id=${url(text)}`],
  (text: string) => [`/rest/v1/tabs?id=eq.${url(text)}`],
  (text: string) => [`/rest/v1/tabs?name=in.(${url(text)})`],
  (text: string) => [`/rest/v1/products?supplier-%3E${url(text)}=eq.1`],
  (text: string) => [`/rest/v1/tabs?or=(${url(text)})`],
  (text: string) => [`/rest/v1/tabs?or=(name.eq.${url(text)},id.eq.1)`],
  (text: string) => [`/rest/v1/tabs?order=${url(text)}`],
  (text: string) => [`/rest/v1/tabs?limit=${url(text)}`],
  (text: string) => [`/rest/v1/tabs?offset=${url(text)}`],
  (text: string) => [`/rest/v1/rpc/${url(text)}`, '{}'],
  (text: string) => ['/rest/v1/rpc/count_tabs', JSON.stringify({ [text]: 1 })],
  (text: string) => ['/rest/v1/rpc/count_tabs', text],
  (text: string) => ['/rest/v1/lines', text],
  (text: string) => ['/rest/v1/lines', JSON.stringify({ [text]: text })],
  (text: string) => [`/rest/v1/lines?columns=${url(text)}`, '{"id": 1}'],
  (text: string) => [`/rest/v1/lines?on_conflict=${url(text)}`, '{"id": 1, "tab_id": 1}'],
];

test('no text in any place becomes SQL, breaks the server or shows its inside', async () => {
  // Compared again at the end: a text that ran as SQL could change rows and still get a harmless
  // answer.
  const before = await bar.sql('select * from tabs order by id');
  const surprises: unknown[] = [];
  for (const place of places) {
    for (const text of nasty) {
      // An empty text is still a body, so only `undefined` makes the call a GET.
      const [path = '', body] = place(text);
      const answer = await ask(path, {
        method: body === undefined ? 'GET' : 'POST',
        body,
        headers: { prefer: 'resolution=merge-duplicates' },
      });
      const said = await answer.text();
      // A refusal has to be JSON with a message. One that is not JSON makes the parsing throw,
      // which fails the test at once.
      const isExplained = answer.ok || typeof JSON.parse(said).message === 'string';
      // The pattern finds a line of a stack trace, such as "at x (server.ts:5", inside an answer.
      if (answer.status >= 500 || !isExplained || /\bat .*\.ts:/.test(said)) {
        surprises.push([path, body, answer.status, said]);
      }
    }
  }
  expect(surprises).toEqual([]);
  expect(await bar.sql('select * from tabs order by id')).toEqual(before);
});

test.each([
  ['rest/v1/lines', 5_000],
  ['auth/v1/signup', 100],
  ['storage/v1/object/photos/a.jpg', 50_000],
])('/%s takes no more than %i kB, and the connection goes on', async (path, limit) => {
  const send = (size: number) => ask(`/${path}`, { method: 'POST', body: ' '.repeat(size) });
  // A space is one byte, so for 5,000 kB this sends 5,000,001 bytes, and the next line exactly
  // 5,000,000. That one may fail for its content, but not for its size.
  expect((await send(limit * 1000 + 1)).status).toBe(413);
  expect((await send(limit * 1000)).status).not.toBe(413);
  expect((await ask('/rest/v1/bars')).status).toBe(200);
});

test('whoever is not signed in sends little, and no photo at all', async () => {
  const headers = { apikey: bar.publicKey };
  const send = (path: string, size: number) =>
    ask(path, { method: 'POST', body: ' '.repeat(size), headers });
  // The same path takes 5,000 kB with the service key; for a stranger the smaller of the route's
  // limit and the common small one counts.
  expect((await send('/rest/v1/lines', 100_001)).status).toBe(413);
  expect((await send('/practice/e-invoices/invoices', 100_001)).status).toBe(401);
  // Not "too large": it was refused unread.
  expect((await send('/storage/v1/object/photos/a.jpg', 1_000_000)).status).toBe(403);
});

test('strangers who never end their requests keep nobody behind their address from signing in', async () => {
  const { port } = new URL(bar.url);
  // Nine bytes are promised and one is written, so the server goes on waiting for the other eight.
  const headers = { host: new URL(bar.url).host, apikey: bar.publicKey, 'content-length': 9 };
  const stalled = Array.from({ length: 6 }, () => {
    const call = request({ port, method: 'POST', path: '/auth/v1/token', headers });
    call.on('error', () => {}).write('{');
    return call;
  });
  await Promise.all(stalled.map((call) => once(call, 'socket')));
  const body = '{"email":"ana@example.com","password":"x"}';
  const signIn = { method: 'POST', body, headers: { apikey: bar.publicKey } };
  // Status 400 means that the sign-in was looked at and turned down, not held up. A stranger's
  // POST takes its place in the line only after its body has been read, so the six stalled ones
  // occupy none.
  expect((await ask('/auth/v1/token?grant_type=password', signIn)).status).toBe(400);
  for (const call of stalled) call.destroy();
});

test('a page from anywhere can read every answer, errors too', async () => {
  const preflight = await ask('/rest/v1/tabs', {
    method: 'OPTIONS',
    headers: { 'access-control-request-headers': 'apikey,x-new' },
  });
  // The preflight gives back the very headers that were asked for, even one that the server has
  // never heard of.
  expect(preflight.headers.get('access-control-allow-headers')).toBe('apikey,x-new');
  for (const path of ['/rest/v1/tabs', '/rest/v1/nothing']) {
    const { headers } = await ask(path);
    expect(headers.get('access-control-allow-origin')).toBe('*');
    expect(headers.get('access-control-expose-headers')).toContain('content-range');
  }
  // The page itself names the registry's key.
  expect((await ask('/')).headers.get('access-control-allow-origin')).toBeNull();
});

test('a token that does not count gets nothing, not even what is public', async () => {
  // Two of the tokens below keep the real claims of the service key: one names no algorithm and
  // has an empty signature, the other has a wrong signature. Believing the claims alone would let
  // both in.
  const [head, claims] = bar.serviceKey.split('.');
  const unsigned = `${btoa('{"alg":"none"}')}.${claims}.`;
  for (const token of ['x', unsigned, `${head}.${claims}.AAAA`]) {
    const answer = await ask('/rest/v1/bars', { headers: { authorization: `Bearer ${token}` } });
    expect(answer.status).toBe(401);
    expect(await answer.json()).toMatchObject({ code: 'PGRST301' });
  }
  // Calls `localFetch` directly, since `ask` would add the service key.
  for (const path of ['rest/v1/bars', 'auth/v1/user', 'functions/v1/x', 'storage/v1/object/x']) {
    expect((await localFetch(`${bar.url}/${path}`)).status).toBe(401);
  }
  // The page asks without a key whether anybody is there.
  expect((await localFetch(`${bar.url}/auth/v1/health`)).status).toBe(200);
});

test('each project answers under its own name only', async () => {
  // The project is found by the first label of the host name, before the key is looked at: hence
  // 404 and not 401, though the key is a real one.
  const other = bar.url.replace('test-', 'other-');
  const answer = await localFetch(`${other}/rest/v1/bars`, { headers: { apikey: bar.serviceKey } });
  expect(answer.status).toBe(404);
});

describe('a bad connection', () => {
  // Clears the counted calls along with the faults, as both would otherwise reach into the next
  // test.
  afterEach(() => bar.switches.clear());
  const add = (id: number) =>
    bar
      .asService()
      .from('bars')
      .insert({ id, name: `Bar ${id}` });
  // Asks the database itself, so the look does not count as a call to the route under test.
  const isStored = async (id: number) =>
    (await bar.sql('select 1 from bars where id = $1', [id])).length === 1;
  const route = 'POST /rest/v1/bars';

  test('can refuse the second call, and count them', async () => {
    bar.switches.set(route, 'refuse', 2);
    expect((await add(10)).error).toBeNull();
    expect((await add(11)).error?.message).toContain('fetch failed');
    expect((await add(12)).error).toBeNull();
    expect(await isStored(11)).toBe(false);
    // The refused call counts too, because a call is noted before its fault is chosen.
    expect(bar.switches.count(route)).toBe(3);
  });

  test('can lose the answer to what was stored', async () => {
    bar.switches.set(route, 'drop answer');
    expect((await add(20)).error?.message).toContain('fetch failed');
    expect(await isStored(20)).toBe(true);
  });

  test('can answer in the server’s place, every time', async () => {
    bar.switches.set(route, { status: 500, body: '{"message":"Out of order"}' }, 'every');
    // Two calls, because a switch without "every" would meet the first alone.
    for (const id of [30, 31]) expect((await add(id)).error?.message).toBe('Out of order');
    expect(await isStored(30)).toBe(false);
  });
});
