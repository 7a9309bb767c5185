import { type ComponentProps, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { FieldKeypad } from '../../ui/field-keypad';
import { Input } from '../../ui/input';
import { useIsPhoneWidth, useTouch } from '../../ui/use-device';
import { type AmountMode, canTypeAmount, spellAmount } from './amount-entry';

type AmountFieldProps = Omit<ComponentProps<typeof Input>, 'value' | 'onChange'> & {
  mode: AmountMode;
  text: string;
  onTextChange: (text: string) => void;
  /** The name of the field, unless it is a weight. */
  keypadTitle?: string;
  /** Where the keypad is all there is to fill in. */
  onKeypadAccept?: (text: string) => void;
};

/** Takes only what can become an amount. Wide touch screens open the keypad instead of a keyboard. */
export function AmountField({
  mode,
  text,
  onTextChange,
  keypadTitle,
  onKeypadAccept,
  ...props
}: AmountFieldProps) {
  const translator = useTranslator();
  const isTouch = useTouch();
  const hasKeypad = !useIsPhoneWidth() && isTouch;
  const [isKeypadOpen, setIsKeypadOpen] = useState(false);
  const write = (typed: string) => {
    const spelt = spellAmount(typed, mode);
    if (!canTypeAmount(spelt, mode)) return;
    onTextChange(spelt);
    return spelt;
  };

  return (
    <>
      <Input
        {...props}
        inputMode={hasKeypad ? 'none' : mode === 'unit' ? 'numeric' : 'decimal'}
        autoComplete="off"
        readOnly={hasKeypad}
        value={text}
        onChange={(event) => write(event.target.value)}
        onClick={() => setIsKeypadOpen(hasKeypad)}
      />
      {isKeypadOpen && (
        <FieldKeypad
          start={text}
          title={
            mode === 'weight'
              ? translator('ProductsCatalog.weightLabel')
              : (keypadTitle ?? props['aria-label'])
          }
          onCancel={() => setIsKeypadOpen(false)}
          onAccept={(typed) => {
            const accepted = write(typed);
            setIsKeypadOpen(false);
            if (accepted !== undefined) onKeypadAccept?.(accepted);
          }}
        />
      )}
    </>
  );
}
