import { PIN_USERS_KEY } from '../data/stored-session';
import { getBackendClient } from '../data/tenant-service';
import { isMissingColumnError, isNetworkError } from '../platform/failures';
import { isBackendReachable } from '../platform/reachability';
import { readStorageJson, writeStorageJson } from '../platform/storage';
import { normalizeSimpleUserRole, type SimpleUser } from './operator';
import {
  type PermissionOverrides,
  SIMPLE_USER_ROLES,
  type SimpleUserRole,
  sanitizePermissionOverrides,
} from './permissions';
import { hashPin, isPinCorrect } from './pin-hash';
import { countPinAttempt, forgetPinAttempts } from './pin-pause';

type Row = Record<string, unknown>;
interface Answer<T> {
  data: T | null;
  error: { message: string; code?: string } | null;
}

const ALL_COLUMNS = 'id, organization_id, username, is_active, role, created_at, updated_at';

const text = (value: unknown) => (typeof value === 'string' ? value : '');

function toSimpleUser(row: Row): SimpleUser {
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
async function withOverridesIfKnown<T>(
  run: (knowsOverrides: boolean) => PromiseLike<Answer<T>>,
): Promise<T | null> {
  let { data, error } = await run(true);
  if (error && isMissingColumnError(error, 'permission_overrides')) {
    ({ data, error } = await run(false));
  }
  if (error) throw error;
  return data;
}

const readColumns = (columns: string, knowsOverrides: boolean) =>
  knowsOverrides ? `${columns}, permission_overrides` : columns;

const readActiveUser = (simpleUserId: string, columns: string) =>
  withOverridesIfKnown<Row>((knowsOverrides) =>
    getBackendClient()
      .from('simple_users')
      .select<string, Row>(readColumns(columns, knowsOverrides))
      .eq('id', simpleUserId)
      .eq('is_active', true)
      .maybeSingle(),
  );

const readKnownUsers = () => (readStorageJson(PIN_USERS_KEY) ?? {}) as Record<string, Row | null>;

/** Whether anybody can take this device over while the internet is down. */
export const isAnyPinKnown = (organizationId: string | undefined) =>
  Object.values(readKnownUsers()).some((row) => row?.organization_id === organizationId);

/**
 * People take turns also while the internet is down: by what was last read of them on this device.
 * Waiting for the network would not do, as it first tries for half a minute to renew the sign-in.
 */
async function readUserWithPin(simpleUserId: string): Promise<Row | null> {
  const known = readKnownUsers()[simpleUserId];
  if (known && !isBackendReachable()) return known;
  try {
    const row = await readActiveUser(simpleUserId, `${ALL_COLUMNS}, pin`);
    writeStorageJson(PIN_USERS_KEY, { ...readKnownUsers(), [simpleUserId]: row });
    return row;
  } catch (error) {
    if (known && isNetworkError(error)) return known;
    throw error;
  }
}

function assertPin(pin: string) {
  if (!/^\d{4}$/.test(pin)) throw new Error('PIN must be exactly 4 digits');
}

/**
 * Row security hides a forbidden change instead of refusing it: no error, and nothing changed. So
 * every change asks for the row it touched.
 */
function assertApplied(what: string, changed: unknown[] | null) {
  if (changed?.length) return;
  throw new Error(
    `${what} update was not applied. You may not have permission to change this simple user.`,
  );
}

async function change(what: string, simpleUserId: string, values: Row, organizationId?: string) {
  let update = getBackendClient()
    .from('simple_users')
    .update({ ...values, updated_at: new Date().toISOString() })
    .eq('id', simpleUserId);
  if (organizationId) update = update.eq('organization_id', organizationId);
  const { data, error } = await update.select('id');
  if (error) throw error;
  assertApplied(what, data);
}

export const simpleUsersService = {
  async createSimpleUser(input: { username: string; pin: string; organizationId: string }) {
    assertPin(input.pin);
    const { data, error } = await getBackendClient()
      .from('simple_users')
      .insert({
        username: input.username.trim(),
        pin: await hashPin(input.pin),
        organization_id: input.organizationId,
      })
      // Not every column: the hash stays where it is.
      .select(ALL_COLUMNS)
      .single();
    if (error) throw error;
    return toSimpleUser(data);
  },

  async resetPIN(simpleUserId: string, pin: string) {
    assertPin(pin);
    await change('PIN', simpleUserId, { pin: await hashPin(pin) });
    forgetPinAttempts(simpleUserId);
  },

  async updateSimpleUserUsername(simpleUserId: string, username: string, organizationId: string) {
    const name = username.trim();
    if (name.length < 2 || name.length > 50) {
      const error = new Error('Username must be between 2 and 50 characters');
      error.name = 'INVALID_USERNAME';
      throw error;
    }
    await change('Username', simpleUserId, { username: name }, organizationId);
  },

  async listSimpleUsers(
    organizationId: string,
    includeInactive = false,
    includeBiometrics = false,
  ): Promise<SimpleUser[]> {
    const columns = [
      'id, username, is_active, role',
      includeInactive && 'created_at, updated_at',
      includeBiometrics && 'has_biometrics_enrolled, has_accepted_biometric_terms',
    ]
      .filter(Boolean)
      .join(', ');
    const rows = await withOverridesIfKnown<Row[]>((knowsOverrides) => {
      const query = getBackendClient()
        .from('simple_users')
        .select<string, Row>(readColumns(columns, knowsOverrides))
        .eq('organization_id', organizationId);
      return includeInactive ? query : query.eq('is_active', true);
    });
    return (rows ?? []).map(toSimpleUser);
  },

  async updateSimpleUserPermissionOverrides(
    simpleUserId: string,
    role: SimpleUserRole,
    overrides: PermissionOverrides,
    organizationId: string,
  ) {
    const permission_overrides = sanitizePermissionOverrides(overrides, role);
    await change('Permission', simpleUserId, { permission_overrides }, organizationId);
  },

  /** Exceptions belong to a role and end with it. */
  async updateSimpleUserRole(simpleUserId: string, role: SimpleUserRole, organizationId: string) {
    if (!SIMPLE_USER_ROLES.includes(role)) throw new Error('Invalid simple user role');
    try {
      await change('Role', simpleUserId, { role, permission_overrides: {} }, organizationId);
    } catch (error) {
      if (!isMissingColumnError(error, 'permission_overrides')) throw error;
      await change('Role', simpleUserId, { role }, organizationId);
    }
  },

  deactivateSimpleUser: (simpleUserId: string) =>
    change('Status', simpleUserId, { is_active: false }),

  activateSimpleUser: (simpleUserId: string) => change('Status', simpleUserId, { is_active: true }),

  async getActiveSimpleUser(simpleUserId: string): Promise<SimpleUser | null> {
    const row = await readActiveUser(simpleUserId, ALL_COLUMNS);
    return row && toSimpleUser(row);
  },

  /** Null for a wrong PIN, and just the same for a user who is missing or deactivated; throws `PinPaused`. */
  async loginSimpleUser(simpleUserId: string, pin: string): Promise<SimpleUser | null> {
    const row = await readUserWithPin(simpleUserId);
    countPinAttempt(simpleUserId);
    if (!row || !(await isPinCorrect(pin, text(row.pin)))) return null;
    forgetPinAttempts(simpleUserId);
    return toSimpleUser(row);
  },
};
