import { Check, Pencil } from 'lucide-react';
import { useId, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { roundToCents } from '../../pos/payments';
import { currencySymbolOf } from '../../session/currency';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';

type ReceivedAmountInputProps = {
  amount: number;
  currency: string;
  onChange: (amount: number) => void;
  /** While somebody types, the amounts are on their way to others. */
  onEditing: (isEditing: boolean) => void;
};

/** Shows cents, but keeps the amount as it is until somebody types another. */
export function ReceivedAmountInput({
  amount,
  currency,
  onChange,
  onEditing,
}: ReceivedAmountInputProps) {
  const translator = useTranslator();
  const id = useId();
  const field = useRef<HTMLInputElement>(null);
  const [isEditing, setIsEditing] = useState(false);
  const edit = (on: boolean) => {
    setIsEditing(on);
    onEditing(on);
  };
  const action = translator(isEditing ? 'Tabs.saveAmount' : 'Tabs.editAmount');
  return (
    <div className="flex items-center gap-2">
      <Label htmlFor={id} className="shrink-0 text-muted-foreground">
        {translator('Tabs.receivedAmount')}
      </Label>
      <div className="relative ml-auto w-44">
        <span className="absolute inset-y-0 left-3 grid place-items-center text-muted-foreground">
          {currencySymbolOf(currency)}
        </span>
        <Input
          ref={field}
          id={id}
          type="number"
          min={0}
          hideZero
          placeholder="0.00"
          className="h-11 pr-11 pl-7 text-right font-semibold text-lg md:text-lg"
          value={roundToCents(amount)}
          onValueChange={onChange}
          onFocus={(event) => {
            event.target.select();
            edit(true);
          }}
          onBlur={() => edit(false)}
          onKeyDown={(event) => event.key === 'Enter' && field.current?.blur()}
        />
        <Button
          variant="ghost"
          size="icon"
          className="absolute top-0.5 right-0.5 text-muted-foreground"
          aria-label={action}
          title={action}
          // The field keeps the focus until the click says what it is for.
          onPointerDown={(event) => event.preventDefault()}
          onClick={() => {
            if (isEditing) field.current?.blur();
            else {
              field.current?.focus();
              field.current?.click();
            }
          }}
        >
          {isEditing ? <Check /> : <Pencil />}
        </Button>
      </div>
    </div>
  );
}
