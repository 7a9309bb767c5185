/*
 * Picks the products to show, by category or by search, and derives the categories from the
 * products themselves.
 */
import type { Product } from '../../catalog/products/product';
import { plainText } from '../../i18n/plain-text';

/** Every category. */
export const ALL_CATEGORIES = '';

/**
 * In the order in which they first appear: Drinks, Food, Drinks gives Drinks, Food.
 */
export const categoriesOf = (products: Product[]) => [
  ...new Set(products.map(({ category }) => category)),
];

/** A search looks through every category. Pinned products come first. */
export function findProducts(products: Product[], category: string, search: string) {
  const searched = plainText(search.trim());
  const found = products.filter((product) =>
    searched
      ? plainText(product.name).includes(searched)
      : category === ALL_CATEGORIES || product.category === category,
  );
  const isPinned = (product: Product) => product.isPinned ?? false;
  // Filtering twice keeps the given order among the pinned and among the others.
  return [...found.filter(isPinned), ...found.filter((product) => !isPinned(product))];
}
