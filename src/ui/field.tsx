import type { ReactNode } from 'react';
import { cn } from './cn';
import { Label } from './label';

type FieldProps = {
  /** Of the control inside. What stands below it is `${id}-note`. */
  id: string;
  label: ReactNode;
  note?: ReactNode;
  /** Takes the place of the note. */
  error?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** A control of a form under its label. */
export const Field = ({ id, label, note, error, className, children }: FieldProps) => (
  <div className={cn('grid min-w-0 content-start gap-2', className)}>
    {/* Apart on two lines, and on one no higher than others. */}
    <Label htmlFor={id} className="-my-px leading-4">
      {/* The mark of a required field never stands on a line of its own. */}
      {typeof label === 'string' ? label.replace(' *', '\u00a0*') : label}
    </Label>
    {children}
    {(error || note) && (
      <p
        id={`${id}-note`}
        className={cn('text-xs', error ? 'text-destructive' : 'text-muted-foreground')}
      >
        {error || note}
      </p>
    )}
  </div>
);
