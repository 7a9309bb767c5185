import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';

type CostFieldProps = {
  id: string;
  value: string;
  onChange: (cost: string) => void;
  /** As it will be saved. */
  amount: number;
  /** Of a gram, "1.125" is little more than one; otherwise its point separates thousands. */
  isMoney?: boolean;
};

/** What the restaurant pays for one unit, and which amount was read. */
export function CostField({ id, value, onChange, amount, isMoney = true }: CostFieldProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  return (
    <Field
      id={id}
      label={translator('Global.cost')}
      note={amount > 0 && <span className="block text-right">{formatAmount(amount)}</span>}
    >
      <Input
        id={id}
        type="number"
        isMoney={isMoney}
        aria-describedby={`${id}-note`}
        placeholder="0.00"
        className="text-right"
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Field>
  );
}
