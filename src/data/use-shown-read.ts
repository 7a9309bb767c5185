import type { UseInfiniteQueryResult, UseQueryResult } from '@tanstack/react-query';
import { useBackendReachable } from '../platform/reachability';

const noConnection = new Error('Failed to fetch: there is no connection');

/**
 * A read as its screen should take it. One that waits for the connection, with nothing saved from before,
 * has failed for whoever looks at it: the screen would show an empty list, or load for ever.
 */
export function useShownRead<Read extends UseQueryResult | UseInfiniteQueryResult>(
  read: Read,
): Read {
  const isReachable = useBackendReachable();
  if (!read.isPending || !read.isPaused) return read;
  // Held back for a moment, to find out.
  if (isReachable) return { ...read, isLoading: true } as Read;
  return {
    ...read,
    isPending: false,
    isLoading: false,
    isError: true,
    error: noConnection,
  } as Read;
}
