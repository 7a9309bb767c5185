import type { ReactNode } from 'react';
import { Label } from '../../../ui/label';

type FormFieldProps = { id: string; label: string; isRequired?: boolean; children: ReactNode };

export const FormField = ({ id, label, isRequired, children }: FormFieldProps) => (
  <div className="grid gap-2">
    <Label htmlFor={id}>
      {label}
      {isRequired && ' *'}
    </Label>
    {children}
  </div>
);
