import { productsQuery } from '../catalog/order-definitions';
import type { Product } from '../catalog/products/product';
import { changeCached } from '../data/change-cached';

/** Shows a stock that has just moved, by product id: above 0 gives back. The backend has the last word. */
export function moveCachedStock(organizationId: string, amounts: ReadonlyMap<string, number>) {
  changeCached<Product[]>(productsQuery(organizationId).queryKey, (products) =>
    products.map((product) => {
      const amount = amounts.get(product.id) ?? 0;
      if (amount === 0 || product.avoidTracking || (amount < 0 && product.stock <= 0)) {
        return product;
      }
      return { ...product, stock: Math.max(0, product.stock + amount) };
    }),
  );
}
