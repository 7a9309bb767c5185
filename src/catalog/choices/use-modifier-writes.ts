import { queryKeys } from '../../data/query-keys';
import { useCatalogWrite } from '../use-catalog-write';
import { productModifiersService } from './modifiers-service';

const refreshes = [queryKeys.productModifiers];

export const useSaveModifier = (isNew: boolean) =>
  useCatalogWrite({
    write: productModifiersService.saveProductModifier,
    refreshes,
    done: { title: isNew ? 'Products.successCreateModifier' : 'Products.successUpdateModifier' },
  });

export const useDeleteModifier = () =>
  useCatalogWrite({
    write: productModifiersService.deleteProductModifier,
    refreshes,
    done: { title: 'Products.successDeleteModifier' },
  });
