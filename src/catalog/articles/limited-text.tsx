import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { Textarea } from '../../ui/textarea';

type LimitedTextProps = {
  id: string;
  label: string;
  placeholder?: string;
  value: string;
  onChange: (text: string) => void;
  maxLength: number;
  multiline?: boolean;
};

/** Says how long a text is, and takes a longer one too, so that it can be shortened. */
export function LimitedText({
  id,
  label,
  placeholder,
  value,
  onChange,
  maxLength,
  multiline = false,
}: LimitedTextProps) {
  const translator = useTranslator();
  const isTooLong = value.length > maxLength;
  const counter = `${value.length}/${maxLength} ${translator('Global.characters')}`;
  const TextControl = multiline ? Textarea : Input;
  return (
    <Field id={id} label={label} note={counter} error={isTooLong && counter}>
      <TextControl
        id={id}
        placeholder={placeholder}
        autoComplete="off"
        aria-invalid={isTooLong}
        aria-describedby={`${id}-note`}
        className={cn(isTooLong && 'border-destructive')}
        value={value}
        onChange={(event: { target: { value: string } }) => onChange(event.target.value)}
      />
    </Field>
  );
}
