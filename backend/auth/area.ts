import { DatabaseError } from 'pg';
import { z } from 'zod';
import { isDiskFull } from '../database/full-disk';
import { BrokenLine, json, Refusal } from '../http/answers';
import type { Answer, Area, Call } from '../http/call';
import { readJson } from '../http/json-body';
import type { Project } from '../project';
import {
  accountByEmail,
  accountById,
  accountByPassword,
  changeAccount,
  confirmAccount,
  createAccount,
} from './accounts';
import { countMail, limitAttempts } from './attempts';
import { redeemLink, sendLink } from './mails';
import { allowedRedirect, withFragment } from './redirects';
import { endSessions, isSessionAlive, refreshSession, startSession } from './sessions';
import { takeTurns } from './turns';

export interface AuthSettings {
  /** Seconds that an access token lasts. */
  tokenLife: number;
  /** A new account must open the link of its mail before it signs in. */
  confirmEmail: boolean;
  /** Where the page is: links in mails lead nowhere else. */
  siteUrl: string;
  /** Of the database on this machine. */
  databaseFolder?: string;
}

const email = z
  .string()
  .trim()
  .max(254)
  .regex(/^[^\s@]+@[^\s@]+$/);
const newPassword = z.string().max(1_000);
const userData = z.record(z.string(), z.unknown());

const takeTurn = takeTurns();

/** It travels in every token, and so in the head of every request. */
const USER_DATA_LIMIT = 4_000;

function requireShort(data: Record<string, unknown>) {
  if (Buffer.byteLength(JSON.stringify(data)) <= USER_DATA_LIMIT) return;
  throw new Refusal(422, { code: 'validation_failed', message: 'The user data is too long' });
}

/** Tokens belong into no cache. */
const answer = (body: unknown) => json(200, body, { 'cache-control': 'no-store' });

function requireStrength(password: string) {
  if (password.length >= 6) return;
  throw new Refusal(422, {
    code: 'weak_password',
    message: 'Password should be at least 6 characters.',
  });
}

async function signUp(call: Call, settings: AuthSettings) {
  const form = await readJson(
    call,
    z.object({ email, password: newPassword, data: userData.nullish() }),
  );
  requireStrength(form.password);
  requireShort(form.data ?? {});
  const { project } = call;
  const redirectTo = allowedRedirect(call.query.get('redirect_to'), settings.siteUrl);
  const created = await takeTurn(call.sender, () =>
    createAccount(project.owner, {
      email: form.email,
      password: form.password,
      data: form.data ?? {},
      confirmed: !settings.confirmEmail,
    }),
  );
  const account = created ?? (await accountByEmail(project.owner, form.email));
  // Who never got the first mail signs up again, and needs another one.
  if (!account || (!created && account.email_confirmed_at)) {
    throw new Refusal(422, { code: 'user_already_exists', message: 'User already registered' });
  }
  if (account.email_confirmed_at) {
    return answer(await startSession(project, account, settings.tokenLife));
  }
  countMail('account', call.sender);
  await sendLink(project, account, 'signup', redirectTo);
  return answer(account);
}

async function signIn(call: Call, settings: AuthSettings) {
  const { project } = call;
  if (call.query.get('grant_type') === 'refresh_token') {
    const { refresh_token } = await readJson(call, z.object({ refresh_token: z.string() }));
    return answer(await refreshSession(project, refresh_token, settings.tokenLife));
  }
  if (call.query.get('grant_type') !== 'password') {
    throw new Refusal(400, { code: 'validation_failed', message: 'unsupported_grant_type' });
  }
  const form = await readJson(call, z.object({ email: z.string(), password: z.string() }));
  const email = form.email.trim().toLowerCase();
  // By sender as well: a stranger who guesses must not lock the owner out.
  const account = await limitAttempts(`${project.slug} ${call.sender} ${email}`, () =>
    takeTurn(call.sender, () => accountByPassword(project.owner, email, form.password)),
  );
  if (!account)
    throw new Refusal(400, { code: 'invalid_credentials', message: 'Invalid login credentials' });
  if (!account.email_confirmed_at) {
    throw new Refusal(400, { code: 'email_not_confirmed', message: 'Email not confirmed' });
  }
  return answer(await startSession(project, account, settings.tokenLife));
}

/** The signed-in account, whose session must not have been ended meanwhile. */
async function signedIn({ project, caller }: Call) {
  const { sub, session_id } = caller.claims;
  if (caller.role !== 'authenticated' || typeof sub !== 'string') {
    throw new Refusal(401, {
      code: 'no_authorization',
      message: 'This endpoint requires a valid Bearer token',
    });
  }
  const account = await accountById(project.owner, sub);
  if (account && (await isSessionAlive(project, session_id))) return account;
  throw new Refusal(403, {
    code: 'session_not_found',
    message: 'Session from session_id claim in JWT does not exist',
  });
}

