import { Delete, X } from 'lucide-react';
import type { Translator } from '../i18n/translate';
import { Button } from './button';
import { cn } from './cn';
import { deleteLast, pressKey, shownKeypadText } from './keypad-text';

type NumericKeypadProps = {
  value: string;
  onChange: (text: string) => void;
  onConfirm: () => void;
  onCancel: () => void;
  translator: Translator;
  title?: string;
  /** For a PIN, whose zeros count. It has neither a sign nor decimals. */
  allowLeadingZeroes?: boolean;
  /** A third digit after the point makes thousands. */
  isMoney?: boolean;
  /** The next key begins anew, as typing over a selected text does. */
  isSelected?: boolean;
};

const DIGITS = ['7', '8', '9', '4', '5', '6', '1', '2', '3'];
// On a low screen the keys shrink, so that the last row, with its zero, stays in sight.
const keyLook = 'h-[clamp(2.5rem,15dvh-3.25rem,3.5rem)] text-xl';

export function NumericKeypad({
  value,
  onChange,
  onConfirm,
  onCancel,
  translator,
  title = 'Amount',
  allowLeadingZeroes = false,
  isMoney = false,
  isSelected = false,
}: NumericKeypadProps) {
  const key = (character: string, look: string, label = character) => (
    <Button
      key={character}
      type="button"
      variant="secondary"
      className={cn(keyLook, look)}
      onClick={() =>
        onChange(pressKey(isSelected ? '0' : value, character, { allowLeadingZeroes, isMoney }))
      }
    >
      {label}
    </Button>
  );

  return (
    <div className="grid gap-2 p-3">
      <div className="relative flex h-9 items-center justify-center font-medium text-sm">
        {title}
        <Button
          type="button"
          variant="ghost"
          size="icon"
          className="absolute right-0 size-9"
          aria-label={translator('Global.close')}
          onClick={onCancel}
        >
          <X />
        </Button>
      </div>
      <output
        className={cn(
          'h-12 truncate rounded-md bg-muted px-3 text-right font-medium text-3xl leading-12',
          isSelected && 'text-muted-foreground',
        )}
      >
        {shownKeypadText(value, allowLeadingZeroes)}
      </output>
      <div className="grid grid-cols-2 gap-2">
        <Button
          type="button"
          variant="destructive"
          onClick={() => onChange(allowLeadingZeroes ? '' : '0')}
        >
          {translator('Global.clear')}
        </Button>
        <Button type="button" variant="ternary" onClick={onConfirm}>
          {translator('Tabs.accept')}
        </Button>
      </div>
      <div className="grid grid-cols-12 gap-2">
        {DIGITS.map((digit) => key(digit, 'col-span-4'))}
        {!allowLeadingZeroes && key('-', 'col-span-3')}
        {key('0', allowLeadingZeroes ? 'col-span-4 col-start-5' : 'col-span-3')}
        {!allowLeadingZeroes && key('.', 'col-span-3', '•')}
        <Button
          type="button"
          variant="destructive"
          className={cn(
            keyLook,
            allowLeadingZeroes ? 'col-span-4' : 'col-span-3',
            '[&_svg]:size-6',
          )}
          aria-label={translator('Global.delete')}
          onClick={() => onChange(deleteLast(value, allowLeadingZeroes))}
        >
          <Delete />
        </Button>
      </div>
    </div>
  );
}
