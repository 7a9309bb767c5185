import type { QueryKey, UseQueryOptions } from '@tanstack/react-query';
import { queryClient } from './query-client';

/** Reads anew what somebody waits for. Without a connection it fails, where other reads would wait. */
export async function readNow<Data, Key extends QueryKey>(
  query: UseQueryOptions<Data, Error, Data, Key>,
) {
  // One that has begun already may not know of the latest change.
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  const now = { ...query, staleTime: 0, networkMode: 'always' };
  return queryClient.fetchQuery(now as never) as Promise<Data>;
}
