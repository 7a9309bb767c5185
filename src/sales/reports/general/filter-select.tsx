import { useId } from 'react';
import { Field } from '../../../ui/field';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../../ui/select';

type FilterSelectProps = {
  label: string;
  /** The choice that filters nothing. */
  all: string;
  options: { id: string; name: string }[];
  value: string;
  onChange: (id: string) => void;
};

/** The list itself can't hold an empty value, and nobody is called a blank. */
const ALL = ' ';

export function FilterSelect({ label, all, options, value, onChange }: FilterSelectProps) {
  const id = useId();
  return (
    <Field id={id} label={label}>
      <Select value={value || ALL} onValueChange={(next) => onChange(next === ALL ? '' : next)}>
        <SelectTrigger id={id}>
          <SelectValue>
            {options.find((option) => option.id === value)?.name ?? (value || all)}
          </SelectValue>
        </SelectTrigger>
        <SelectContent>
          <SelectItem value={ALL}>{all}</SelectItem>
          {options.map((option) => (
            <SelectItem key={option.id} value={option.id}>
              {option.name}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </Field>
  );
}
