import { getLegalIdentity } from '../../session/legal-identity';
import type { Organization } from '../../session/organization';

/** Who issues a check, as it says above. */
export function letterheadOf(organization: Organization) {
  const legalIdentity = getLegalIdentity(organization.settings);
  return {
    organizationName: organization.name,
    organizationSlogan: organization.slogan,
    organizationAddress: organization.address,
    organizationPhone: organization.phone,
    organizationLegalName: legalIdentity.name,
    organizationLegalId: legalIdentity.idNumber,
  };
}
