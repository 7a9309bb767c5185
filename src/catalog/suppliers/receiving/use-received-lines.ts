import { useMemo, useState } from 'react';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { providersQuery } from '../../catalog-queries';
import { useIngredients, useProducts } from '../../use-catalog';
import { type CatalogKind, otherCatalog } from './catalog-kind';
import {
  type DeliveryLine,
  findProvider,
  itemFinder,
  type OpenedDelivery,
  type StockItem,
} from './delivery-lines';
import { receivedAmount } from './received-amount';

/** A line as it goes into stock. */
export type ReceivedLine = Pick<DeliveryLine, 'id' | 'name'> & {
  line: DeliveryLine;
  item?: StockItem;
  /** What the other catalog knows it as, when this one doesn't. */
  elsewhere?: string;
  isDoubtful: boolean;
  /** What the article would get; undefined until somebody says how much of it the invoice means. */
  stock?: number;
  cost: number;
  /** It went back to the supplier, and is no delivery whatever is typed for it. */
  isReturned: boolean;
  canBePicked: boolean;
  isPicked: boolean;
  /** Nobody has decided about it yet. */
  isOpen: boolean;
};

/** What can take a delivery into stock, and in which unit. */
function useStockItems(): Record<CatalogKind, StockItem[]> {
  const { products } = useProducts(true, { refetchOnMount: 'always' });
  const { ingredients } = useIngredients(true, { refetchOnMount: 'always' });
  return useMemo(
    () => ({
      ingredients,
      products: products.map((product) => ({
        ...product,
        unit: product.isSoldByWeight ? 'kg' : 'unit',
      })),
    }),
    [products, ingredients],
  );
}

/** The lines of a delivery: what each brings to the catalog, and what staff change about that. */
export function useReceivedLines(catalog: CatalogKind, opened: OpenedDelivery) {
  const items = useStockItems();
  const { data: providers = [] } = useOrganizationQuery(providersQuery);
  const provider = findProvider(providers, opened.order?.providerName);
  const [lines, setLines] = useState(opened.lines);
  // What the catalog surely knows is picked unless somebody said otherwise, also what it learns meanwhile.
  const [choices, setChoices] = useState<ReadonlyMap<string, boolean>>(new Map());

  const providerId = opened.order && (provider?.id ?? null);
  const findItem = itemFinder(items[catalog], providerId);
  const findElsewhere = itemFinder(items[otherCatalog(catalog)], providerId);
  const returned = new Set(opened.lines.flatMap(({ id, stock }) => (stock < 0 ? id : [])));
  const received = lines.map((line): ReceivedLine => {
    const { item, isDoubtful = false } = findItem(line) ?? {};
    const isReturned = returned.has(line.id);
    const amount = item && !isReturned ? receivedAmount(line, item.unit) : line;
    const choice = choices.get(line.id);
    const canBePicked = item !== undefined && amount.stock !== undefined && !isReturned;
    return {
      id: line.id,
      name: line.name,
      line,
      item,
      elsewhere: item ? undefined : findElsewhere(line)?.item.name,
      isDoubtful,
      stock: amount.stock,
      cost: amount.cost,
      isReturned,
      canBePicked,
      isPicked: canBePicked && (choice ?? !isDoubtful),
      isOpen: !canBePicked || (isDoubtful && choice === undefined),
    };
  });

  const change = (id: string, values: Partial<DeliveryLine>) =>
    setLines((known) => known.map((line) => (line.id === id ? { ...line, ...values } : line)));

  return {
    received,
    provider,
    pick: (ids: string[], isPicked: boolean) =>
      setChoices((known) => new Map([...known, ...ids.map((id) => [id, isPicked] as const)])),
    link: (id: string, itemId: string) => change(id, { itemId }),
    /** Counted like the article, once there is one. */
    correct({ line, item }: ReceivedLine, values: { stock?: number; cost?: number }) {
      const corrected = line.corrected?.unit === item?.unit ? line.corrected : undefined;
      change(line.id, item ? { corrected: { ...corrected, unit: item.unit, ...values } } : values);
    },
  };
}
