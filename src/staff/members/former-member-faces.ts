import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { biometricsService } from '../faces/biometrics-service';
import { type FormerMember, membersService } from '../members-service';

/** Deletes the faces of everybody who left; gives back whose are still there. */
export async function deleteFormerMemberFaces(organizationId: string): Promise<FormerMember[]> {
  const former = await membersService.listFormerMembersWithFaces(organizationId);
  const hasFaces = await Promise.all(
    former.map(async ({ userId }) => {
      const person = { kind: 'member', id: userId } as const;
      try {
        await biometricsService.deleteFaces(organizationId, person);
        return false;
      } catch (error) {
        console.error('Failed to delete the faces of a former member:', error);
        // Another device may have deleted them at the same time.
        return (await biometricsService.listFaces(organizationId, person)).length > 0;
      }
    }),
  );
  return former.filter((_, index) => hasFaces[index]);
}

/** Reading it is the next attempt: when the members are opened, and after each change to them. */
const remainingFacesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.formerMemberFaces(organizationId),
    queryFn: () => deleteFormerMemberFaces(organizationId),
    staleTime: 0,
  });

export const useFormerMemberFaces = () => useOrganizationQuery(remainingFacesQuery);
