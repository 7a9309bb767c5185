import { useId } from 'react';
import { Field } from '../../../ui/field';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../../ui/select';
import { formatHourLabel, getBusinessDayHours } from '../hourly-sales';

type HourSelectProps = { label: string; value: number; onChange: (hour: number) => void };

export function HourSelect({ label, value, onChange }: HourSelectProps) {
  const id = useId();
  return (
    <Field id={id} label={label}>
      <Select value={String(value)} onValueChange={(hour) => onChange(Number(hour))}>
        <SelectTrigger id={id}>
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {getBusinessDayHours().map((hour) => (
            <SelectItem key={hour} value={String(hour)}>
              {formatHourLabel(hour)}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
    </Field>
  );
}
