import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Checkbox } from '../../ui/checkbox';
import { isKitchenItemFullyCancelled } from '../kitchen-status';
import type { KitchenTicketItem } from '../kitchen-ticket';

type KitchenTicketItemRowProps = {
  item: KitchenTicketItem;
  isChecked?: boolean;
  /** Only for what is still to be made. */
  onToggle?: (itemId: string) => void;
};

/** One dish: what, how many, and what is special about it. */
export function KitchenTicketItemRow({ item, isChecked, onToggle }: KitchenTicketItemRowProps) {
  const translator = useTranslator();
  const { id, quantity, cancelledQuantity, productName, categoryName, components, notes } = item;
  const isCancelled = isKitchenItemFullyCancelled(item);
  return (
    <li className="flex items-start gap-3">
      {onToggle && <DishCheckbox id={id} isChecked={isChecked} onToggle={onToggle} />}
      <label htmlFor={onToggle && id} className="min-w-0 grow select-none">
        <span className="font-semibold text-2xl leading-tight">
          <span className={isCancelled ? 'line-through' : undefined}>
            <span className="text-[1.2em]">{quantity}x</span> {productName}
          </span>
          {isCancelled && <span> ({translator('Kitchen.cancelled')})</span>}
          {!isCancelled && cancelledQuantity > 0 && (
            <span className="text-destructive">
              {' '}
              ({translator('Kitchen.cancelledQuantity', { quantity: String(cancelledQuantity) })})
            </span>
          )}
        </span>
        {components?.map((component) => (
          <span
            key={component.id}
            className={isCancelled ? 'block text-xl line-through' : 'block text-xl'}
          >
            • {component.quantity}x {component.productName}
          </span>
        ))}
        {notes && (
          <span className="mt-0.5 block font-semibold text-warning text-xl leading-tight">
            {notes}
          </span>
        )}
        <span className="block text-muted-foreground text-sm">{categoryName}</span>
      </label>
    </li>
  );
}

type DishCheckboxProps = { id: string; isChecked?: boolean; onToggle: (itemId: string) => void };

/** Kept as it is while the order moves on. */
const DishCheckbox = memo(({ id, isChecked, onToggle }: DishCheckboxProps) => (
  <Checkbox
    id={id}
    className="mt-1.5 size-6"
    checked={isChecked}
    onCheckedChange={() => onToggle(id)}
  />
));
