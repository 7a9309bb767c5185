import { openSeparateClient } from '../data/separate-client';
import { getBackendClient } from '../data/tenant-service';
import { isMissingColumnError } from '../platform/failures';
import type { OrganizationMembership } from '../session/organization';
import {
  type AppRole,
  type PermissionOverrides,
  sanitizePermissionOverrides,
} from '../session/permissions';
import type { Profile } from '../session/profile-service';

/** A member of the organization as the operator switch shows them. */
export interface PublicMember {
  id: string;
  userId: string;
  /** The account they sign in with. */
  email: string;
  fullName: string;
  role: string;
  hasBiometricsEnrolled: boolean;
  hasAcceptedBiometricTerms: boolean;
}

/** A member with what they may do. */
export interface OrganizationMember extends OrganizationMembership {
  /** Null when it cannot be read. */
  profile: Pick<Profile, 'id' | 'username' | 'full_name'> | null;
  hasAcceptedBiometricTerms: boolean;
}

/** Somebody who was removed. */
export interface FormerMember {
  userId: string;
  /** Empty when it cannot be read. */
  name: string;
}

/** Whose account has an e-mail address, and whether they work here. */
export interface MemberLookup {
  found: boolean;
  userId: string | null;
  fullName: string | null;
  membershipStatus: 'active' | 'inactive' | 'none';
  membershipId: string | null;
}

export const normalizeEmail = (email: string) => email.trim().toLowerCase();

const isRegisteredAlready = (message: string) =>
  /user already registered|already been registered/i.test(message);

/** Row security hides a forbidden change instead of refusing it, so a change gives back its row. */
async function changeMembership(membershipId: string, values: MembershipChange) {
  const { data } = await getBackendClient()
    .from('organization_memberships')
    .update(values)
    .eq('id', membershipId)
    .select()
    .throwOnError();
  const [changed] = data;
  if (changed) return changed;
  throw new Error(
    'Permission update was not applied. You may not have permission to change this member.',
  );
}

interface MembershipChange {
  role?: AppRole;
  is_active?: boolean;
  joined_at?: string;
  permission_overrides?: PermissionOverrides;
}

/** Exceptions belong to a role and end with it. */
async function changeRole(membershipId: string, values: MembershipChange) {
  try {
    return await changeMembership(membershipId, { ...values, permission_overrides: {} });
  } catch (error) {
    if (!isMissingColumnError(error, 'permission_overrides')) throw error;
    return changeMembership(membershipId, values);
  }
}

/** Whoever joined last comes first, each with the profile of their account. */
async function readMembers(
  organizationId: string,
  which: { is_active: boolean; has_biometrics_enrolled?: boolean },
) {
  const client = getBackendClient();
  const { data: memberships } = await client
    .from('organization_memberships')
    .select()
    .eq('organization_id', organizationId)
    .match(which)
    .order('joined_at', { ascending: false })
    .throwOnError();
  if (memberships.length === 0) return [];
  const { data: profiles } = await client
    .from('profiles')
    .select('id, username, full_name')
    .in('id', [...new Set(memberships.map((membership) => membership.user_id))])
    .throwOnError();
  return memberships.map((membership) => ({
    membership,
    profile: profiles.find(({ id }) => id === membership.user_id) ?? null,
  }));
}

