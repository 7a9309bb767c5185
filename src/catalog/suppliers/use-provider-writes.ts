/*
 * Binds the provider writes to useCatalogWrite, which supplies the organization id, tells staff
 * the outcome and has the listed reads invalidated once a write settles. Saving updates or creates
 * depending on whether a provider was opened; deleting adds an explanation for a provider that is
 * still in use.
 */
import { queryKeys } from '../../data/query-keys';
import { isStillUsed } from '../../platform/failures';
import type { Provider } from '../products/product';
import { useCatalogWrite } from '../use-catalog-write';
import { type ProviderInput, providersService } from './providers-service';

/** `opened` is the provider as the form shows it first; none for a new one. */
export const useSaveProvider = (opened?: Provider) =>
  useCatalogWrite({
    write: (provider: ProviderInput, organizationId) =>
      opened
        ? providersService.updateProvider(provider, opened, organizationId)
        : providersService.createProvider(provider, organizationId),
    refreshes: [queryKeys.providers, queryKeys.products, queryKeys.ingredients],
    done: {
      title: 'Providers.success',
      description: opened ? 'Providers.successUpdate' : 'Providers.successCreate',
    },
    failed: 'Providers.error',
  });

export const useDeleteProvider = () =>
  useCatalogWrite({
    write: providersService.deleteProvider,
    refreshes: [queryKeys.providers],
    done: { title: 'Providers.success', description: 'Providers.successDelete' },
    failed: 'Providers.error',
    // For other errors, undefined lets useCatalogWrite go on to knownReason and then to
    // describeFailure.
    explain: (error) =>
      isStillUsed(error)
        ? { title: 'Providers.error', description: 'Providers.stillNamed' }
        : undefined,
  });
