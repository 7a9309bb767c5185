import { sumBy } from '../../catalog/amounts/sum-by';
import { isWeighedItem, itemQuantityOrWeight } from '../../catalog/amounts/weights';
import { getLineTotal } from '../../tabs/tab-totals';
import type { Sale, SaleItem } from '../sale';
import { filterSalesInRange, hasStaffPayment } from './sales-range';

export type TopProductRow = {
  id: string;
  name: string;
  /** Pieces and kilograms in one number. */
  quantitySold: number;
  totalRevenue: number;
  soldByWeight: boolean;
};

export type CategorySales = {
  categoryId: string;
  categoryName: string;
  quantitySold: number;
  totalRevenue: number;
  products: {
    id: string;
    name: string;
    quantity: number;
    revenue: number;
    soldByWeight: boolean;
  }[];
};

/** The lines that guests paid for. */
const soldLines = (sales: Sale[], from: Date, to: Date) =>
  filterSalesInRange(sales, from, to)
    .filter((sale) => !hasStaffPayment(sale))
    .flatMap((sale) => sale.items);

/** In the order in which the products were first met. The tab's discount is not spread over lines. */
export function addUpProducts(lines: SaleItem[]): TopProductRow[] {
  const products = new Map<string, TopProductRow>();
  for (const line of lines) {
    const id = line.productId;
    const known = products.get(id) ?? {
      id,
      name: line.product.name,
      quantitySold: 0,
      totalRevenue: 0,
      soldByWeight: false,
    };
    known.quantitySold += itemQuantityOrWeight(line);
    known.totalRevenue += getLineTotal(line);
    known.soldByWeight ||= isWeighedItem(line);
    products.set(id, known);
  }
  return [...products.values()];
}

const topProducts =
  (by: 'quantitySold' | 'totalRevenue') => (sales: Sale[], from: Date, to: Date, limit: number) =>
    addUpProducts(soldLines(sales, from, to))
      .sort((one, other) => other[by] - one[by])
      .slice(0, limit);

export const getTopProductsByQuantity = topProducts('quantitySold');
export const getTopProductsByRevenue = topProducts('totalRevenue');

export function getCategorySales(sales: Sale[], from: Date, to: Date): CategorySales[] {
  const categories = new Map<string, SaleItem[]>();
  for (const line of soldLines(sales, from, to)) {
    const id = line.product.categoryId || 'unknown';
    const lines = categories.get(id);
    if (lines) lines.push(line);
    else categories.set(id, [line]);
  }
  return [...categories]
    .map(([categoryId, lines]) => {
      const products = addUpProducts(lines);
      return {
        categoryId,
        categoryName:
          lines[0]?.product.productCategory?.name || lines[0]?.product.category || 'Unknown',
        quantitySold: sumBy(products, (product) => product.quantitySold),
        totalRevenue: sumBy(products, (product) => product.totalRevenue),
        products: products
          .sort((one, other) => other.quantitySold - one.quantitySold)
          .map(({ id, name, quantitySold, totalRevenue, soldByWeight }) => ({
            id,
            name,
            quantity: quantitySold,
            revenue: totalRevenue,
            soldByWeight,
          })),
      };
    })
    .sort((one, other) => other.totalRevenue - one.totalRevenue);
}
