import { getBackendClient } from '../../data/tenant-service';
import type { SaleSeller } from '../../tabs/tab-server';

/** Names as people type them. */
export const comparedName = (name: string | null | undefined) => name?.trim().toLowerCase();

/** Finds who is meant by the server name of a tab. People who have left still count. */
export async function resolveSellerByName(
  organizationId: string,
  name: string,
): Promise<SaleSeller | null> {
  const wanted = comparedName(name);
  if (!wanted) return null;
  const client = getBackendClient();

  const { data: memberships } = await client
    .from('organization_memberships')
    .select('user_id')
    .eq('organization_id', organizationId)
    .throwOnError();
  const userIds = [...new Set(memberships.map(({ user_id }) => user_id))];
  if (userIds.length > 0) {
    const { data: profiles } = await client
      .from('profiles')
      .select('id, username, full_name')
      .in('id', userIds)
      .throwOnError();
    const member = profiles.find(
      ({ full_name, username }) =>
        comparedName(full_name) === wanted || comparedName(username) === wanted,
    );
    if (member) return { type: 'member', userId: member.id };
  }

  const { data: simpleUsers } = await client
    .from('simple_users')
    .select('id, username')
    .eq('organization_id', organizationId)
    .order('is_active', { ascending: false })
    .throwOnError();
  const simpleUser = simpleUsers.find(({ username }) => comparedName(username) === wanted);
  return simpleUser ? { type: 'simple_user', simpleUserId: simpleUser.id } : null;
}
