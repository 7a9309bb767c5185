import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ConfirmDialog } from '../../ui/confirm-dialog';

type DeleteArticleDialogProps = {
  title: string;
  description: string;
  onConfirm: (done: () => void) => void;
  onClose: () => void;
};

/** Shown for as long as it is rendered, and until the answer is there. */
export function DeleteArticleDialog({
  title,
  description,
  onConfirm,
  onClose,
}: DeleteArticleDialogProps) {
  const translator = useTranslator();
  const [isDeleting, setDeleting] = useState(false);
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={title}
      description={description}
      confirmLabel={translator('Global.delete')}
      confirmVariant="destructive"
      cancelLabel={translator('Global.cancel')}
      isConfirming={isDeleting}
      onConfirm={() => {
        setDeleting(true);
        onConfirm(onClose);
      }}
    />
  );
}
