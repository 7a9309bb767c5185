import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { Textarea } from '../../ui/textarea';

type NotesFieldProps = { id: string; value: string; onChange: (notes: string) => void };

export function NotesField({ id, value, onChange }: NotesFieldProps) {
  const translator = useTranslator();
  return (
    <Field id={id} label={translator('Global.notes')}>
      <Textarea
        id={id}
        rows={3}
        placeholder={translator('Products.additionalNotesAboutProduct')}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Field>
  );
}
