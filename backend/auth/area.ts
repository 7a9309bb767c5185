import { DatabaseError } from 'pg';
import { z } from 'zod';
import type { Answer, Area, Call } from '../http/call';
import type { Project } from '../project';
import {
  accountByEmail,
  accountById,
  accountByPassword,
  changeAccount,
  confirmAccount,
  createAccount,
} from './accounts';
import { limitAttempts } from './attempts';
import { redeemLink, sendLink } from './mails';
import { allowedRedirect, withFragment } from './redirects';
import { AuthRefusal } from './refusal';
import { endSessions, isSessionAlive, refreshSession, startSession } from './sessions';

export interface AuthSettings {
  /** Seconds that an access token lasts. */
  tokenLife: number;
  /** A new account must open the link of its mail before it signs in. */
  confirmEmail: boolean;
  /** Where the page is: links in mails lead nowhere else. */
  siteUrl: string;
}

const email = z
  .string()
  .trim()
  .max(254)
  .regex(/^[^\s@]+@[^\s@]+$/);
const newPassword = z.string().max(1_000);
const userData = z.record(z.string(), z.unknown());

async function read<T extends z.ZodType>(call: Call, shape: T): Promise<z.infer<T>> {
  let body: unknown;
  try {
    body = JSON.parse((await call.readBody()).toString() || '{}');
  } catch (error) {
    if (!(error instanceof SyntaxError)) throw error;
    throw new AuthRefusal(400, 'bad_json', 'Could not parse request body as JSON');
  }
  const result = shape.safeParse(body);
  if (result.success) return result.data;
  const field = result.error.issues[0]?.path.join('.') || 'body';
  throw new AuthRefusal(400, 'validation_failed', `Unable to validate ${field}: invalid format`);
}

const json = (value: unknown, status = 200): Answer => ({
  status,
  headers: { 'content-type': 'application/json', 'cache-control': 'no-store' },
  body: JSON.stringify(value),
});

function requireStrength(password: string) {
  if (password.length >= 6) return;
  throw new AuthRefusal(422, 'weak_password', 'Password should be at least 6 characters.');
}

async function signUp(call: Call, settings: AuthSettings) {
  const form = await read(
    call,
    z.object({ email, password: newPassword, data: userData.nullish() }),
  );
  requireStrength(form.password);
  const { project } = call;
  const redirectTo = allowedRedirect(call.query.get('redirect_to'), settings.siteUrl);
  const created = await createAccount(project.owner, {
    email: form.email,
    password: form.password,
    data: form.data ?? {},
    confirmed: !settings.confirmEmail,
  });
  const account = created ?? (await accountByEmail(project.owner, form.email));
  // Who never got the first mail signs up again, and needs another one.
  if (!account || (!created && account.email_confirmed_at)) {
    throw new AuthRefusal(422, 'user_already_exists', 'User already registered');
  }
  if (account.email_confirmed_at) {
    return json(await startSession(project, account, settings.tokenLife));
  }
  await sendLink(project, account, 'signup', redirectTo);
  return json(account);
}

async function signIn(call: Call, settings: AuthSettings) {
  const { project } = call;
  if (call.query.get('grant_type') === 'refresh_token') {
    const { refresh_token } = await read(call, z.object({ refresh_token: z.string() }));
    return json(await refreshSession(project, refresh_token, settings.tokenLife));
  }
  if (call.query.get('grant_type') !== 'password') {
    throw new AuthRefusal(400, 'validation_failed', 'unsupported_grant_type');
  }
  const form = await read(call, z.object({ email: z.string(), password: z.string() }));
  const account = await limitAttempts(`${project.slug} ${form.email.trim().toLowerCase()}`, () =>
    accountByPassword(project.owner, form.email.trim(), form.password),
  );
  if (!account) throw new AuthRefusal(400, 'invalid_credentials', 'Invalid login credentials');
  if (!account.email_confirmed_at) {
    throw new AuthRefusal(400, 'email_not_confirmed', 'Email not confirmed');
  }
  return json(await startSession(project, account, settings.tokenLife));
}

/** The signed-in account, whose session must not have been ended meanwhile. */
async function signedIn({ project, caller }: Call) {
  const { sub, session_id } = caller.claims;
  if (caller.role !== 'authenticated' || typeof sub !== 'string') {
    throw new AuthRefusal(401, 'no_authorization', 'This endpoint requires a valid Bearer token');
  }
  const account = await accountById(project.owner, sub);
  if (account && (await isSessionAlive(project, session_id))) return account;
  throw new AuthRefusal(
    403,
    'session_not_found',
    'Session from session_id claim in JWT does not exist',
  );
}

async function changeUser(call: Call) {
  const account = await signedIn(call);
  const change = await read(
    call,
    z.object({ password: newPassword.optional(), data: userData.optional() }),
  );
  if (change.password !== undefined) requireStrength(change.password);
  const changed = await changeAccount(call.project.owner, account.id, change);
  // A new password locks out whoever had learnt the old one.
  if (change.password !== undefined) {
    await endSessions(call.project, account.id, 'others', call.caller.claims.session_id);
  }
  return json(changed);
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
  const form = await read(call, z.object({ email }));
  const account = await accountByEmail(call.project.owner, form.email);
  const redirectTo = allowedRedirect(call.query.get('redirect_to'), settings.siteUrl);
  if (account) await sendLink(call.project, account, 'recovery', redirectTo);
  // The same answer for an unknown address: nobody learns here who has an account.
  return json({});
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

const routes: Record<string, (call: Call, settings: AuthSettings) => Promise<Answer>> = {
  'GET health': async () => json({ name: 'auth', version: '1' }),
  'POST signup': signUp,
  'POST token': signIn,
  'POST logout': signOut,
  'POST recover': recover,
  'GET verify': openLink,
  'GET user': async (call) => json(await signedIn(call)),
  'PUT user': changeUser,
};

/** A text that the database cannot hold, such as one with a zero byte, is the sender's fault. */
const isBadData = (error: unknown) =>
  error instanceof DatabaseError && error.code?.startsWith('22') === true;

export const authArea =
  (settings: AuthSettings): Area =>
  async (call) => {
    const key = `${call.method} ${call.path}`;
    const route = Object.hasOwn(routes, key) ? routes[key] : undefined;
    try {
      if (!route) throw new AuthRefusal(404, 'not_found', 'There is nothing here');
      return await route(call, settings);
    } catch (error) {
      if (error instanceof AuthRefusal) return error.toAnswer();
      if (!isBadData(error)) throw error;
      return new AuthRefusal(400, 'validation_failed', 'Invalid text in the request').toAnswer();
    }
  };

export const revokeSessions = (project: Project) =>
  project.owner.query('delete from auth.sessions');
