/*
 * Lists the items of a sale, each with its name, modifiers, a line of facts, its discount and its
 * total. Whether an item is weighed is decided once for each line and governs both the label and
 * the format of its quantity.
 */
import {
  formatQuantityOrWeight,
  isWeighedItem,
  itemQuantityOrWeight,
} from '../../catalog/amounts/weights';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { getLineTotal } from '../../tabs/tab-totals';
import { Status } from '../../ui/status';
import type { SaleItem } from '../sale';

/** What was sold. */
export const SaleLines = ({ items }: { items: SaleItem[] }) => (
  <ul className="divide-y text-sm">
    {items.map((item) => (
      <SaleLine key={item.id} item={item} />
    ))}
  </ul>
);

function SaleLine({ item }: { item: SaleItem }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const isWeighed = isWeighedItem(item);
  // The flag must belong to the same item as the number, or a weight would be formatted as a
  // count.
  const quantity = formatQuantityOrWeight(itemQuantityOrWeight(item), isWeighed);
  // The category may be empty; the filter below removes it so that the line doesn't begin with a
  // separator.
  const facts = [
    item.product.category,
    `${translator(isWeighed ? 'ProductsCatalog.weightLabel' : 'Global.quantity')}: ${quantity}`,
    `${translator('Global.unitPrice')}: ${formatAmount(item.unitPrice)}`,
  ];
  // The discount is a percentage and is shown only above zero. The amount on the right comes from
  // getLineTotal, not from the unit price shown in the facts.
  return (
    <li className="flex justify-between gap-3 py-2.5">
      <div className="min-w-0">
        <p className="break-words font-medium">{item.product.name}</p>
        {item.modifiers && item.modifiers.length > 0 && (
          <p className="text-muted-foreground">
            {item.modifiers.map(({ name }) => `+ ${name}`).join(' · ')}
          </p>
        )}
        <p className="text-muted-foreground">{facts.filter(Boolean).join(' · ')}</p>
        {item.discount > 0 && (
          <Status tone="info">
            -{item.discount}% {translator('Global.discount')}
          </Status>
        )}
      </div>
      <span className="whitespace-nowrap font-medium">{formatAmount(getLineTotal(item))}</span>
    </li>
  );
}
