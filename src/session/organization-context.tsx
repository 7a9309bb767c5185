/*
 * Gives the screens the current organization, the membership of its operator, the state of the
 * read and a way to save changes. The slug in the organization store picks the query; what it
 * brings goes into one memoized context value together with the save and the invalidation. The
 * read waits for a slug and a finished sign-in. When the backend hides the organization, the data
 * is taken away although the query still holds its last read.
 */
import { useIsRestoring, useQuery } from '@tanstack/react-query';
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo } from 'react';
import { useAuthStore } from './auth-store';
import type { Organization, OrganizationChanges, OrganizationMembership } from './organization';
import { invalidateOrganizationQuery } from './organization-cache';
import { organizationQuery } from './organization-query';
import { useOrganizationStore } from './organization-store';
import { useIsSavingOrganization, useSaveOrganization } from './use-save-organization';

export interface OrganizationContextValue {
  currentOrganization: Organization | null;
  currentMembership: OrganizationMembership | null;
  isLoading: boolean;
  isError: boolean;
  isFetched: boolean;
  error: Error | null;
  /** False when it could not be saved. */
  updateOrganization: (changes: OrganizationChanges) => Promise<boolean>;
  isUpdatingOrganization: boolean;
  invalidateOrganization: () => void;
}

export const OrganizationContext = createContext<OrganizationContextValue | null>(null);

function useOrganizationData(slug: string | null): OrganizationContextValue {
  // A user alone is not enough: while the auth store is loading, the read does not start.
  const isSignedIn = useAuthStore(
    (state) => Boolean(state.user) && state.isAuthenticated && !state.loading,
  );
  // What the device has saved is on its way: too early to say that there is none.
  const isRestoring = useIsRestoring();
  // The hook has to run without a slug too, as hooks cannot be skipped; `enabled` then keeps the
  // query from reading.
  const {
    data: lastRead,
    isPending,
    fetchStatus,
    isError,
    isFetched,
    error,
  } = useQuery({
    ...organizationQuery(slug ?? ''),
    enabled: Boolean(slug) && isSignedIn,
    // A register is on all evening; the office changes the dollar's rate, or lets somebody go.
    refetchInterval: 5 * 60_000,
  });
  // Row security hides the organization from whoever does not belong to it any more.
  const isShutOut = error !== null && 'code' in error && error.code === 'PGRST116';
  // A failed refetch leaves the last data in the query, which is right when the connection drops.
  // PGRST116 is an answer, though: `single()` did not find exactly one row, so the old data must
  // not be shown any longer.
  const data = isShutOut ? undefined : lastRead;
  // Also while the read waits for a connection.
  const isLoading = isPending && (fetchStatus !== 'idle' || isRestoring);

  // Null becomes undefined so that the default parameter of `invalidateOrganizationQuery` applies;
  // null itself would invalidate nothing.
  const invalidateOrganization = useCallback(
    () => invalidateOrganizationQuery(slug ?? undefined),
    [slug],
  );
  const { mutateAsync } = useSaveOrganization('organization');
  const isUpdatingOrganization = useIsSavingOrganization();
  const updateOrganization = useCallback(
    async (changes: OrganizationChanges) => {
      // A failed save rejects here and comes out as false, so callers have to look at the result:
      // there is nothing for them to catch.
      try {
        await mutateAsync(changes);
        return true;
      } catch {
        return false;
      }
    },
    [mutateAsync],
  );

  // A new object would render all consumers of the context again whenever the provider renders. A
  // field added to the value has to go into the dependencies too, or the screens keep an old one.
  return useMemo(
    () => ({
      currentOrganization: data?.organization ?? null,
      currentMembership: data?.membership ?? null,
      isLoading,
      isError,
      isFetched,
      error,
      updateOrganization,
      isUpdatingOrganization,
      invalidateOrganization,
    }),
    [
      data,
      isLoading,
      isError,
      isFetched,
      error,
      updateOrganization,
      isUpdatingOrganization,
      invalidateOrganization,
    ],
  );
}

export function OrganizationProvider({ children }: { children: ReactNode }) {
  const slug = useOrganizationStore((state) => state.currentOrganizationSlug);
  useEffect(() => {
    // Runs once after mounting. A slug that the store already holds stays; an empty store takes
    // the one that the tenant service knows.
    const store = useOrganizationStore.getState();
    if (!store.currentOrganizationSlug) store.syncOrganizationFromSlug();
  }, []);
  return <OrganizationContext value={useOrganizationData(slug)}>{children}</OrganizationContext>;
}

/**
 * The context starts as null so that a missing provider shows up here as an error, and not as an
 * organization that seems to be absent.
 */
export function useOrganizationContext(): OrganizationContextValue {
  const value = useContext(OrganizationContext);
  if (!value) throw new Error('useOrganizationContext must be used within OrganizationProvider');
  return value;
}
