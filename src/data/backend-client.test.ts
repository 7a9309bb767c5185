import { expect, test, vi } from 'vitest';
import { createBackendClient } from './backend-client';
import { clearPersistedAuthState } from './stored-session';

test('a device whose clock is seven hours ahead does not renew its sign-in before every read', async () => {
  const asked: string[] = [];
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
  expect(asked).toEqual(['/auth/v1/token', '/rest/v1/tabs']);
});

test('a backend that is too busy to renew a sign-in does not end it', async () => {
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
  expect((await auth.getSession()).data.session).not.toBeNull();
  clearPersistedAuthState();
  expect((await auth.getSession()).data.session).toBeNull();
});
