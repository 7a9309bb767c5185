import { getBackendClient } from '../data/tenant-service';
import type { OrganizationMembership } from '../session/organization';
import { sanitizePermissionOverrides } from '../session/permissions';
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

/** Whoever joined last comes first, each with the profile of their account. */
async function readActiveMembers(organizationId: string) {
  const client = getBackendClient();
  const { data: memberships } = await client
    .from('organization_memberships')
    .select()
    .eq('organization_id', organizationId)
    .eq('is_active', true)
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
    const members = await readActiveMembers(organizationId);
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
    const members = await readActiveMembers(organizationId);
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
};
