import { type ComponentProps, useId } from 'react';
import { currencySymbolOf, formatCurrency } from '../../session/currency';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';
import { readMoney } from './read-money';

type MoneyFieldProps = Omit<ComponentProps<typeof Input>, 'value' | 'onChange' | 'type'> & {
  label: string;
  text: string;
  onTextChange: (text: string) => void;
  /** The organization's, when absent. */
  currency?: string;
};

/**
 * Takes money that somebody counted, and shows which amount it read. See `readMoney`. Contained, a digit
 * doesn't make the browser lay out the page around it; an item of a grid can't be, hence the block.
 */
export function MoneyField({
  label,
  text,
  onTextChange,
  currency,
  className,
  ...props
}: MoneyFieldProps) {
  const { currentCurrency } = useCurrency();
  const code = currency ?? currentCurrency;
  const id = useId();
  const amount = readMoney(text);
  return (
    <div className="grid gap-2">
      <Label htmlFor={id}>
        {label} ({currencySymbolOf(code)})
      </Label>
      <Input
        id={id}
        type="number"
        isMoney
        min={0}
        placeholder="0.00"
        clearable
        className={cn('contain-strict h-12 text-right font-semibold text-lg md:text-lg', className)}
        aria-describedby={`${id}-read`}
        value={text}
        onChange={(event) => onTextChange(event.target.value)}
        {...props}
      />
      <div>
        <output
          id={`${id}-read`}
          className="block h-5 text-right text-muted-foreground text-sm contain-strict"
        >
          {amount !== null && formatCurrency(amount, code)}
        </output>
      </div>
    </div>
  );
}
