/*
 * Draws one dish as a list row, with its cancellation remark, category, parts and notes. Given
 * onToggle, the row can be selected: it gets a checkbox, and the label points to it, so a tap on
 * the text ticks it too. Without onToggle the same row is only text, which is how the card lists
 * cancelled dishes. The selection itself lives in the card.
 */
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Checkbox } from '../../ui/checkbox';
import { cn } from '../../ui/cn';
import { isKitchenItemFullyCancelled } from '../kitchen-status';
import type { KitchenTicketItem } from '../kitchen-ticket';

/** Wide screens are read from two metres away; on a tablet, more orders in sight matter more. */
const DISH_TEXT = 'text-2xl leading-tight 2xl:text-4xl';

type KitchenTicketItemRowProps = {
  item: KitchenTicketItem;
  /**
   * Has an effect only together with onToggle, as there is no checkbox otherwise.
   */
  isChecked?: boolean;
  /** Only for what is still to be made. */
  onToggle?: (itemId: string) => void;
};

/** One dish: what, how many, and what is special about it. */
export function KitchenTicketItemRow({ item, isChecked, onToggle }: KitchenTicketItemRowProps) {
  const translator = useTranslator();
  // Quantity is not lowered by cancellations: 3 ordered with 1 cancelled still reads "3x",
  // followed by a remark that 1 is cancelled.
  const { id, quantity, cancelledQuantity, productName, categoryName, components, notes } = item;
  // Chooses between two remarks that never appear together: a fully cancelled dish is struck
  // through with its parts, a partly cancelled one stays readable and names the cancelled count.
  const isCancelled = isKitchenItemFullyCancelled(item);
  return (
    <li className="flex items-start gap-3 px-4 py-1.5 2xl:py-2.5">
      {onToggle && <DishCheckbox id={id} isChecked={isChecked} onToggle={onToggle} />}
      <label
        htmlFor={onToggle && id}
        className="wrap-anywhere min-w-0 grow select-none leading-tight"
      >
        <span className={cn('mr-3 font-semibold', DISH_TEXT, isCancelled && 'line-through')}>
          {quantity}x {productName}
        </span>
        {isCancelled && (
          <span className="mr-3 font-semibold text-2xl text-destructive">
            ({translator('Kitchen.cancelled')})
          </span>
        )}
        {!isCancelled && cancelledQuantity > 0 && (
          <span className="mr-3 font-semibold text-2xl text-destructive">
            ({translator('Kitchen.cancelledQuantity', { quantity: String(cancelledQuantity) })})
          </span>
        )}
        <span className="inline-block text-muted-foreground">{categoryName}</span>
        {components?.map((component) => (
          <span key={component.id} className={cn('block text-2xl', isCancelled && 'line-through')}>
            • {component.quantity}x {component.productName}
          </span>
        ))}
        {notes && (
          // Allergies stand here.
          <span
            className={cn(
              'mt-1 block w-fit rounded-md bg-warning px-2.5 py-0.5 font-bold text-warning-foreground',
              DISH_TEXT,
            )}
          >
            {notes}
          </span>
        )}
      </label>
    </li>
  );
}

/**
 * The id is both the DOM id that the label refers to and the argument of onToggle, so it has to be
 * unique across the page, not just within a ticket. Taking the id as a prop lets all rows share
 * one onToggle; a closure made for each row would defeat the memo.
 */
type DishCheckboxProps = { id: string; isChecked?: boolean; onToggle: (itemId: string) => void };

/** Kept as it is while the order moves on. */
const DishCheckbox = memo(({ id, isChecked, onToggle }: DishCheckboxProps) => (
  <Checkbox
    id={id}
    className="mt-0.5 size-7 2xl:mt-1.5 [&_svg]:size-6"
    checked={isChecked}
    onCheckedChange={() => onToggle(id)}
  />
));