async function changeUser(call: Call) {
  const account = await signedIn(call);
  const change = await readJson(
    call,
    z.object({ password: newPassword.optional(), data: userData.optional() }),
  );
  if (change.password !== undefined) requireStrength(change.password);
  requireShort({ ...account.user_metadata, ...change.data });
  const changed = await takeTurn(call.sender, () =>
    changeAccount(call.project.owner, account.id, change),
  );
  // A new password locks out whoever had learnt the old one.
  if (change.password !== undefined) {
    await endSessions(call.project, account.id, 'others', call.caller.claims.session_id);
  }
  return answer(changed);
}

async function signOut(call: Call): Promise<Answer> {
  const account = await signedIn(call);
  const scope = z
    .enum(['global', 'local', 'others'])
    .catch('global')
    .parse(call.query.get('scope'));
  await endSessions(call.project, account.id, scope, call.caller.claims.session_id);
  return { status: 204 };
}

async function recover(call: Call, settings: AuthSettings) {
  const form = await readJson(call, z.object({ email }));
  countMail('account', call.sender);
  const account = await accountByEmail(call.project.owner, form.email);
  const redirectTo = allowedRedirect(call.query.get('redirect_to'), settings.siteUrl);
  if (account) await sendLink(call.project, account, 'recovery', redirectTo);
  // The same answer for an unknown address: nobody learns here who has an account.
  return answer({});
}

async function openLink(call: Call, settings: AuthSettings): Promise<Answer> {
  const { project, query } = call;
  const purpose = query.get('type') ?? '';
  const target = allowedRedirect(query.get('redirect_to'), settings.siteUrl);
  const leadTo = (values: Record<string, string>): Answer => ({
    status: 303,
    headers: { location: withFragment(target, values), 'cache-control': 'no-store' },
  });
  const userId = await redeemLink(project, query.get('token') ?? '', purpose);
  if (userId) await confirmAccount(project.owner, userId);
  const account = userId && (await accountById(project.owner, userId));
  if (!account) {
    return leadTo({
      error: 'access_denied',
      error_code: 'otp_expired',
      error_description: 'Email link is invalid or has expired',
    });
  }
  // Whoever confirms an address knows their password, and signs in with it.
  if (purpose !== 'recovery') return leadTo({});
  const session = await startSession(project, account, settings.tokenLife);
  return leadTo({
    access_token: session.access_token,
    refresh_token: session.refresh_token,
    token_type: session.token_type,
    expires_in: String(session.expires_in),
    expires_at: String(session.expires_at),
    type: purpose,
  });
}

/** Any answer tells registers that their orders arrive. Without one, they and the kitchen say that orders wait. */
async function tellHealth(_: Call, { databaseFolder }: AuthSettings) {
  if (databaseFolder && (await isDiskFull(databaseFolder))) throw new BrokenLine();
  return answer({ name: 'auth', version: '1' });
}

const routes: Record<string, (call: Call, settings: AuthSettings) => Promise<Answer>> = {
  'GET health': tellHealth,
  'POST signup': signUp,
  'POST token': signIn,
  'POST logout': signOut,
  'POST recover': recover,
  'GET verify': openLink,
  'GET user': async (call) => answer(await signedIn(call)),
  'PUT user': changeUser,
};

/** The accounts' own error shape, which the client library turns into `status` and `code`. */
function explain(error: unknown): Answer {
  // A text that the database cannot hold, such as one with a zero byte, is the sender's fault.
  const isBadText = error instanceof DatabaseError && error.code?.startsWith('22');
  const refusal = isBadText
    ? new Refusal(400, { code: 'validation_failed', message: 'Invalid text in the request' })
    : error;
  if (!(refusal instanceof Refusal)) throw error;
  const { status, failure } = refusal;
  return json(status, { code: status, error_code: failure.code, msg: failure.message });
}

export const authArea =
  (settings: AuthSettings): Area =>
  async (call) => {
    const key = `${call.method} ${call.path}`;
    const route = Object.hasOwn(routes, key) ? routes[key] : undefined;
    if (!route) return explain(new Refusal(404, { code: 'not_found', message: 'Not found' }));
    return route(call, settings).catch(explain);
  };

/** For tests: everybody is signed out, and learns it at the next refresh. */
export const revokeSessions = (project: Project) =>
  project.owner.query('delete from auth.sessions');
