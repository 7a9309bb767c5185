import { Check, Pencil, X } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';
import { useTapShield } from '../../ui/tap-shield';

type EditButtonsProps = {
  isEditing: boolean;
  isSaving?: boolean;
  canEdit: boolean;
  onEdit: () => void;
  onCancel: () => void;
};

/** Beside the one field of a form: a pencil, then what saves or gives up the edit. */
export function EditButtons({
  isEditing,
  isSaving = false,
  canEdit,
  onEdit,
  onCancel,
}: EditButtonsProps) {
  const translator = useTranslator();
  useTapShield(isEditing);
  if (!isEditing) {
    return (
      <Button
        key="edit"
        type="button"
        variant="outline"
        size="icon"
        title={translator('Settings.edit')}
        disabled={!canEdit}
        onClick={onEdit}
      >
        <Pencil />
      </Button>
    );
  }
  return (
    <>
      <Button
        key="save"
        type="submit"
        size="icon"
        title={translator('Settings.save')}
        disabled={isSaving}
      >
        {isSaving ? <Spinner /> : <Check />}
      </Button>
      <Button
        type="button"
        variant="outline"
        size="icon"
        title={translator('Global.cancel')}
        disabled={isSaving}
        onClick={onCancel}
      >
        <X />
      </Button>
    </>
  );
}
