import { useId } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../../ui/select';
import { IDENTIFICATION_TYPES } from '../../invoicing/tax-codes';
import type { ClientFormValues } from '../client';

type CustomerIdentityFieldsProps = {
  values: ClientFormValues;
  onChange: (changes: Partial<ClientFormValues>) => void;
  hasPhone: boolean;
};

export function CustomerIdentityFields({
  values,
  onChange,
  hasPhone,
}: CustomerIdentityFieldsProps) {
  const translator = useTranslator();
  const id = useId();
  return (
    <>
      <Field
        id={`${id}-identification`}
        label={`${translator('Invoices.customerIdentificationLabel')} *`}
      >
        <Input
          id={`${id}-identification`}
          maxLength={255}
          inputMode="numeric"
          autoComplete="off"
          value={values.identification}
          onChange={({ target }) => onChange({ identification: target.value.replace(/\D/g, '') })}
        />
      </Field>
      <Field id={`${id}-email`} label={`${translator('Invoices.customerEmailLabel')} *`}>
        <Input
          id={`${id}-email`}
          maxLength={255}
          type="email"
          autoComplete="off"
          value={values.email}
          onChange={({ target }) => onChange({ email: target.value })}
        />
      </Field>
      <Field id={`${id}-name`} label={`${translator('Invoices.customerNameLabel')} *`}>
        <Input
          id={`${id}-name`}
          maxLength={255}
          autoComplete="off"
          value={values.name}
          onChange={({ target }) => onChange({ name: target.value })}
        />
      </Field>
      <Field id={`${id}-type`} label={`${translator('Invoices.customerTypeLabel')} *`}>
        <Select value={values.tipo} onValueChange={(tipo) => onChange({ tipo })}>
          <SelectTrigger id={`${id}-type`}>
            <SelectValue placeholder={translator('Invoices.customerIdTypePlaceholder')} />
          </SelectTrigger>
          <SelectContent>
            {IDENTIFICATION_TYPES.map((type) => (
              <SelectItem key={type.id} value={type.id}>
                {type.label}
              </SelectItem>
            ))}
          </SelectContent>
        </Select>
      </Field>
      <Field id={`${id}-activity`} label={translator('Invoices.customerActivityCodeLabel')}>
        <Input
          id={`${id}-activity`}
          autoComplete="off"
          value={values.activityCode}
          onChange={({ target }) => onChange({ activityCode: target.value })}
        />
      </Field>
      {hasPhone && (
        <Field id={`${id}-phone`} label={translator('Invoices.customerPhoneLabel')}>
          <Input
            id={`${id}-phone`}
            type="tel"
            autoComplete="off"
            value={values.phone.number}
            onChange={({ target }) =>
              onChange({ phone: { ...values.phone, number: target.value } })
            }
          />
        </Field>
      )}
    </>
  );
}
