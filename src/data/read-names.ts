import { getBackendClient } from './tenant-service';

/** People's names by id. A list of sales is of use without the names of its sellers. */
export async function readNames(
  table: 'profiles' | 'simple_users',
  column: string,
  ids: (string | null)[],
) {
  const wanted = [...new Set(ids)].filter((id) => id !== null);
  if (wanted.length === 0) return new Map<string, string>();
  const { data, error } = await getBackendClient()
    .from(table)
    .select(`id, name:${column}`)
    .in('id', wanted);
  if (error) console.error('Error fetching the names of people:', error);
  const people = (data ?? []) as unknown as { id: string; name: string }[];
  return new Map(people.map(({ id, name }) => [id, name]));
}

/** Names of accounts. Whoever has none there is shown by their id. */
export const getProfilesMapByIds = (ids: string[]) => readNames('profiles', 'full_name', ids);
