import { useTranslator } from '../../../i18n/language-context';
import {
  CURRENCIES,
  type CurrencyCode,
  getCurrencyOptions,
  normalizeCurrencyCode,
} from '../../../session/currency';
import { useOrganization } from '../../../session/use-organization';
import { usePermissions } from '../../../session/use-permissions';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../../ui/select';
import { SettingGroup } from '../setting-group';
import { useSaveSetting } from '../use-save-setting';
import { ExchangeRateEditor } from './exchange-rate-editor';

/** The currency of every amount, and what a dollar is worth in it. */
export function CurrencySetting() {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const { currentOrganization } = useOrganization();
  const currencySave = useSaveSetting('currency');
  const rateSave = useSaveSetting('exchange rate');
  const isSaving = currencySave.isPending || rateSave.isPending;
  const currency = normalizeCurrencyCode(currentOrganization?.currency);

  return (
    <SettingGroup title={translator('Settings.currency')}>
      <Select
        value={currency}
        disabled={isSaving || !isAdminOrManager()}
        onValueChange={(chosen: CurrencyCode) =>
          // Both in one write: dollars with a rate would be converted twice.
          currencySave.mutate({ currency: chosen, ...(chosen === 'USD' && { exchangeRate: 0 }) })
        }
      >
        <SelectTrigger className="w-56" aria-label={translator('Settings.currency')}>
          <SelectValue placeholder={translator('Settings.selectCurrency')} />
        </SelectTrigger>
        <SelectContent>
          {getCurrencyOptions().map(({ value, label }) => (
            <SelectItem key={value} value={value}>
              <b className="mr-2">{CURRENCIES[value].symbol}</b>
              {label}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      {currency !== 'USD' && (
        <ExchangeRateEditor
          exchangeRate={currentOrganization?.exchangeRate ?? 0}
          isSaving={isSaving}
          onSave={(exchangeRate) => rateSave.mutate({ exchangeRate })}
        />
      )}
      <p className="text-muted-foreground text-sm">
        {translator(isSaving ? 'Settings.updatingCurrency' : 'Settings.currencyDescription')}
      </p>
    </SettingGroup>
  );
}
