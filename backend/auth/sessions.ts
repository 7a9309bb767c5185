import type { Pool, PoolClient } from 'pg';
import { Refusal } from '../http/answers';
import type { Project } from '../project';
import { type Account, accountById } from './accounts';
import { hashSecret, newSecret } from './secrets';
import { signAccessToken } from './tokens';

async function addRefreshToken(database: Pool | PoolClient, sessionId: string, parent?: string) {
  const token = newSecret();
  await database.query(
    'insert into auth.refresh_tokens (hash, session_id, parent) values ($1, $2, $3)',
    [hashSecret(token), sessionId, parent],
  );
  return token;
}

async function describe(
  project: Project,
  account: Account,
  sessionId: string,
  refreshToken: string,
  life: number,
) {
  const { token, expiresAt } = await signAccessToken(project, account, sessionId, life);
  return {
    access_token: token,
    token_type: 'bearer',
    expires_in: life,
    expires_at: expiresAt,
    refresh_token: refreshToken,
    user: account,
  };
}

export type Session = Awaited<ReturnType<typeof describe>>;

export async function startSession(project: Project, account: Account, life: number) {
  const { rows } = await project.owner.query<{ id: string }>(
    `with signed_in as (update auth.users set last_sign_in_at = now() where id = $1 returning id)
     insert into auth.sessions (user_id) select id from signed_in returning id`,
    [account.id],
  );
  const sessionId = rows[0]?.id;
  if (!sessionId) throw new Refusal(403, { code: 'user_not_found', message: 'User not found' });
  const refreshToken = await addRefreshToken(project.owner, sessionId);
  return describe(project, account, sessionId, refreshToken, life);
}

interface FoundToken {
  session_id: string;
  user_id: string;
  is_replayed: boolean;
}

/**
 * Every refresh token is good for one use, so that a stolen one is noticed. Two kinds of second use
 * are honest: two tabs refreshing at once, and a device that lost the connection before the answer
 * came, which shows by nobody having used the token that followed.
 */
const FIND_TOKEN = `
  select session_id, user_id,
    used_at < now() - interval '10 seconds' and exists (
      select from auth.refresh_tokens next where next.parent = token.hash and next.used_at is not null
    ) as is_replayed
  from auth.refresh_tokens token join auth.sessions session on session.id = session_id
  where hash = $1`;

export async function refreshSession(
  project: Project,
  refreshToken: string,
  life: number,
): Promise<Session> {
  const hash = hashSecret(refreshToken);
  const { rows } = await project.owner.query<FoundToken>(FIND_TOKEN, [hash]);
  const found = rows[0];
  const account = found && (await accountById(project.owner, found.user_id));
  if (!found || !account) {
    throw new Refusal(400, {
      code: 'refresh_token_not_found',
      message: 'Invalid Refresh Token: Refresh Token Not Found',
    });
  }
  if (found.is_replayed) {
    await endSessions(project, found.user_id, 'local', found.session_id);
    throw new Refusal(400, {
      code: 'refresh_token_already_used',
      message: 'Invalid Refresh Token: Already Used',
    });
  }
  await project.owner.query(
    `with forgotten as (
       delete from auth.refresh_tokens where session_id = $2 and used_at < now() - interval '7 days'
     )
     update auth.refresh_tokens set used_at = coalesce(used_at, now()) where hash = $1`,
    [hash, found.session_id],
  );
  const next = await addRefreshToken(project.owner, found.session_id, hash);
  return describe(project, account, found.session_id, next, life);
}

export type Scope = 'global' | 'local' | 'others';

/** Access tokens already handed out still read the database until they expire, as when hosted. */
export const endSessions = (project: Project, userId: string, scope: Scope, sessionId?: unknown) =>
  project.owner.query(
    `delete from auth.sessions where user_id = $1
       and case $2 when 'local' then id = $3 when 'others' then id <> $3 else true end`,
    [userId, scope, sessionId],
  );

export async function isSessionAlive(project: Project, sessionId: unknown) {
  const { rowCount } = await project.owner.query('select from auth.sessions where id = $1', [
    sessionId,
  ]);
  return rowCount === 1;
}
