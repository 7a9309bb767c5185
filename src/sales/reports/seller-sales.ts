import { sumBy } from '../../catalog/amounts/sum-by';
import type { Sale } from '../sale';
import { addUpProducts, type TopProductRow } from './product-sales';
import { filterSalesInRange, getSaleRevenue } from './sales-range';

export type SellerStats = {
  id: string;
  name: string;
  totalRevenue: number;
  topPaymentMethod: string;
  /** None when the seller's sales have no lines. */
  topProduct?: Pick<TopProductRow, 'id' | 'name' | 'quantitySold' | 'soldByWeight'>;
};

export type SellerChargeRow = {
  id: string;
  name: string;
  salesCount: number;
  totalAmount: number;
};

export const getSellerDisplayName = (sale: Sale) =>
  [sale.soldByName, sale.soldBySimpleUser?.username, sale.soldByProfile?.full_name]
    .map((name) => name?.trim())
    .find(Boolean) ?? 'Unknown';

/** Two sellers may share a name, and one may have changed theirs. */
export function getSellerKey(sale: Sale) {
  if (sale.soldBySimpleUserId) return `simple:${sale.soldBySimpleUserId}`;
  if (sale.soldBy) return `member:${sale.soldBy}`;
  const name = sale.soldByName?.trim();
  return name ? `legacy-name:${name}` : 'unknown';
}

/** Somebody who changed their name is called as on the first of these sales. */
function groupBySeller(sales: Sale[]) {
  const sellers = new Map<string, { id: string; name: string; sales: Sale[] }>();
  for (const sale of sales) {
    const id = getSellerKey(sale);
    const seller = sellers.get(id);
    if (seller) seller.sales.push(sale);
    else sellers.set(id, { id, name: getSellerDisplayName(sale), sales: [sale] });
  }
  return [...sellers.values()];
}

/** The greatest; of equals, the first. */
function greatest<Item>(items: Iterable<Item>, sizeOf: (item: Item) => number) {
  let top: Item | undefined;
  for (const item of items) if (top === undefined || sizeOf(item) > sizeOf(top)) top = item;
  return top;
}

function favouriteMethod(sales: Sale[]) {
  const counts = new Map<string, number>();
  for (const { paymentMethods } of sales) {
    const name = paymentMethods[0]?.paymentMethod.name || 'Unknown';
    counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  return greatest(counts, ([, count]) => count)?.[0] ?? 'Unknown';
}

export const getSellerStats = (all: Sale[], from: Date, to: Date): SellerStats[] =>
  groupBySeller(filterSalesInRange(all, from, to))
    .map(({ id, name, sales }) => {
      const products = addUpProducts(sales.flatMap(({ items }) => items));
      return {
        id,
        name,
        totalRevenue: sumBy(sales, getSaleRevenue),
        topPaymentMethod: favouriteMethod(sales),
        topProduct: greatest(products, ({ quantitySold }) => quantitySold),
      };
    })
    .sort((one, other) => other.totalRevenue - one.totalRevenue);

const chargesBySeller =
  (charge: 'tip' | 'serviceCharge') =>
  (all: Sale[], from: Date, to: Date): SellerChargeRow[] =>
    groupBySeller(filterSalesInRange(all, from, to).filter((sale) => (sale[charge] ?? 0) > 0))
      .map(({ id, name, sales }) => ({
        id,
        name,
        salesCount: sales.length,
        totalAmount: sumBy(sales, (sale) => sale[charge]),
      }))
      .sort((one, other) => other.totalAmount - one.totalAmount);

export const getTipsBySeller = chargesBySeller('tip');
export const getServiceChargeBySeller = chargesBySeller('serviceCharge');
