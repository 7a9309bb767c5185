import { PIN_USERS_KEY } from '../data/stored-session';
import { getBackendClient } from '../data/tenant-service';
import { isNetworkError } from '../platform/failures';
import { isBackendReachable } from '../platform/reachability';
import { readStorageJson, writeStorageJson } from '../platform/storage';
import { requireMember } from './member-access';
import type { SimpleUser } from './operator';
import { isPinCorrect } from './pin-hash';
import { countPinAttempt, forgetPinAttempts } from './pin-pause';
import {
  ALL_COLUMNS,
  type Row,
  readColumns,
  text,
  toSimpleUser,
  withOverridesIfKnown,
} from './simple-user-rows';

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

/** What a PIN user needs to work here; looking after them is for the office. */
export const simpleUserLoginService = {
  async getActiveSimpleUser(simpleUserId: string): Promise<SimpleUser | null> {
    const row = await readActiveUser(simpleUserId, ALL_COLUMNS);
    return row && toSimpleUser(row);
  },

  /** Null for a wrong PIN, and just the same for a user who is missing or deactivated; throws `PinPaused`. */
  async loginSimpleUser(simpleUserId: string, pin: string): Promise<SimpleUser | null> {
    const row = await readUserWithPin(simpleUserId);
    if (!row) await requireMember();
    countPinAttempt(simpleUserId);
    if (!row || !(await isPinCorrect(pin, text(row.pin)))) return null;
    forgetPinAttempts(simpleUserId);
    return toSimpleUser(row);
  },
};
