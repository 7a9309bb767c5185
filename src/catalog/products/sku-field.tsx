import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { SKU_MAX_LENGTH } from './sku';
import type { SkuConflict } from './use-sku-conflict';

type SkuFieldProps = {
  id: string;
  value: string;
  onChange: (sku: string) => void;
  conflict: SkuConflict | null;
};

export function SkuField({ id, value, onChange, conflict }: SkuFieldProps) {
  const translator = useTranslator();
  const error =
    conflict &&
    translator(
      conflict.type === 'product' ? 'Products.skuUsedByProduct' : 'Products.skuUsedByIngredient',
      { name: conflict.name },
    );
  return (
    <Field id={id} label={translator('Products.sku')} error={error}>
      <Input
        id={id}
        placeholder={translator('Products.skuPlaceholder')}
        maxLength={SKU_MAX_LENGTH}
        autoComplete="off"
        aria-invalid={conflict !== null}
        aria-describedby={conflict ? `${id}-note` : undefined}
        className={conflict ? 'border-destructive' : undefined}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Field>
  );
}
