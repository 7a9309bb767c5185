/*
 * Gives the items that a promotion or configuration can be made of, and a lookup from item id to
 * name.
 */
import { useMemo } from 'react';
import { useIngredients, useProducts, usePromotions } from '../use-catalog';
import type { ChoiceKind } from './choice';
import type { ChoiceItem } from './choice-group-editor';

/** What a definition can be made of. A bundle is never part of another one. */
export function useChoiceItems(kind: ChoiceKind) {
  const { products } = useProducts();
  const { ingredients } = useIngredients();
  const { promotions } = usePromotions();
  return useMemo(() => {
    // A product counts as a bundle as soon as a promotion carries its id.
    const bundles = new Set(promotions.map(({ productId }) => productId));
    const items: ChoiceItem[] =
      kind === 'promotion'
        ? products
            .filter(({ id }) => !bundles.has(id))
            .map(({ id, name, category }) => ({ id, name, description: category }))
        : ingredients.map(({ id, name, unit }) => ({ id, name, description: unit }));
    // Built from all products and ingredients, not just from `items`, so a bundle has a name here
    // too. An unknown id is shown as it is.
    const names = new Map([...products, ...ingredients].map(({ id, name }) => [id, name]));
    return { items, nameOf: (itemId: string) => names.get(itemId) ?? itemId };
  }, [kind, products, ingredients, promotions]);
}
