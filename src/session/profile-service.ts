/*
 * Reads the profile of a user through the query cache. The hook and the early fetch share one
 * entry for each user id, so what the fetch brings is there when a screen asks.
 */
import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryClient } from '../data/query-client';
import { queryKeys } from '../data/query-keys';
import type { Row } from '../data/rows';
import { getBackendClient } from '../data/tenant-service';

/** The account behind a sign-in; `username` is its e-mail. */
export type Profile = Row<'profiles'>;

async function readProfile(userId: string): Promise<Profile | null> {
  const { data, error } = await getBackendClient()
    .from('profiles')
    .select()
    .eq('id', userId)
    .maybeSingle();
  // Thrown, so that the query counts as failed; a missing row is no error and gives null.
  if (error) throw error;
  return data;
}

const profileQuery = (userId: string) =>
  queryOptions({
    queryKey: queryKeys.profile(userId),
    queryFn: () => readProfile(userId),
    staleTime: 10 * 60_000,
  });

/**
 * Without a user id the query stays disabled, and the placeholder key is not read.
 */
export const useProfile = (userId: string | undefined) =>
  useQuery({ ...profileQuery(userId ?? ''), enabled: Boolean(userId) });

/** Has the name at hand before the first screen asks for it. */
export async function fetchUserProfile(userId: string) {
  try {
    // Reads even if the cached profile is younger than ten minutes.
    await queryClient.fetchQuery({ ...profileQuery(userId), retry: false, staleTime: 0 });
  } catch (error) {
    console.error('Error fetching user profile:', error);
  }
}
