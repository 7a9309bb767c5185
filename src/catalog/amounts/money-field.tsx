import { type ComponentProps, useId } from 'react';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import { Input } from '../../ui/input';
import { parseMoney } from '../../ui/input-number';
import { Label } from '../../ui/label';
import { roundMoney } from './prices';

/** The amount that a field of money holds; null while there is none. */
export function readMoney(text: string) {
  const amount = parseMoney(text);
  return amount === null || amount < 0 ? null : roundMoney(amount);
}

type MoneyFieldProps = Omit<ComponentProps<typeof Input>, 'value' | 'onChange' | 'type'> & {
  label: string;
  text: string;
  onTextChange: (text: string) => void;
};

/** Takes money that somebody counted, and shows which amount it read. See `readMoney`. */
export function MoneyField({ label, text, onTextChange, className, ...props }: MoneyFieldProps) {
  const { currencySymbol, formatAmount } = useCurrency();
  const id = useId();
  const amount = readMoney(text);
  return (
    <div className="grid gap-2">
      <Label htmlFor={id}>
        {label} ({currencySymbol})
      </Label>
      <Input
        id={id}
        type="number"
        isMoney
        min={0}
        placeholder="0.00"
        clearable
        className={cn('h-12 text-lg md:text-lg', className)}
        aria-describedby={`${id}-read`}
        value={text}
        onChange={(event) => onTextChange(event.target.value)}
        {...props}
      />
      <output id={`${id}-read`} className="min-h-5 text-muted-foreground text-sm">
        {amount !== null && formatAmount(amount)}
      </output>
    </div>
  );
}
