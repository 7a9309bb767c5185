import { expect, test, vi } from 'vitest';
import { saveCachedCredentials, writeCurrentSlug } from '../platform/known-backends';
import { createBackendClient } from './backend-client';
import { clearPersistedAuthState } from './stored-session';

test('a device whose clock is seven hours ahead does not renew its sign-in before every read', async () => {
  const asked: string[] = [];
  // By this device's clock the sign-in ended six hours ago: the backend's clock is seven hours
  // behind and gave it one hour, -7 + 1 = -6.
  const signIn = {
    access_token: 'token',
    refresh_token: 'next',
    expires_in: 3_600,
    expires_at: Math.round(Date.now() / 1000) - 6 * 3_600,
    user: { id: 'ana' },
  };
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname } = new URL(address);
    asked.push(pathname);
    return Response.json(pathname.startsWith('/auth/') ? signIn : []);
  });
  vi.stubGlobal('WebSocket', class {});
  const config = { url: 'http://soda.test', anonKey: 'public' };
  const client = createBackendClient(config, { persistSession: false, autoRefreshToken: false });
  await client.auth.signInWithPassword({ email: 'ana@example.com', password: 'gallo pinto' });
  await client.from('tabs').select('id').throwOnError();
  // One sign-in and one read. A second token request between them would mean that expires_at was
  // taken at its word.
  expect(asked).toEqual(['/auth/v1/token', '/rest/v1/tabs']);
});

test('a backend that is too busy to renew a sign-in does not end it', async () => {
  // A minute in the past, so getSession has to renew before it can answer.
  const isOver = Math.round(Date.now() / 1000) - 60;
  const user = { id: 'ana' };
  const signIn = { access_token: 'token', refresh_token: 'next', expires_at: isOver, user };
  const stored = new Map([['ana', JSON.stringify(signIn)]]);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
  let asked = 0;
  vi.stubGlobal('fetch', async () => {
    asked += 1;
    // Only the first renewal is turned away. The client throws for a 429 instead of handing it on,
    // so the library tries again and gets the renewed token.
    if (asked === 1) return Response.json({ message: 'Too many requests' }, { status: 429 });
    const renewed = { ...signIn, access_token: 'renewed', expires_in: 3_600 };
    return Response.json(renewed);
  });
  vi.stubGlobal('WebSocket', class {});
  const config = { url: 'http://soda.test', anonKey: 'public' };
  const client = createBackendClient(config, { authStorageKey: 'ana', autoRefreshToken: false });
  const { data } = await client.auth.getSession();
  expect(data.session?.access_token).toBe('renewed');
});

test('whoever leaves a device that is full does not stay signed in', async () => {
  const full = () => {
    throw new Error('QuotaExceededError');
  };
  vi.stubGlobal('localStorage', { getItem: () => null, setItem: full, removeItem: () => {} });
  const signIn = { access_token: 'token', refresh_token: 'next', expires_in: 3_600, user: {} };
  vi.stubGlobal('fetch', async () => Response.json(signIn));
  vi.stubGlobal('WebSocket', class {});
  const config = { url: 'http://soda.test', anonKey: 'public' };
  const { auth } = createBackendClient(config, { autoRefreshToken: false });
  await auth.signInWithPassword({ email: 'ana@example.com', password: 'gallo pinto' });
  // Proves that there is a session to lose, although nothing could be stored; otherwise the last
  // expectation would also hold after a failed sign-in.
  expect((await auth.getSession()).data.session).not.toBeNull();
  clearPersistedAuthState();
  expect((await auth.getSession()).data.session).toBeNull();
});

test('reads on a dead line leave the browser a connection to find out that there is a new one', async () => {
  const url = 'http://soda.localhost';
  const stored = new Map<string, string>();
  const storage = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  };
  vi.stubGlobal('localStorage', storage);
  vi.stubGlobal('sessionStorage', storage);
  vi.stubGlobal('location', { hostname: 'localhost' });
  vi.stubGlobal('WebSocket', class {});
  writeCurrentSlug('soda');
  saveCachedCredentials('soda', { supabaseUrl: url, supabaseAnonKey: 'public' });

  // As a browser does it: what asks for permission first keeps its connection after it was given up.
  let isLineDead = false;
  // Browsers commonly allow six connections to one host over HTTP/1.1.
  let free = 6;
  vi.stubGlobal('fetch', async (address: string | URL, { signal }: RequestInit) => {
    const needsPermission = !String(address).includes('/health');
    signal?.throwIfAborted();
    const givenUp = new Promise<never>((_, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    // Handles the rejection here too, so that an abort after the answer doesn't surface as an
    // unhandled one.
    givenUp.catch(() => {});
    while (free === 0) await Promise.race([new Promise((go) => setTimeout(go, 50)), givenUp]);
    if (!isLineDead) return Response.json([]);
    // On a dead line a request holds its connection until it is aborted. The health probe then
    // gives it back; any other request keeps it for good.
    free -= 1;
    return givenUp.finally(() => {
      if (!needsPermission) free += 1;
    });
  });
  vi.useFakeTimers();
  // Fake timers don't move the platform's own AbortSignal.timeout, so this one runs on the faked
  // setTimeout.
  vi.spyOn(AbortSignal, 'timeout').mockImplementation((ms) => {
    const limit = new AbortController();
    setTimeout(() => limit.abort(), ms);
    return limit.signal;
  });
  const client = createBackendClient({ url, anonKey: 'public' }, { autoRefreshToken: false });
  const read = (table: 'tabs' | 'products') => client.from(table).select('id');
  expect((await read('tabs')).error).toBeNull();

  isLineDead = true;
  // Ten reads against six connections: if each could take one, none would be left for the probe.
  const reads = Promise.all(Array.from({ length: 10 }, () => read('products')));
  await vi.advanceTimersByTimeAsync(30_000);
  expect((await reads).every(({ error }) => error)).toBe(true);
  isLineDead = false;
  const next = read('tabs');
  // Half of the 10 s that a read may take, so it has to be answered and can't just run out.
  await vi.advanceTimersByTimeAsync(5_000);
  expect((await next).error).toBeNull();
  vi.restoreAllMocks();
  vi.useRealTimers();
});
