import { formatWeight, isWeighedItem } from '../../catalog/amounts/weights';
import { useCurrency } from '../../session/use-organization';
import { getLineTotal } from '../../tabs/tab-totals';
import { TabTotalsTable } from '../tab-detail/tab-totals-table';
import type { ExternalOrder } from './external-order';

/** What was ordered, and what it comes to. */
export function ExternalOrderBill({ order }: { order: ExternalOrder }) {
  const { formatAmount } = useCurrency();
  return (
    <>
      <ul className="grid grid-cols-1 gap-1.5 text-sm">
        {order.items.map((line) => (
          <li key={line.id} className="flex justify-between gap-4">
            <span className="min-w-0 break-words">
              {isWeighedItem(line) ? formatWeight(line.weightKg) : `${line.quantity}x`}{' '}
              {[line.product.name, ...(line.modifiers ?? []).map(({ name }) => name)].join(' + ')}
              {line.discount > 0 && ` (-${line.discount}%)`}
              {line.notes && ` (${line.notes})`}
            </span>
            <span className="whitespace-nowrap">{formatAmount(getLineTotal(line))}</span>
          </li>
        ))}
      </ul>
      <div className="border-t pt-3">
        <TabTotalsTable tab={order} />
      </div>
    </>
  );
}
