import { changedFields } from '../../data/changed-fields';
import { getBackendClient } from '../../data/tenant-service';
import { type PermissionOverrides, sanitizePermissionOverrides } from '../../session/permissions';

export type OverridesChange = {
  id: string;
  overrides: PermissionOverrides;
  /** As the editor showed them first. */
  opened: PermissionOverrides;
};

/** What was changed, on top of what is stored by now: what another manager took away stays away. */
export async function withStoredOverrides(
  table: 'organization_memberships' | 'simple_users',
  { id, overrides, opened }: OverridesChange,
): Promise<PermissionOverrides> {
  const { data } = await getBackendClient()
    .from(table)
    .select('permission_overrides')
    .eq('id', id)
    .maybeSingle()
    .throwOnError();
  const backToRole = Object.fromEntries(Object.keys(opened).map((key) => [key, undefined]));
  return {
    ...sanitizePermissionOverrides(data?.permission_overrides),
    ...changedFields({ ...backToRole, ...overrides }, opened),
  };
}
