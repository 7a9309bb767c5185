import { formatQuantityOrWeight } from '../../../catalog/amounts/weights';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { summarizeItem } from './sales-filters';
import type { SalesFilterState } from './use-sales-filters';

/** How much of the chosen product the filtered sales hold. */
export function ItemSummary({ state }: { state: SalesFilterState }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const item = summarizeItem(state.filteredSales, state.filters.itemName);
  if (item.quantity <= 0) return null;
  return (
    <p className="justify-self-end rounded-md border px-3 py-2 text-sm">
      <b className="font-semibold">{item.productName}</b> {translator('Global.sold')}:{' '}
      {formatQuantityOrWeight(item.quantity, item.soldByWeight)} - {translator('Global.total')}:{' '}
      {formatAmount(item.salesAmount)}
    </p>
  );
}
