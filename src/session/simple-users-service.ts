import { getBackendClient } from '../data/tenant-service';
import { isMissingColumnError } from '../platform/failures';
import type { SimpleUser } from './operator';
import {
  type PermissionOverrides,
  SIMPLE_USER_ROLES,
  type SimpleUserRole,
  sanitizePermissionOverrides,
} from './permissions';
import { hashPin } from './pin-hash';
import { forgetPinAttempts } from './pin-pause';
import {
  ALL_COLUMNS,
  type Row,
  readColumns,
  toSimpleUser,
  withOverridesIfKnown,
} from './simple-user-rows';

export const LONGEST_USERNAME = 50;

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
  /** Sent again with the same id, after an answer was lost, it stays one person. */
  async createSimpleUser(input: {
    id?: string;
    username: string;
    pin: string;
    organizationId: string;
  }) {
    assertPin(input.pin);
    const { data, error } = await getBackendClient()
      .from('simple_users')
      .upsert({
        id: input.id,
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
    if (name.length < 2 || name.length > LONGEST_USERNAME) {
      const error = new Error(`Username must be between 2 and ${LONGEST_USERNAME} characters`);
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
        .eq('organization_id', organizationId)
        // Without an order, whoever was changed last would move to the end.
        .order('created_at')
        .order('id');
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
};
