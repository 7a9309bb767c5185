/*
 * Asks for a lost amount and an optional note and hands them to onConfirm. On each render the
 * quantity is read from the typed text, the mode and the weight unit, and from it follow the
 * message about the limit and whether saving is allowed. Confirming locks the form; an answer of
 * true closes the dialog, while false unlocks it with the input kept for another try.
 */
import { Info } from 'lucide-react';
import { type FormEvent, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { Field } from '../../ui/field';
import { SaveButtons } from '../../ui/save-buttons';
import { Textarea } from '../../ui/textarea';
import { useTouch } from '../../ui/use-device';
import { type AmountMode, readAmount } from '../amounts/amount-entry';
import { AmountPicker } from '../amounts/amount-picker';
import { formatWeight, type WeightUnit } from '../amounts/weights';
import { useWriteId } from '../use-write-id';
import type { ReportedLoss } from './inventory-losses-service';

/**
 * The mode decides how the text is read, while unitLabel is only shown. isTabLine adds a notice
 * and nothing else; where the loss is recorded is up to onConfirm.
 */
type ReportLossDialogProps = {
  itemName: string;
  unitLabel: string;
  /** None when there is no limit. */
  maxQuantity?: number;
  mode: AmountMode;
  isTabLine?: boolean;
  onClose: () => void;
  /** Whether it is recorded. */
  onConfirm: (loss: ReportedLoss) => Promise<boolean>;
};

/** Asks how much of something was lost. Stays until it is recorded. */
export function ReportLossDialog({
  itemName,
  unitLabel,
  maxQuantity: mostNow = Number.POSITIVE_INFINITY,
  mode,
  isTabLine = false,
  onClose,
  onConfirm,
}: ReportLossDialogProps) {
  const translator = useTranslator();
  const isTouch = useTouch();
  // Things counted in units start at 1, the usual smallest loss; in other modes the field starts
  // empty, to be filled in.
  const [text, setText] = useState(mode === 'unit' ? '1' : '');
  const [unit, setUnit] = useState<WeightUnit>('g');
  const [note, setNote] = useState('');
  // After a lost answer, what was reported may be gone from it already.
  const [maxQuantity] = useState(mostNow);
  const [isSaving, setIsSaving] = useState(false);
  const writeIdOf = useWriteId();

  const quantity = readAmount(text, mode, unit);
  // The limit itself is allowed: with a maximum of 5, 5 passes and 6 doesn't. Without a limit the
  // maximum is Infinity, which no finite quantity exceeds, and the text built from it below isn't
  // shown.
  const isTooMuch = quantity > maxQuantity;
  const max = mode === 'weight' ? formatWeight(maxQuantity) : `${maxQuantity} ${unitLabel}`;

  const canConfirm = quantity > 0 && !isTooMuch;

  const confirm = async (event: FormEvent) => {
    event.preventDefault();
    // React passes events on to the forms around a dialog, too.
    event.stopPropagation();
    // The handler checks for itself and doesn't rely on the state of the button. A submit that
    // arrives while an earlier one is still waiting is dropped.
    if (!canConfirm || isSaving) return;
    setIsSaving(true);
    // The id is asked for with the quantity, so it belongs to the amount being reported. The same
    // id sent again counts as one loss.
    const writeId = writeIdOf(quantity);
    // A note of blanks alone is sent as undefined. onConfirm has to resolve to false on a failure
    // and not reject, since only false unlocks the form.
    if (await onConfirm({ writeId, quantity, note: note.trim() || undefined })) onClose();
    else setIsSaving(false);
  };

  // The dialog is open for as long as it is mounted, so closing is left to the caller through
  // onClose. On touch devices it doesn't focus a field by itself, as that would bring up the
  // on-screen keyboard.
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent
        className="max-w-sm"
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
      >
        <DialogHeader>
          <DialogTitle>{translator('Losses.reportLoss')}</DialogTitle>
          <DialogDescription>{itemName}</DialogDescription>
        </DialogHeader>
        <form className="grid gap-4" onSubmit={confirm}>
          {isTabLine && (
            <p className="flex gap-2 rounded-md bg-muted p-3 text-sm">
              <Info className="size-4 shrink-0 translate-y-0.5" />
              {translator('Losses.tabLineWarning')}
            </p>
          )}

          <Field
            id="report-loss-quantity"
            label={`${translator('Global.quantity')} (${unitLabel})`}
          >
            <AmountPicker
              id="report-loss-quantity"
              mode={mode}
              text={text}
              onTextChange={setText}
              unit={unit}
              onUnitChange={setUnit}
              min={1}
              max={maxQuantity}
            />
            {Number.isFinite(maxQuantity) && (
              <p
                className={isTooMuch ? 'text-destructive text-sm' : 'text-muted-foreground text-sm'}
              >
                {translator(isTooMuch ? 'Losses.exceedsMax' : 'Losses.maxAvailable', { max })}
              </p>
            )}
          </Field>

          <Field id="report-loss-note" label={translator('Losses.noteOptional')}>
            <Textarea
              id="report-loss-note"
              rows={2}
              placeholder={translator('Losses.notePlaceholder')}
              value={note}
              onChange={(event) => setNote(event.target.value)}
            />
          </Field>

          <DialogFooter>
            <SaveButtons
              label={translator('Losses.reportLoss')}
              canSave={canConfirm}
              isSaving={isSaving}
              onCancel={onClose}
            />
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  );
}
