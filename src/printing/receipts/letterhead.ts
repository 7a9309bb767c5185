/*
 * Gathers the printed head of a check: name, slogan, address and phone straight from the
 * organization, legal name and id number from what getLegalIdentity finds in its settings.
 */
import { getLegalIdentity } from '../../session/legal-identity';
import type { Organization } from '../../session/organization';

/** What the head of a check says about the restaurant. */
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
