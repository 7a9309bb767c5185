import type { SupabaseClient } from '@supabase/supabase-js';
import { afterAll, expect, test } from 'vitest';
import { createAreas } from '../areas';
import { startHttpServer } from '../http/server';
import { localFetch } from '../local-network';
import { openTestProject } from '../testing/project';
import { revokeSessions } from './area';
import { expireAccessTokens } from './tokens';

const organization = await openTestProject('empty');
afterAll(organization.close);

const password = 'arroz con pollo';
let people = 0;

async function signUp() {
  const email = `Ana${++people}@example.com`;
  const client = organization.asAnyone();
  const { data, error } = await client.auth.signUp({
    email,
    password,
    options: { data: { full_name: 'Ana' } },
  });
  if (error || !data.session) throw error ?? new Error('No session');
  return { client, email, session: data.session };
}

async function signIn(email: string, word = password) {
  const client = organization.asAnyone();
  const { data, error } = await client.auth.signInWithPassword({ email, password: word });
  return { client, session: data.session, error };
}

const refresh = async (refresh_token: string) => {
  const { data, error } = await organization.asAnyone().auth.refreshSession({ refresh_token });
  return error?.code ?? data.session?.refresh_token ?? '';
};

const isSignedIn = async (client: SupabaseClient) => !(await client.auth.getUser()).error;

test('a new account is signed in at once, and its address cannot be taken again', async () => {
  const { client, email, session } = await signUp();
  expect(session).toMatchObject({
    token_type: 'bearer',
    expires_in: 3600,
    user: { email: email.toLowerCase(), user_metadata: { full_name: 'Ana' } },
  });
  expect(await isSignedIn(client)).toBe(true);
  const again = await client.auth.signUp({ email: email.toUpperCase(), password });
  expect(again.error).toMatchObject({ message: 'User already registered', status: 422 });
});

test('a wrong password and an unknown address are refused alike, and guessing ends', async () => {
  const { email } = await signUp();
  const refused = { message: 'Invalid login credentials', status: 400 };
  expect((await signIn('nobody@example.com')).error).toMatchObject(refused);
  const guesses = await Promise.all(Array.from({ length: 11 }, (_, i) => signIn(email, `no${i}`)));
  const statuses = guesses.map(({ error }) => error?.status);
  expect(statuses.filter((status) => status === 400)).toHaveLength(10);
  expect((await signIn(email)).error?.status).toBe(429);

  const elsewhere = async (url: string) => {
    const answer = await localFetch(`${url}/auth/v1/token?grant_type=password`, {
      method: 'POST',
      headers: { apikey: organization.publicKey, 'x-forwarded-for': '10.0.0.7, 10.0.0.8' },
      body: JSON.stringify({ email, password }),
    });
    return answer.status;
  };
  // Anybody can write that header. Only the proxy that the settings name is believed.
  expect(await elsewhere(organization.url)).toBe(429);
  const behindProxy = await startHttpServer({
    findProject: () => organization.project,
    areas: createAreas({}),
    port: 0,
    proxy: '127.0.0.1',
  });
  expect(await elsewhere(`http://any.localhost:${behindProxy.port}`)).toBe(200);
  await behindProxy.stop();
});

test('each refresh token follows the last, and a replayed one ends the session', async () => {
  const { session } = await signUp();
  const first = session.refresh_token;
  const second = await refresh(first);
  const otherTab = await refresh(first);
  expect(new Set([first, second, otherTab]).size).toBe(3);

  const tenSecondsPass = () =>
    organization.sql("update auth.refresh_tokens set used_at = used_at - interval '11 s'");
  await tenSecondsPass();
  // The answer never arrived: nobody has used what it held.
  const third = await refresh(first);
  const fourth = await refresh(third);
  await tenSecondsPass();
  expect(await refresh(first)).toBe('refresh_token_already_used');
  expect(await refresh(fourth)).toBe('refresh_token_not_found');
});

test('signing out ends this session, the others, or all', async () => {
  const { client: here, email } = await signUp();
  const { client: there } = await signIn(email);
  const { client: elsewhere } = await signIn(email);
  const token = (await here.auth.getSession()).data.session?.refresh_token ?? '';
  await here.auth.signOut({ scope: 'local' });
  expect(await refresh(token)).toBe('refresh_token_not_found');
  expect([await isSignedIn(there), await isSignedIn(elsewhere)]).toEqual([true, true]);
  await there.auth.signOut({ scope: 'others' });
  expect([await isSignedIn(there), await isSignedIn(elsewhere)]).toEqual([true, false]);
});

test('a changed password ends the other sessions and opens new ones', async () => {
  const { client: here, email } = await signUp();
  const { client: thief } = await signIn(email);
  expect((await here.auth.updateUser({ password })).error?.code).toBe('same_password');
  expect((await here.auth.updateUser({ password: 'short' })).error?.code).toBe('weak_password');
  const changed = await here.auth.updateUser({ password: 'gallo pinto', data: { language: 'es' } });
  expect(changed.data.user?.user_metadata).toEqual({ full_name: 'Ana', language: 'es' });
  expect([await isSignedIn(here), await isSignedIn(thief)]).toEqual([true, false]);
  expect((await signIn(email)).error?.status).toBe(400);
  expect((await signIn(email, 'gallo pinto')).error).toBeNull();
});

test('user data stays short, since every request carries it', async () => {
  const { client } = await signUp();
  const note = (length: number) => ({ data: { note: 'x'.repeat(length) } });
  expect((await client.auth.updateUser(note(3900))).error).toBeNull();
  expect((await client.auth.updateUser({ data: { more: 'x'.repeat(200) } })).error?.status).toBe(
    422,
  );
  const email = 'long@example.com';
  const signedUp = await client.auth.signUp({ email, password, options: note(5000) });
  expect(signedUp.error?.status).toBe(422);
});

test('an expired token can be refreshed, a revoked session cannot', async () => {
  const { client } = await signUp();
  expireAccessTokens(organization.project);
  expect((await client.auth.getUser()).error?.message).toBe('JWT expired');
  expect((await client.auth.refreshSession()).error).toBeNull();
  expect(await isSignedIn(client)).toBe(true);
  await revokeSessions(organization.project);
  expect((await client.auth.refreshSession()).error?.code).toBe('refresh_token_not_found');
});

test.each([
  ['no JSON', 'signup', '{"email"'],
  ['a list for an address', 'signup', { email: ['a@b.c'], password }],
  ['an address with a zero byte', 'signup', { email: 'a\0@b.c', password }],
  ['user data with a zero byte', 'signup', { email: 'a@b.c', password, data: { name: '\0' } }],
  [
    'SQL for a password',
    'token?grant_type=password',
    { email: "' or 1=1--", password: "' or 1=1" },
  ],
  ['SQL for a refresh token', 'token?grant_type=refresh_token', { refresh_token: "' or true--" }],
  ['an unknown way to sign in', 'token?grant_type=constructor', {}],
])('%s is refused, and nothing breaks', async (_, path, body) => {
  const answer = await localFetch(`${organization.url}/auth/v1/${path}`, {
    method: 'POST',
    headers: { apikey: organization.publicKey },
    body: typeof body === 'string' ? body : JSON.stringify(body),
  });
  expect(answer.status).toBe(400);
  expect(await answer.json()).toMatchObject({ code: 400, msg: expect.any(String) });
});
