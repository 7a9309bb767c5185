/*
 * Renders a cancel and a submit button side by side, without a wrapper. Saving has no callback
 * here: the submit button relies on the form around it, whose onSubmit does the work.
 */
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';

type SaveButtonsProps = {
  label: string;
  canSave: boolean;
  /**
   * Blocks a second submit and swaps the label, while cancel stays pressable.
   */
  isSaving: boolean;
  onCancel: () => void;
};

/** The foot of a small form. */
export function SaveButtons({ label, canSave, isSaving, onCancel }: SaveButtonsProps) {
  const translator = useTranslator();
  return (
    <>
      <Button type="button" variant="outline" onClick={onCancel}>
        {translator('Global.cancel')}
      </Button>
      <Button type="submit" disabled={!canSave || isSaving}>
        {isSaving ? translator('Global.saving') : label}
      </Button>
    </>
  );
}
