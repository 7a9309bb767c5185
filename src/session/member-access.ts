import { getBackendClient, tenantService } from '../data/tenant-service';
import { isExpiredSession } from '../platform/failures';

/** PIN users work under the sign-in of a member: it has ended, or the member was removed. */
export class MemberNeeded extends Error {
  override name = 'MEMBER_NEEDED';
}

export const isMemberNeeded = (error: unknown) =>
  error instanceof MemberNeeded || isExpiredSession(error);

/** Row security shows nothing to whoever was removed, in place of an error. */
export async function requireMember() {
  const { data } = await getBackendClient()
    .from('organizations')
    .select('id')
    .eq('slug', tenantService.getCurrentOrganizationSlug() ?? '')
    .throwOnError();
  if (data.length === 0) throw new MemberNeeded('No member with access is signed in');
}

/** A list of people that are there, and not one that only looks empty. */
export async function unlessShutOut<Person>(read: Promise<Person[]>) {
  const people = await read;
  if (people.length === 0) await requireMember();
  return people;
}
