import { getBackendClient } from '../session/tenant-service';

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

export const membersService = {
  /** Whoever joined last comes first. Accounts without a usable profile cannot sign in here. */
  async listOrganizationMembersPublic(organizationId: string): Promise<PublicMember[]> {
    const client = getBackendClient();
    const { data: memberships } = await client
      .from('organization_memberships')
      .select('id, user_id, role, has_biometrics_enrolled, has_accepted_biometric_terms')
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

    return memberships.flatMap((membership) => {
      const profile = profiles.find(({ id }) => id === membership.user_id);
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
};
