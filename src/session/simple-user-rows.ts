import { isMissingColumnError } from '../platform/failures';
import { normalizeSimpleUserRole, type SimpleUser } from './operator';
import { sanitizePermissionOverrides } from './permissions';

export type Row = Record<string, unknown>;
interface Answer<T> {
  data: T | null;
  error: { message: string; code?: string } | null;
}

export const ALL_COLUMNS = 'id, organization_id, username, is_active, role, created_at, updated_at';

export const text = (value: unknown) => (typeof value === 'string' ? value : '');

export function toSimpleUser(row: Row): SimpleUser {
  const role = normalizeSimpleUserRole(row.role);
  return {
    id: text(row.id),
    organization_id: text(row.organization_id),
    username: text(row.username),
    is_active: row.is_active === true,
    role,
    has_biometrics_enrolled: row.has_biometrics_enrolled === true,
    has_accepted_biometric_terms: row.has_accepted_biometric_terms === true,
    permission_overrides: sanitizePermissionOverrides(row.permission_overrides, role),
    created_at: text(row.created_at),
    updated_at: text(row.updated_at),
  };
}

/** Runs it again without the overrides where the database is too old to know them. */
export async function withOverridesIfKnown<T>(
  run: (knowsOverrides: boolean) => PromiseLike<Answer<T>>,
): Promise<T | null> {
  let { data, error } = await run(true);
  if (error && isMissingColumnError(error, 'permission_overrides')) {
    ({ data, error } = await run(false));
  }
  if (error) throw error;
  return data;
}

export const readColumns = (columns: string, knowsOverrides: boolean) =>
  knowsOverrides ? `${columns}, permission_overrides` : columns;
