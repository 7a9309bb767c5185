/*
 * Saves and deletes product modifiers through `useCatalogWrite`, both refreshing the same query.
 */
import { queryKeys } from '../../data/query-keys';
import { useCatalogWrite } from '../use-catalog-write';
import type { ProductModifier } from './modifier';
import { type ProductModifierInput, productModifiersService } from './modifiers-service';

const refreshes = [queryKeys.productModifiers];

/** `opened` is the modifier as the form shows it first; none for a new one. */
export const useSaveModifier = (opened?: ProductModifier) =>
  useCatalogWrite({
    // Wrapped so that `opened` reaches the service as a third argument, next to the two that the
    // write gets. The same value decides whether the success text speaks of an update or a
    // creation.
    write: (modifier: ProductModifierInput, organizationId) =>
      productModifiersService.saveProductModifier(modifier, organizationId, opened),
    refreshes,
    done: { title: opened ? 'Products.successUpdateModifier' : 'Products.successCreateModifier' },
  });

export const useDeleteModifier = () =>
  useCatalogWrite({
    write: productModifiersService.deleteProductModifier,
    refreshes,
    done: { title: 'Products.successDeleteModifier' },
  });
