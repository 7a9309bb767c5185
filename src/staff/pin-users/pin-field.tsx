import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { toPin } from '../pin-keypad';

type PinFieldProps = {
  id: string;
  label: string;
  error?: string;
  value: string;
  onChange: (pin: string) => void;
};

/** A PIN that is being chosen. Nothing but its four digits can be typed. */
export const PinField = ({ id, label, error, value, onChange }: PinFieldProps) => (
  <Field id={id} label={label} error={error}>
    <Input
      id={id}
      type="password"
      inputMode="numeric"
      autoComplete="off"
      value={value}
      onChange={({ target }) => onChange(toPin(target.value))}
    />
  </Field>
);
