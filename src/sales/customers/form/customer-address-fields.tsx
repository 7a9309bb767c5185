import { useId } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { Combobox } from '../../../ui/combobox';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import type { Client } from '../client';
import { useCrLocations } from '../locations';

type CustomerAddressFieldsProps = {
  address: Client['address'];
  onChange: (address: Client['address']) => void;
};

export function CustomerAddressFields({ address, onChange }: CustomerAddressFieldsProps) {
  const translator = useTranslator();
  const id = useId();
  const { provinces, cantons, districts, isLoading, isError, refetch } = useCrLocations(
    address.province,
    address.canton,
  );
  const list = {
    searchPlaceholder: translator('Invoices.customerAddressSearchPlaceholder'),
    emptyMessage: translator('Invoices.customerAddressEmpty'),
    loading: isLoading,
    loadingMessage: translator('Global.loading'),
  };
  return (
    <>
      <Field id={`${id}-province`} label={`${translator('Invoices.customerProvinceLabel')} *`}>
        <Combobox
          {...list}
          id={`${id}-province`}
          options={provinces}
          value={address.province}
          placeholder={translator('Invoices.customerProvincePlaceholder')}
          onValueChange={(province) => onChange({ ...address, province, canton: '', district: '' })}
        />
      </Field>
      {isError && (
        <div role="alert" className="flex items-center gap-2 text-destructive text-sm">
          <span className="min-w-0 flex-1">{translator('Errors.serviceUnavailable')}</span>
          <Button type="button" variant="outline" onClick={() => refetch()}>
            {translator('Global.retry')}
          </Button>
        </div>
      )}
      <Field id={`${id}-canton`} label={`${translator('Invoices.customerCantonLabel')} *`}>
        <Combobox
          {...list}
          id={`${id}-canton`}
          options={cantons}
          value={address.canton}
          disabled={!address.province}
          placeholder={translator('Invoices.customerCantonPlaceholder')}
          onValueChange={(canton) => onChange({ ...address, canton, district: '' })}
        />
      </Field>
      <Field id={`${id}-district`} label={`${translator('Invoices.customerDistrictLabel')} *`}>
        <Combobox
          {...list}
          id={`${id}-district`}
          options={districts}
          value={address.district}
          disabled={!address.canton}
          placeholder={translator('Invoices.customerDistrictPlaceholder')}
          onValueChange={(district) => onChange({ ...address, district })}
        />
      </Field>
      <Field id={`${id}-other`} label={translator('Invoices.customerOtherAddressLabel')}>
        <Input
          id={`${id}-other`}
          autoComplete="off"
          value={address.other}
          onChange={({ target }) => onChange({ ...address, other: target.value })}
        />
      </Field>
    </>
  );
}
