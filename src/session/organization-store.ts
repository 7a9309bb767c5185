/*
 * Holds the slug of the organization that the screens show and keeps it on the device across
 * restarts. The organization itself is read elsewhere by this slug, so setting another one
 * switches what the provider reads, and null leaves it with nothing to read.
 */
import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { tenantService } from '../data/tenant-service';
import { deviceStorage } from '../platform/storage';

interface OrganizationState {
  /** The organization that the screens show. */
  currentOrganizationSlug: string | null;
  setCurrentOrganizationSlug: (slug: string | null) => void;
  clearOrganizationState: () => void;
  /** Shows the organization that this device is connected to, or was last. */
  syncOrganizationFromSlug: () => void;
}

export const useOrganizationStore = create<OrganizationState>()(
  persist(
    (set) => ({
      currentOrganizationSlug: null,
      setCurrentOrganizationSlug: (slug) => set({ currentOrganizationSlug: slug }),
      clearOrganizationState: () => set({ currentOrganizationSlug: null }),
      syncOrganizationFromSlug: () =>
        set({ currentOrganizationSlug: tenantService.getCurrentOrganizationSlug() }),
    }),
    {
      name: 'organization-storage',
      version: 2,
      storage: createJSONStorage(() => deviceStorage),
      partialize: ({ currentOrganizationSlug }) => ({ currentOrganizationSlug }),
      // Called when the stored version is another number than 2. The old state may have any shape:
      // a slug that is not a text, such as 7, becomes null.
      migrate: (stored) => {
        const { currentOrganizationSlug: slug } = (stored ?? {}) as Record<string, unknown>;
        return { currentOrganizationSlug: typeof slug === 'string' ? slug : null };
      },
    },
  ),
);
