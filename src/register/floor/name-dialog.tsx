import { type ReactNode, useId, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';

type NameDialogProps = {
  title: ReactNode;
  description?: ReactNode;
  label: ReactNode;
  placeholder: string;
  initialName?: string;
  submitLabel: ReactNode;
  /** While the name is on its way. */
  isSaving?: boolean;
  onSubmit: (name: string) => void;
  onClose: () => void;
  children?: ReactNode;
};

/** Names a table or a room. */
export function NameDialog({
  title,
  description,
  label,
  placeholder,
  initialName = '',
  submitLabel,
  isSaving = false,
  onSubmit,
  onClose,
  children,
}: NameDialogProps) {
  const translator = useTranslator();
  const id = useId();
  const [name, setName] = useState(initialName);
  const canSave = name.trim() !== '' && !isSaving;
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={title}
      description={description}
      onSubmit={() => canSave && onSubmit(name.trim())}
      footer={
        <>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={!canSave}>
            {isSaving ? translator('Global.saving') : submitLabel}
          </Button>
        </>
      }
    >
      {children}
      <div className="grid gap-2">
        <Label htmlFor={id}>{label}</Label>
        <Input
          id={id}
          autoFocus
          autoComplete="off"
          maxLength={100}
          placeholder={placeholder}
          value={name}
          onChange={(event) => setName(event.target.value)}
        />
      </div>
    </FormDialog>
  );
}
