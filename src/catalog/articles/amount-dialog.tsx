/*
 * Asks for one amount in a dialog and hands it to the parent as a number. The typed text and the
 * unit are the only state; the amount, the note and whether it can be confirmed follow from them
 * on each render. Saving and closing are up to the parent.
 */
import { type ReactNode, useId, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { SaveButtons } from '../../ui/save-buttons';
import { type AmountMode, limitAmount, readAmount } from '../amounts/amount-entry';
import { AmountPicker } from '../amounts/amount-picker';
import { WeightHelpPopover } from '../amounts/weight-help-popover';
import type { WeightUnit } from '../amounts/weights';

type AmountDialogProps = {
  title: string;
  description: string;
  /**
   * For a weight the field has a label of its own, and this one is only passed on to the picker.
   */
  label: string;
  isSoldByWeight: boolean;
  /** Nothing beyond it can be typed. */
  most?: number;
  /** What it will come to. */
  note: (amount: number) => ReactNode;
  isSaving: boolean;
  onConfirm: (amount: number) => void;
  /**
   * The dialog is rendered as open throughout, so it goes away only when the parent stops
   * rendering it.
   */
  onClose: () => void;
};

/** Asks for a number of units, or for a weight. Shown for as long as it is rendered. */
export function AmountDialog({
  title,
  description,
  label,
  isSoldByWeight,
  most = Number.POSITIVE_INFINITY,
  note,
  isSaving,
  onConfirm,
  onClose,
}: AmountDialogProps) {
  const translator = useTranslator();
  const id = useId();
  const mode: AmountMode = isSoldByWeight ? 'weight' : 'unit';
  // Units start at 1, the least that the buttons go down to; a weight starts blank.
  const [text, setText] = useState(isSoldByWeight ? '' : '1');
  const [unit, setUnit] = useState<WeightUnit>('g');
  const amount = readAmount(text, mode, unit);
  const canConfirm = amount > 0 && amount <= most;
  // Takes the amount as an argument because the keypad hands over its accepted text directly,
  // while `amount` is the one of the last render.
  const confirm = (confirmed: number) => {
    // Checked here again, as the form and the keypad both call this without asking `canConfirm`.
    if (confirmed > 0 && confirmed <= most && !isSaving) onConfirm(confirmed);
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={title}
      description={description}
      onSubmit={() => confirm(amount)}
      footer={
        <SaveButtons
          label={translator('Global.confirm')}
          canSave={canConfirm}
          isSaving={isSaving}
          onCancel={onClose}
        />
      }
    >
      <Field
        id={id}
        label={
          <span className="flex items-center gap-1">
            {isSoldByWeight ? translator('ProductsCatalog.weightLabel') : label}
            {isSoldByWeight && <WeightHelpPopover />}
          </span>
        }
      >
        <AmountPicker
          id={id}
          mode={mode}
          text={text}
          onTextChange={(typed) => setText(limitAmount(typed, mode, unit, most))}
          unit={unit}
          onUnitChange={(chosen) => {
            setUnit(chosen);
            // The same digits weigh a thousand times more in kilograms, so the limit is applied
            // anew. It takes `chosen`, since `unit` still holds the old one until the next render.
            setText(limitAmount(text, mode, chosen, most));
          }}
          min={1}
          max={most}
          label={label}
          // More than there is was cut down, and somebody has to see that first.
          onKeypadAccept={(accepted) => confirm(readAmount(accepted, mode, unit))}
        />
      </Field>
      <p className="grid gap-1 text-muted-foreground text-sm">{note(amount)}</p>
    </FormDialog>
  );
}
