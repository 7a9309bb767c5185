/*
 * Renders a text field for an amount, with minus and plus buttons beside it for units or a gram
 * and kilogram switch for weights. The text and the unit belong to the parent: a keystroke, a
 * press or a choice is handed up through the callbacks, and the new value comes back as props. The
 * number is read from that text on each render, and the buttons step from it and check their ends
 * against it.
 */
import { Minus, Plus } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { SegmentedControl } from '../../ui/segmented-control';
import { type AmountMode, readAmount } from './amount-entry';
import { AmountField } from './amount-field';
import type { WeightUnit } from './weights';

type AmountPickerProps = {
  id: string;
  mode: AmountMode;
  text: string;
  onTextChange: (text: string) => void;
  /** Of a weight. */
  unit: WeightUnit;
  /**
   * Called with a chosen unit only: an empty choice from the switch is dropped, so one unit stays
   * selected.
   */
  onUnitChange: (unit: WeightUnit) => void;
  /** Where the buttons for one more and one less end. */
  min?: number;
  /**
   * Infinity when absent, which `Math.floor` leaves as it is, so the plus button then has no end.
   */
  max?: number;
  autoFocus?: boolean;
  /** What the keypad is called. */
  label?: string;
  /**
   * Gets the text and not a number, so the parent has to read it with the same mode and unit.
   */
  onKeypadAccept?: (text: string) => void;
};

/** Units, typed or one by one, or a weight in grams or kilograms. */
export function AmountPicker({
  id,
  mode,
  text,
  onTextChange,
  unit,
  onUnitChange,
  min = 0,
  max = Number.POSITIVE_INFINITY,
  autoFocus,
  label,
  onKeypadAccept,
}: AmountPickerProps) {
  const translator = useTranslator();
  const amount = readAmount(text, mode, unit);
  // Of an ingredient, 12.5 may be left: that is twelve whole ones.
  const most = Math.floor(max);
  // The upper bound is applied last and wins if it lies below `min`. An amount outside the range
  // is pulled in by the first press: with a `max` of 12.5, one less than 20 gives 12, not 19.
  const step = (by: 1 | -1) => onTextChange(String(Math.min(Math.max(amount + by, min), most)));

  return (
    <div className="flex gap-2">
      {mode === 'unit' && (
        <Button
          type="button"
          variant="outline"
          size="icon"
          aria-label={translator('Losses.decrease')}
          disabled={amount <= min}
          onClick={() => step(-1)}
        >
          <Minus />
        </Button>
      )}
      <AmountField
        id={id}
        className="text-center text-lg"
        placeholder={mode === 'weight' && unit === 'g' ? '500' : '0.5'}
        mode={mode}
        text={text}
        onTextChange={onTextChange}
        keypadTitle={label}
        onKeypadAccept={onKeypadAccept}
        autoFocus={autoFocus}
        // What is typed takes the place of what was there.
        onFocus={(event) => event.currentTarget.select()}
      />
      {mode === 'unit' && (
        <Button
          type="button"
          variant="outline"
          size="icon"
          aria-label={translator('Losses.increase')}
          disabled={amount >= most}
          onClick={() => step(1)}
        >
          <Plus />
        </Button>
      )}
      {mode === 'weight' && (
        <SegmentedControl.Root
          className="w-28 shrink-0"
          value={unit}
          onValueChange={(chosen) => chosen && onUnitChange(chosen as WeightUnit)}
        >
          <SegmentedControl.Item value="g">
            {translator('ProductsCatalog.weightUnitGrams')}
          </SegmentedControl.Item>
          <SegmentedControl.Item value="kg">
            {translator('ProductsCatalog.weightUnitKg')}
          </SegmentedControl.Item>
        </SegmentedControl.Root>
      )}
    </div>
  );
}
