import { queryKeys } from '../../data/query-keys';
import { useCatalogWrite } from '../use-catalog-write';
import { providersService } from './providers-service';

export const useSaveProvider = (isNew: boolean) =>
  useCatalogWrite({
    write: isNew ? providersService.createProvider : providersService.updateProvider,
    refreshes: [queryKeys.providers, queryKeys.products, queryKeys.ingredients],
    done: {
      title: 'Providers.success',
      description: isNew ? 'Providers.successCreate' : 'Providers.successUpdate',
    },
    failed: 'Providers.error',
  });

export const useDeleteProvider = () =>
  useCatalogWrite({
    write: providersService.deleteProvider,
    refreshes: [queryKeys.providers],
    done: { title: 'Providers.success', description: 'Providers.successDelete' },
    failed: 'Providers.error',
  });