export const membersService = {
  /** Accounts without a usable profile cannot sign in here. */
  async listOrganizationMembersPublic(organizationId: string): Promise<PublicMember[]> {
    const members = await readMembers(organizationId, { is_active: true });
    return members.flatMap(({ membership, profile }) => {
      const email = profile?.username.trim();
      if (!profile || !email) return [];
      return {
        id: membership.id,
        userId: membership.user_id,
        email,
        fullName: profile.full_name.trim() || email,
        role: membership.role ?? '',
        hasBiometricsEnrolled: membership.has_biometrics_enrolled,
        hasAcceptedBiometricTerms: membership.has_accepted_biometric_terms,
      };
    });
  },

  async listOrganizationMembersSettings(organizationId: string): Promise<OrganizationMember[]> {
    const members = await readMembers(organizationId, { is_active: true });
    return members.map(({ membership, profile }) => {
      const role = membership.role ?? 'cashier';
      return {
        id: membership.id,
        userId: membership.user_id,
        organizationId,
        role,
        isActive: true,
        joinedAt: new Date(membership.joined_at ?? Date.now()),
        permissionOverrides: sanitizePermissionOverrides(membership.permission_overrides, role),
        profile,
        hasAcceptedBiometricTerms: membership.has_accepted_biometric_terms,
      };
    });
  },

  async listFormerMembersWithFaces(organizationId: string): Promise<FormerMember[]> {
    const which = { is_active: false, has_biometrics_enrolled: true };
    const members = await readMembers(organizationId, which);
    return members.map(({ membership, profile }) => ({
      userId: membership.user_id,
      name: profile?.full_name || profile?.username || '',
    }));
  },

  async resolveMemberByEmail(email: string, organizationId: string): Promise<MemberLookup> {
    const { data } = await getBackendClient()
      .rpc('resolve_member_by_email', {
        p_email: normalizeEmail(email),
        p_organization_id: organizationId,
      })
      .throwOnError();
    const answer = (data ?? {}) as Record<string, unknown>;
    const text = (value: unknown) => (typeof value === 'string' && value.trim()) || null;
    const status = answer.membership_status;
    return {
      found: answer.found === true,
      userId: text(answer.user_id),
      fullName: text(answer.full_name),
      membershipStatus: status === 'active' || status === 'inactive' ? status : 'none',
      membershipId: text(answer.membership_id),
    };
  },

  updateMemberRole: (membershipId: string, role: AppRole) => changeRole(membershipId, { role }),

  updateMemberPermissionOverrides: (
    membershipId: string,
    role: AppRole,
    overrides: PermissionOverrides,
  ) =>
    changeMembership(membershipId, {
      permission_overrides: sanitizePermissionOverrides(overrides, role),
    }),

  /** The account stays, and so does the row: the same address brings both back. */
  removeMember: (membershipId: string) => changeMembership(membershipId, { is_active: false }),

  reactivateMembership: (membershipId: string, role: AppRole) =>
    changeRole(membershipId, { is_active: true, role, joined_at: new Date().toISOString() }),

  /** The id of the new account; null when the address has one already. */
  async createNewUser(
    email: string,
    password: string,
    fullName: string,
    organizationId: string,
    invitedByUserId: string,
  ): Promise<string | null> {
    // A sign-up signs in, and must not take the place of whoever invites.
    const client = openSeparateClient('mokara-new-member');
    try {
      const { data, error } = await client.auth.signUp({
        email,
        password,
        options: {
          data: {
            full_name: fullName,
            organization_id: organizationId,
            created_by_admin: true,
            invited_by: invitedByUserId,
          },
        },
      });
      // Where addresses are confirmed by mail, a known one gets a made-up account without identities.
      const isMadeUp = data.user?.identities?.length === 0;
      if (isMadeUp || (error && isRegisteredAlready(error.message))) {
        console.log('User already exists in auth.users, will reuse');
        return null;
      }
      if (error) {
        console.error('CREATE_MEMBER Auth error:', error);
        throw error;
      }
      if (!data.user) throw new Error('Failed to create user');
      return data.user.id;
    } finally {
      await client.auth.signOut({ scope: 'local' }).catch(() => {});
      await client.auth.dispose();
    }
  },

  async createMembership(userId: string, organizationId: string, role: AppRole) {
    const { data, error } = await getBackendClient()
      .from('organization_memberships')
      .insert({ user_id: userId, organization_id: organizationId, role, is_active: true })
      .select()
      .single();
    if (error) {
      console.error('Membership error:', error);
      throw error;
    }
    return data;
  },
};
