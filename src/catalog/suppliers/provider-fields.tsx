import { useTranslator } from '../../i18n/language-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { providersQuery } from '../catalog-queries';

type Supplied = { providerId: string; providerCode: string };

type ProviderFieldsProps = Supplied & {
  id: string;
  onChange: (change: Partial<Supplied>) => void;
};

/** Who an article is bought from, and what they call it. */
export function ProviderFields({ id, providerId, providerCode, onChange }: ProviderFieldsProps) {
  const translator = useTranslator();
  const { data: providers = [] } = useOrganizationQuery(providersQuery);
  return (
    <div className="grid grid-cols-2 items-end gap-4">
      <ChoiceField
        id={`${id}-provider`}
        label={translator('Global.provider')}
        noneLabel={translator('Products.noProvider')}
        options={providers.map((provider) => ({ value: provider.id, label: provider.name }))}
        value={providerId}
        onChange={(chosen) => onChange({ providerId: chosen })}
      />
      <Field id={`${id}-provider-code`} label={translator('Products.providerCode')}>
        <Input
          id={`${id}-provider-code`}
          placeholder={translator('Products.providerCodePlaceholder')}
          maxLength={50}
          autoComplete="off"
          value={providerCode}
          onChange={(event) => onChange({ providerCode: event.target.value })}
        />
      </Field>
    </div>
  );
}
