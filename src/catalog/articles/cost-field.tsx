import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';

type CostFieldProps = { id: string; value: string; onChange: (cost: string) => void };

/** What the restaurant pays for one unit. */
export function CostField({ id, value, onChange }: CostFieldProps) {
  const translator = useTranslator();
  return (
    <Field id={id} label={translator('Global.cost')}>
      <Input
        id={id}
        type="number"
        isMoney
        placeholder="0.00"
        className="text-right"
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Field>
  );
}
