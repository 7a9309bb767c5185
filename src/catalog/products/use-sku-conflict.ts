import { useMemo } from 'react';
import { useIngredients, useProducts } from '../use-catalog';
import { normalizeSku } from './sku';

/** The other article that holds a SKU. */
export type SkuConflict = { id: string; name: string; type: 'product' | 'ingredient' };

export function useSkuConflict(sku: string, excludeId?: string): SkuConflict | null {
  const { products } = useProducts();
  const { ingredients } = useIngredients();
  const holders = useMemo(
    () =>
      new Map(
        [
          ...products.map((product) => ({ ...product, type: 'product' as const })),
          ...ingredients.map((ingredient) => ({ ...ingredient, type: 'ingredient' as const })),
        ].map(({ id, name, type, sku: held }) => [normalizeSku(held), { id, name, type }]),
      ),
    [products, ingredients],
  );
  const wanted = normalizeSku(sku);
  const holder = wanted ? holders.get(wanted) : undefined;
  return holder && holder.id !== excludeId ? holder : null;
}
