import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { FormDialog } from '../../ui/form-dialog';

type OneFieldDialogProps = {
  title: string;
  saveLabel: string;
  canSave: boolean;
  onSave: () => void;
  onClose: () => void;
  children: ReactNode;
};

export function OneFieldDialog({
  title,
  saveLabel,
  canSave,
  onSave,
  onClose,
  children,
}: OneFieldDialogProps) {
  const translator = useTranslator();
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={title}
      onSubmit={() => canSave && onSave()}
      footer={
        <>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={!canSave}>
            {saveLabel}
          </Button>
        </>
      }
    >
      {children}
    </FormDialog>
  );
}
