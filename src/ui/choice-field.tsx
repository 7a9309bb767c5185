import type { ReactNode } from 'react';
import { Field } from './field';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from './select';

/** The list keeps the empty text for "nothing chosen yet". */
const NONE = 'none';

type ChoiceFieldProps = {
  id: string;
  label: ReactNode;
  /** Empty while there is none. */
  value: string;
  onChange: (value: string) => void;
  options: readonly { value: string; label: ReactNode }[];
  placeholder?: string;
  /** Names the first option, which stands for an empty value. */
  noneLabel?: string;
  disabled?: boolean;
  className?: string;
};

/** A form's choice among some options. */
export function ChoiceField({
  id,
  label,
  value,
  onChange,
  options,
  placeholder,
  noneLabel,
  disabled,
  className,
}: ChoiceFieldProps) {
  return (
    <Field id={id} label={label} className={className}>
      <Select
        value={value || (noneLabel ? NONE : '')}
        onValueChange={(chosen) => onChange(chosen === NONE ? '' : chosen)}
        disabled={disabled}
      >
        <SelectTrigger id={id}>
          <SelectValue placeholder={placeholder} />
        </SelectTrigger>
        <SelectContent>
          {noneLabel && <SelectItem value={NONE}>{noneLabel}</SelectItem>}
          {options.map((option) => (
            <SelectItem key={option.value} value={option.value}>
              {option.label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </Field>
  );
}
