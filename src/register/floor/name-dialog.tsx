/*
 * A form dialog with one text field, shared by the dialogs that name tables and rooms. It holds
 * the typed text and hands it over trimmed, but does not close itself on submit: the caller
 * decides when to call onClose.
 */
import { type ReactNode, useId, useState } from 'react';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { SaveButtons } from '../../ui/save-buttons';

type NameDialogProps = {
  title: ReactNode;
  description?: ReactNode;
  label: ReactNode;
  placeholder: string;
  initialName?: string;
  submitLabel: string;
  /** While the name is on its way. */
  isSaving?: boolean;
  /**
   * Gets a trimmed name that is not empty.
   */
  onSubmit: (name: string) => void;
  onClose: () => void;
  /**
   * Shown above the name field.
   */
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
  const id = useId();
  // The initial name is read on mounting alone, so a later change of the prop does not overwrite
  // what was typed.
  const [name, setName] = useState(initialName);
  // Spaces alone do not count as a name. Both the button and onSubmit check this, so a submit that
  // bypasses the button does nothing either.
  const canSave = name.trim() !== '' && !isSaving;
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={title}
      description={description}
      onSubmit={() => canSave && onSubmit(name.trim())}
      footer={
        <SaveButtons label={submitLabel} canSave={canSave} isSaving={isSaving} onCancel={onClose} />
      }
    >
      {children}
      <Field id={id} label={label}>
        <Input
          id={id}
          autoFocus
          autoComplete="off"
          maxLength={100}
          placeholder={placeholder}
          value={name}
          onChange={(event) => setName(event.target.value)}
        />
      </Field>
    </FormDialog>
  );
}
