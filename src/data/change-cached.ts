import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from './query-client';

/**
 * Changes what was read, if it was. Its age stays: a list that only got one more entry would pass for
 * a fresh answer of the backend, and what is missing in it would stay missing.
 */
export function changeCached<Data>(queryKey: QueryKey, change: (data: Data) => Data) {
  const { dataUpdatedAt = 0, isInvalidated = false } = queryClient.getQueryState(queryKey) ?? {};
  queryClient.setQueryData<Data>(queryKey, (data) => data && change(data), {
    updatedAt: isInvalidated ? 1 : dataUpdatedAt,
  });
}
