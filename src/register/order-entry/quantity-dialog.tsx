/*
 * Asks for an amount in a dialog, either as whole units or as a weight in kilograms, and reports
 * it on confirmation. The typed text and its unit are local state; from them the chosen amount is
 * worked out anew on each render. Units outside the limits are moved to the nearest one, while a
 * weight outside them blocks the confirm button and turns the hint below the field red.
 */
import { type ReactNode, useState } from 'react';
import { readAmount } from '../../catalog/amounts/amount-entry';
import { AmountPicker } from '../../catalog/amounts/amount-picker';
import {
  formatWeight,
  parseWeightInputToKg,
  weightToInputParts,
} from '../../catalog/amounts/weights';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { Field } from '../../ui/field';
import { useTouch } from '../../ui/use-device';
import { LineDialog } from './line-dialog';

type QuantityDialogProps = {
  productName: string;
  /** Units, or kilograms of something weighed. */
  amount: number;
  isWeighed: boolean;
  titleKey?: TranslationKey;
  confirmLabelKey?: TranslationKey;
  /**
   * Both limits are inclusive and use the measure of the amount: units, or kilograms for a weight.
   */
  min?: number;
  max?: number;
  isConfirmDisabled?: boolean;
  /** What else there is to choose. */
  children?: ReactNode;
  onClose: () => void;
  /**
   * Gets units or kilograms to match the amount, and is called only with a value that passed the
   * check.
   */
  onConfirm: (amount: number) => void;
};

/** Asks for another quantity or weight. Shown for as long as it is rendered. */
export function QuantityDialog({
  productName,
  amount,
  isWeighed,
  titleKey = isWeighed ? 'Tabs.adjustWeight' : 'Tabs.adjustQuantity',
  confirmLabelKey,
  min = 0,
  max = Number.POSITIVE_INFINITY,
  isConfirmDisabled = false,
  children,
  onClose,
  onConfirm,
}: QuantityDialogProps) {
  const translator = useTranslator();
  const isTouch = useTouch();
  const start = weightToInputParts(amount);
  // Only the first render sets the text. If the amount changes while the dialog is open, what was
  // typed stays.
  const [text, setText] = useState(isWeighed ? start.value : String(amount));
  const [unit, setUnit] = useState(start.unit);

  // Too many units become as many as there are; a weight is what the scale said, or a mistake.
  const chosen = isWeighed
    ? parseWeightInputToKg(text, unit)
    : Math.min(Math.max(readAmount(text, 'unit', unit), min), max);
  // With limits 1 and 5, typing 9 units gives 5 and is valid, while 9 kg stays 9 and is refused. A
  // weight that cannot be read is undefined. Units can still fail: NaN passes neither comparison,
  // and a max of 2 below a min of 3 gives 2, which is under the min.
  const isValid = chosen !== undefined && chosen >= min && chosen <= max;

  return (
    <LineDialog
      title={translator(titleKey)}
      description={productName}
      confirmLabelKey={confirmLabelKey}
      canConfirm={isValid && !isConfirmDisabled}
      onClose={onClose}
      onConfirm={() => isValid && onConfirm(chosen)}
    >
      <Field
        id="line-amount"
        label={
          isWeighed
            ? `${translator('Tabs.currentWeight')}: ${formatWeight(amount)}`
            : translator('Global.quantity')
        }
      >
        <AmountPicker
          autoFocus={!isTouch}
          id="line-amount"
          mode={isWeighed ? 'weight' : 'unit'}
          text={text}
          onTextChange={setText}
          unit={unit}
          onUnitChange={setUnit}
          min={min}
          max={max}
        />
        {isWeighed && text.trim() && (
          <p className={isValid ? 'text-muted-foreground text-sm' : 'text-destructive text-sm'}>
            {isValid ? formatWeight(chosen) : translator('ProductsCatalog.weightInvalid')}
          </p>
        )}
      </Field>
      {children}
    </LineDialog>
  );
}
