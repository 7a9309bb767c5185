import { useId } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Checkbox } from '../../../ui/checkbox';
import { Input } from '../../../ui/input';
import { parseInputNumber } from '../../../ui/input-number';
import { SettingRow } from '../../../ui/setting-row';

type FrequentCustomerProps = {
  isFrequent: boolean;
  onFrequentChange: (isFrequent: boolean) => void;
  discount: number | undefined;
  onDiscountChange: (discount: number | undefined) => void;
};

/** A discount that every new tab of the customer begins with. */
export function FrequentCustomer({
  isFrequent,
  onFrequentChange,
  discount,
  onDiscountChange,
}: FrequentCustomerProps) {
  const translator = useTranslator();
  const id = useId();
  return (
    <div className="grid gap-3 rounded-lg bg-muted/60 p-4 md:col-span-full">
      <SettingRow
        id={id}
        label={translator('Clients.customerFrequentLabel')}
        note={translator('Clients.customerFrequentDescription')}
      >
        <Checkbox
          id={id}
          checked={isFrequent}
          onCheckedChange={(checked) => onFrequentChange(checked === true)}
        />
      </SettingRow>
      {isFrequent && (
        <div className="flex flex-wrap items-center gap-3">
          <label htmlFor={`${id}-discount`} className="min-w-0 flex-1 text-sm">
            {translator('Clients.discountLabel')} *
          </label>
          <Input
            id={`${id}-discount`}
            type="number"
            className="w-24 text-right"
            // A digit typed before a 0 would make a tenfold discount of it.
            hideZero
            placeholder="0"
            value={discount ?? ''}
            onChange={({ target }) => onDiscountChange(parseInputNumber(target.value) ?? undefined)}
          />
        </div>
      )}
    </div>
  );
}
