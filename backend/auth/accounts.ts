import type { Pool, PoolClient } from 'pg';
import { Refusal } from '../http/answers';
import { hashPassword, isPassword } from './secrets';

export interface Account {
  id: string;
  email: string;
  email_confirmed_at: string | null;
  user_metadata: Record<string, unknown>;
  app_metadata: Record<string, unknown>;
}

type Database = Pool | PoolClient;

/** What the client library calls a user. Built in SQL, so that times are ISO texts. */
const ACCOUNT = `
  json_build_object(
    'id', id, 'aud', 'authenticated', 'role', 'authenticated', 'email', email, 'phone', '',
    'email_confirmed_at', email_confirmed_at, 'confirmed_at', email_confirmed_at,
    'last_sign_in_at', last_sign_in_at, 'is_anonymous', is_anonymous,
    'app_metadata', raw_app_meta_data,
    'user_metadata', raw_user_meta_data,
    'identities', json_build_array(json_build_object(
      'id', id, 'user_id', id, 'identity_id', id, 'provider', 'email',
      'identity_data', json_build_object('sub', id, 'email', email),
      'created_at', created_at, 'updated_at', updated_at)),
    'created_at', created_at, 'updated_at', updated_at
  ) as account`;

async function read(database: Database, sql: string, values: unknown[]) {
  const { rows } = await database.query<{ account: Account }>(sql, values);
  return rows[0]?.account;
}

export const accountByEmail = (database: Database, email: string) =>
  read(database, `select ${ACCOUNT} from auth.users where email = lower($1)`, [email]);

export const accountById = (database: Database, id: string) =>
  read(database, `select ${ACCOUNT} from auth.users where id = $1`, [id]);

/** Undefined when another sign-up with this address was faster. */
export async function createAccount(
  database: Database,
  account: { email: string; password: string; data: Record<string, unknown>; confirmed: boolean },
) {
  return read(
    database,
    `insert into auth.users (id, email, encrypted_password, email_confirmed_at, raw_app_meta_data,
       raw_user_meta_data)
     values (gen_random_uuid(), lower($1), $2, case when $3 then now() end,
       '{"provider": "email", "providers": ["email"]}', $4)
     on conflict do nothing
     returning ${ACCOUNT}`,
    [account.email, await hashPassword(account.password), account.confirmed, account.data],
  );
}

export async function accountByPassword(database: Database, email: string, password: string) {
  const { rows } = await database.query<{ id: string; encrypted_password: string | null }>(
    'select id, encrypted_password from auth.users where email = lower($1)',
    [email],
  );
  const isRight = await isPassword(password, rows[0]?.encrypted_password);
  return isRight && rows[0] ? accountById(database, rows[0].id) : undefined;
}

export const confirmAccount = (database: Database, id: string) =>
  database.query(
    'update auth.users set email_confirmed_at = coalesce(email_confirmed_at, now()) where id = $1',
    [id],
  );

/** User data is merged: what the change does not name stays. */
export async function changeAccount(
  database: Database,
  id: string,
  change: { password?: string; data?: Record<string, unknown> },
) {
  if (change.password !== undefined) {
    const { rows } = await database.query<{ encrypted_password: string | null }>(
      'select encrypted_password from auth.users where id = $1',
      [id],
    );
    if (await isPassword(change.password, rows[0]?.encrypted_password)) {
      throw new Refusal(422, {
        code: 'same_password',
        message: 'New password should be different from the old password.',
      });
    }
  }
  const hash = change.password === undefined ? null : await hashPassword(change.password);
  return read(
    database,
    `update auth.users
     set encrypted_password = coalesce($2, encrypted_password),
       raw_user_meta_data = raw_user_meta_data || $3,
       updated_at = now()
     where id = $1
     returning ${ACCOUNT}`,
    [id, hash, change.data ?? {}],
  );
}
