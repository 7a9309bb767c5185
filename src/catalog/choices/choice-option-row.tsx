/*
 * Draws one option of a group as a list item: its name, the number inputs that apply, and a delete
 * button. Kind and mode decide which inputs appear, and the row itself holds no values. Edits go
 * up as a new option, removal as a bare call, and the parent owns the list.
 */
import { Trash2 } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { useTapShield } from '../../ui/tap-shield';
import type { ChoiceKind, ChoiceMode } from './choice';
import type { ChoiceOptionDraft } from './choice-form';
import { CHOICE_WORDS } from './choice-words';

/**
 * A configuration in fixed mode shows two inputs, stock per pick and default picks; a
 * configuration in another mode shows the first, a fixed promotion the second, and any other
 * promotion none.
 */
type ChoiceOptionRowProps = {
  kind: ChoiceKind;
  mode: ChoiceMode;
  name: string;
  option: ChoiceOptionDraft;
  /**
   * Receives a copy of the whole option with one field replaced, so typing a quantity keeps the
   * default quantity as it was.
   */
  onChange: (option: ChoiceOptionDraft) => void;
  onRemove: () => void;
};

/** What the cashier can pick, or gets with the rest. */
export function ChoiceOptionRow({
  kind,
  mode,
  name,
  option,
  onChange,
  onRemove,
}: ChoiceOptionRowProps) {
  const translator = useTranslator();
  // Removed, it leaves its place to the next one.
  useTapShield(true);
  const { texts } = CHOICE_WORDS[kind];
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-2 py-2 pr-1 pl-3 text-sm">
      <span className="min-w-32 flex-1 break-words font-medium">{name}</span>
      {(kind === 'configuration' || mode === 'fixed') && (
        // Where there is no room beside the name, below it.
        <span className="ml-auto flex items-center justify-end gap-3 max-xl:order-last max-xl:w-full max-xl:pr-2">
          {kind === 'configuration' && (
            <Amount
              label={translator('Configurations.stockPerPick')}
              of={name}
              value={option.quantity}
              onChange={(quantity) => onChange({ ...option, quantity })}
            />
          )}
          {mode === 'fixed' && (
            <Amount
              label={translator(`${texts}.defaultQty`)}
              of={name}
              value={option.defaultQuantity}
              onChange={(defaultQuantity) => onChange({ ...option, defaultQuantity })}
            />
          )}
        </span>
      )}
      <Button
        type="button"
        variant="ghost"
        size="icon"
        aria-label={`${translator('Global.delete')}: ${name}`}
        onClick={onRemove}
      >
        <Trash2 />
      </Button>
    </li>
  );
}

type AmountProps = {
  label: string;
  /**
   * The option's name, joined to the label for screen readers, since the same label recurs in
   * every row.
   */
  of: string;
  /**
   * Kept as typed text, so an emptied input stays empty instead of jumping to 0.
   */
  value: string;
  onChange: (value: string) => void;
};

/**
 * The visible label is hidden from screen readers because the input's own label already contains
 * it.
 */
const Amount = ({ label, of, value, onChange }: AmountProps) => (
  <span className="flex min-w-0 items-center gap-2">
    <span aria-hidden className="max-w-20 text-right text-muted-foreground text-xs leading-4">
      {label}
    </span>
    <Input
      type="number"
      isMoney
      placeholder="0"
      aria-label={`${label}: ${of}`}
      className="w-18 min-w-14 text-right"
      value={value}
      onChange={(event) => onChange(event.target.value)}
    />
  </span>
);
