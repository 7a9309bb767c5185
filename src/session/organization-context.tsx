import { useMutation, useQuery } from '@tanstack/react-query';
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo } from 'react';
import { useAuthStore } from './auth-store';
import type { Organization, OrganizationChanges, OrganizationMembership } from './organization';
import { invalidateOrganizationQuery } from './organization-cache';
import { organizationQuery } from './organization-query';
import { OrganizationDataService } from './organization-service';
import { useOrganizationStore } from './organization-store';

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

export function useOrganizationData(slug: string | null) {
  const isSignedIn = useAuthStore(
    (state) => Boolean(state.user) && state.isAuthenticated && !state.loading,
  );
  const query = useQuery({
    ...organizationQuery(slug ?? ''),
    enabled: Boolean(slug) && isSignedIn,
  });
  const organization = query.data?.organization ?? null;
  const organizationId = organization?.id;

  const invalidateOrganization = useCallback(
    () => invalidateOrganizationQuery(slug ?? undefined),
    [slug],
  );
  const { mutateAsync, isPending } = useMutation({
    mutationFn: (changes: OrganizationChanges) => {
      if (!organizationId) throw new Error('No organization loaded');
      return OrganizationDataService.updateOrganization(organizationId, changes);
    },
    onSuccess: invalidateOrganization,
  });
  const updateOrganization = useCallback(
    async (changes: OrganizationChanges) => {
      try {
        await mutateAsync(changes);
        return true;
      } catch (error) {
        console.error('The organization could not be saved:', error);
        return false;
      }
    },
    [mutateAsync],
  );

  return {
    ...query,
    organization,
    membership: query.data?.membership ?? null,
    invalidateOrganization,
    updateOrganization,
    isUpdatingOrganization: isPending,
  };
}

export function OrganizationProvider({ children }: { children: ReactNode }) {
  const slug = useOrganizationStore((state) => state.currentOrganizationSlug);
  useEffect(() => {
    const store = useOrganizationStore.getState();
    if (!store.currentOrganizationSlug) store.syncOrganizationFromSlug();
  }, []);

  const {
    organization: currentOrganization,
    membership: currentMembership,
    isLoading,
    isError,
    isFetched,
    error,
    updateOrganization,
    isUpdatingOrganization,
    invalidateOrganization,
  } = useOrganizationData(slug);

  const value = useMemo(
    () => ({
      currentOrganization,
      currentMembership,
      isLoading,
      isError,
      isFetched,
      error,
      updateOrganization,
      isUpdatingOrganization,
      invalidateOrganization,
    }),
    [
      currentOrganization,
      currentMembership,
      isLoading,
      isError,
      isFetched,
      error,
      updateOrganization,
      isUpdatingOrganization,
      invalidateOrganization,
    ],
  );
  return <OrganizationContext.Provider value={value}>{children}</OrganizationContext.Provider>;
}

export function useOrganizationContext(): OrganizationContextValue {
  const value = useContext(OrganizationContext);
  if (!value) throw new Error('useOrganizationContext must be used within OrganizationProvider');
  return value;
}
