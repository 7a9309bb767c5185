import { sumBy } from '../../../catalog/amounts/sum-by';
import { isWeighedItem, itemQuantityOrWeight } from '../../../catalog/amounts/weights';
import { getLineTotal } from '../../../tabs/tab-totals';
import type { Sale } from '../../sale';
import { getSellerDisplayName } from '../seller-sales';

/** An empty text filters nothing. */
export type SalesFilters = {
  salesperson: string;
  paymentMethodId: string;
  itemName: string;
  /** Percent, as typed. */
  minDiscount: string;
  maxDiscount: string;
};

export const NO_FILTERS: SalesFilters = {
  salesperson: '',
  paymentMethodId: '',
  itemName: '',
  minDiscount: '',
  maxDiscount: '',
};

export const countFilters = (filters: SalesFilters) =>
  Object.values(filters).filter(Boolean).length;

/** "10abc" is 10, and what is no number yet is no bound. */
function readBound(text: string, otherwise: number) {
  const bound = Number.parseFloat(text.replace(',', '.'));
  return Number.isNaN(bound) ? otherwise : bound;
}

export function filterSales(sales: Sale[], filters: SalesFilters) {
  const { salesperson, paymentMethodId } = filters;
  const itemName = filters.itemName.toLowerCase();
  const lowest = readBound(filters.minDiscount, Number.NEGATIVE_INFINITY);
  const highest = readBound(filters.maxDiscount, Number.POSITIVE_INFINITY);
  return sales.filter(
    (sale) =>
      (!salesperson || getSellerDisplayName(sale) === salesperson) &&
      (!paymentMethodId ||
        sale.paymentMethods.some(({ paymentMethod }) => paymentMethod.id === paymentMethodId)) &&
      (!itemName ||
        sale.items.some(({ product }) => product.name.toLowerCase().includes(itemName))) &&
      sale.discount >= lowest &&
      sale.discount <= highest,
  );
}

/** Who sold something in these sales, and how they were paid. */
export function filterChoices(sales: Sale[]) {
  const sellers = new Set(sales.map(getSellerDisplayName));
  sellers.delete('Unknown');
  const methods = new Map<string, string>();
  for (const { paymentMethod } of sales.flatMap((sale) => sale.paymentMethods)) {
    const { id, name } = paymentMethod;
    if (id && name) methods.set(id, name);
  }
  return {
    uniqueSalespeople: [...sellers].sort(),
    uniquePaymentMethods: [...methods]
      .map(([id, name]) => ({ id, name }))
      .sort((one, other) => one.name.localeCompare(other.name)),
  };
}

/** What was sold of exactly this product. */
export function summarizeItem(sales: Sale[], productName: string) {
  const lines = sales
    .flatMap(({ items }) => items)
    .filter((line) => line.product.name === productName);
  return {
    productName,
    quantity: sumBy(lines, itemQuantityOrWeight),
    salesAmount: sumBy(lines, getLineTotal),
    soldByWeight: lines.some(isWeighedItem),
  };
}
