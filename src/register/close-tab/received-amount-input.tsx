import { Check, Pencil } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { roundMoney } from '../../catalog/amounts/prices';
import { useTranslator } from '../../i18n/language-context';
import { currencySymbolOf, formatCurrency } from '../../session/currency';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Input } from '../../ui/input';
import { isTabletDevice } from '../../ui/use-device';

type ReceivedAmountInputProps = {
  id: string;
  className?: string;
  amount: number;
  currency: string;
  onChange: (amount: number) => void;
  /** While digits are typed, the amount is on its way to another one. */
  onTyping: (isTyping: boolean) => void;
};

/** Shows cents, but keeps the amount as it is until somebody types another. */
export function ReceivedAmountInput({
  id,
  className,
  amount,
  currency,
  onChange,
  onTyping,
}: ReceivedAmountInputProps) {
  const translator = useTranslator();
  const field = useRef<HTMLInputElement>(null);
  const [isEditing, setIsEditing] = useState(false);
  useEffect(() => {
    if (isEditing) field.current?.select();
  }, [isEditing]);

  const startEditing = () => {
    field.current?.focus();
    // On a tablet the press is what opens the keypad.
    field.current?.click();
  };
  const symbol = currencySymbolOf(currency);
  const action = translator(isEditing ? 'Tabs.saveAmount' : 'Tabs.editAmount');
  return (
    <div className={cn('relative w-52 shrink-0', className)}>
      <Input
        ref={field}
        id={id}
        type="number"
        isMoney
        min={0}
        hideZero
        placeholder={`${symbol}0.00`}
        className="h-11 pr-11 text-right font-semibold text-lg md:text-lg"
        value={isEditing || amount === 0 ? roundMoney(amount) : formatCurrency(amount, currency)}
        onValueChange={(typed) => {
          onChange(typed);
          // The keypad of a tablet reports the whole amount at once.
          onTyping(!isTabletDevice());
        }}
        onFocus={() => setIsEditing(true)}
        onBlur={() => {
          setIsEditing(false);
          onTyping(false);
        }}
      />
      <Button
        variant="ghost"
        size="icon"
        className="absolute inset-y-0 right-0.5 my-auto text-muted-foreground"
        aria-label={action}
        title={action}
        // The field keeps the focus, so that the button knows what it is for.
        onPointerDown={(event) => event.preventDefault()}
        onClick={() => (isEditing ? field.current?.blur() : startEditing())}
      >
        {isEditing ? <Check /> : <Pencil />}
      </Button>
    </div>
  );
}
