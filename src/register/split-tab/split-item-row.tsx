import { Minus, Plus } from 'lucide-react';
import { useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TabItem } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { Checkbox } from '../../ui/checkbox';
import { PriceLabel } from '../order-entry/price-label';
import type { SplitForm, SplitLine } from './use-split-form';

type SplitItemRowProps = { line: SplitLine; onMove: SplitForm['setMoving'] };

/** A line on a phone: tick it, and say how many of its units go. */
export function SplitItemRow({ line: { item, moving }, onMove }: SplitItemRowProps) {
  const translator = useTranslator();
  const id = useId();
  const isSelected = moving > 0;
  const name = item.product.name;
  return (
    <li className="grid grid-cols-[auto_minmax(0,1fr)_auto] items-center gap-x-3 gap-y-1 border-b py-3 last:border-0">
      <Checkbox
        id={id}
        checked={isSelected}
        disabled={item.quantity === 0}
        onCheckedChange={(checked) => onMove(item.id, checked ? 1 : 0)}
      />
      <label htmlFor={id} className="min-w-0">
        <span className="line-clamp-2 font-medium leading-tight">{name}</span>
        <span className="block text-muted-foreground text-sm">
          <PriceLabel isBrief isOnBill price={item.unitPrice} /> {translator('Global.each')}
          <LineDiscount item={item} />
        </span>
      </label>
      <span className="text-right">
        {isSelected && <PriceLabel isStacked isBrief isOnBill price={item.unitPrice * moving} />}
        <span className="block text-muted-foreground text-sm">
          {item.quantity} {translator('Global.available')}
        </span>
      </span>
      {isSelected && item.quantity > 1 && (
        <div className="col-span-2 col-start-2 flex items-center gap-2">
          <Button
            variant="outline"
            size="icon"
            aria-label={`${name} −1`}
            onClick={() => onMove(item.id, moving - 1)}
          >
            <Minus />
          </Button>
          <span className="w-10 text-center font-semibold text-lg">{moving}</span>
          <Button
            variant="outline"
            size="icon"
            aria-label={`${name} +1`}
            disabled={moving === item.quantity}
            onClick={() => onMove(item.id, moving + 1)}
          >
            <Plus />
          </Button>
        </div>
      )}
    </li>
  );
}

export function LineDiscount({ item }: { item: TabItem }) {
  const translator = useTranslator();
  if (item.discount <= 0) return null;
  return ` · ${item.discount}% ${translator('Global.discount')}`;
}
