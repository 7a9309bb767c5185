import { afterAll, expect, test } from 'vitest';
import { localFetch } from '../local-network';
import { readOutbox } from '../outbox';
import { openTestProject } from '../testing/project';

const organization = await openTestProject('empty', { confirmEmail: true });
afterAll(organization.close);

const email = 'eva@example.com';
const password = 'olla de carne';

/** Opens the address in the newest mail, and says where it leads. */
async function openMail() {
  const link = (await readOutbox(organization.project)).at(-1)?.match(/^http.*$/m)?.[0] ?? '';
  const answer = await localFetch(link);
  const target = new URL(answer.headers.get('location') ?? '');
  const fragment = Object.fromEntries(new URLSearchParams(target.hash.slice(1)));
  return { link, page: target.href.split('#')[0], fragment };
}

test('where addresses are confirmed, the link in the mail lets sign in, and works once', async () => {
  const client = organization.asAnyone();
  const emailRedirectTo = 'http://localhost:5173/auth?org=caf-luna';
  const signUp = () => client.auth.signUp({ email, password, options: { emailRedirectTo } });
  expect((await signUp()).data).toMatchObject({ session: null, user: { email } });
  // The mail got lost, and the person tries again.
  expect((await signUp()).error).toBeNull();
  const signIn = () => client.auth.signInWithPassword({ email, password });
  expect((await signIn()).error?.message).toBe('Email not confirmed');

  const { link, page, fragment } = await openMail();
  expect(page).toBe(emailRedirectTo);
  expect(fragment).toEqual({});
  expect((await signIn()).error).toBeNull();
  expect((await localFetch(link)).headers.get('location')).toContain('error_code=otp_expired');
});

test('a forgotten password is replaced through the mail', async () => {
  const client = organization.asAnyone();
  const redirectTo = 'http://localhost:5173/auth/reset-password?organization_slug=caf%C3%A9';
  await client.auth.resetPasswordForEmail(email, { redirectTo });
  const { page, fragment } = await openMail();
  expect(page).toBe(redirectTo);
  const { access_token = '', refresh_token = '' } = fragment;
  expect((await client.auth.setSession({ access_token, refresh_token })).error).toBeNull();
  expect((await client.auth.updateUser({ password: 'casado' })).error).toBeNull();
});

test('nobody can have the tokens of another person sent to a page of their own', async () => {
  const client = organization.asAnyone();
  for (const redirectTo of ['https://evil.example/', 'http://localhost.evil.example/', '//evil']) {
    await client.auth.resetPasswordForEmail(email, { redirectTo });
    expect((await openMail()).page).toBe('http://localhost/');
  }
});

test('asking for an unknown address sends nothing and tells nothing', async () => {
  const before = await readOutbox(organization.project);
  const { error } = await organization.asAnyone().auth.resetPasswordForEmail('no@example.com');
  expect(error).toBeNull();
  expect(await readOutbox(organization.project)).toEqual(before);
});

test('nobody fills a mailbox, or learns by it who has an account', async () => {
  for (const address of [email, 'no@example.com']) {
    const statuses = new Set<number | undefined>();
    for (let mail = 0; mail < 21; mail++) {
      const { error } = await organization.asAnyone().auth.resetPasswordForEmail(address);
      statuses.add(error?.status);
    }
    expect(statuses).toContain(429);
  }
});
