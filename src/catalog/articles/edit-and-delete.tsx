import { Pencil, Trash2 } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { ConfirmActionButton } from '../../ui/confirm-action-button';

export type EditAndDeleteProps = {
  name: string;
  onEdit: () => void;
  deleteTitle: string;
  deleteDescription: string;
  onDelete: () => void;
};

/** The two buttons in the corner of a card. */
export function EditAndDelete({
  name,
  onEdit,
  deleteTitle,
  deleteDescription,
  onDelete,
}: EditAndDeleteProps) {
  const translator = useTranslator();
  return (
    <>
      <Button
        type="button"
        variant="ghost"
        size="icon"
        className="size-9"
        aria-label={`${translator('Global.edit')}: ${name}`}
        onClick={onEdit}
      >
        <Pencil />
      </Button>
      <ConfirmActionButton
        size="icon"
        triggerClassName="size-9"
        iconButton={<Trash2 />}
        aria-label={`${translator('Global.delete')}: ${name}`}
        title={deleteTitle}
        description={deleteDescription}
        buttonLabel={translator('Global.delete')}
        actionButtonVariant="destructive"
        onConfirmAction={onDelete}
      />
    </>
  );
}
