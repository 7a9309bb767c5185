export const CURRENCIES = {
  USD: { code: 'USD', symbol: '$', name: 'Dólares (USD)', position: 'before' },
  CRC: { code: 'CRC', symbol: '₡', name: 'Colones (CRC)', position: 'before' },
} as const;

export type CurrencyCode = keyof typeof CURRENCIES;
export type CurrencyInfo = (typeof CURRENCIES)[CurrencyCode];

export const DEFAULT_CURRENCY: CurrencyCode = 'CRC';

export const normalizeCurrencyCode = (value: string | null | undefined): CurrencyCode =>
  value?.trim().toUpperCase() === 'CRC' ? 'CRC' : 'USD';

export const getCurrencyInfo = (code: string | null | undefined): CurrencyInfo =>
  code === 'USD' ? CURRENCIES.USD : CURRENCIES.CRC;

export const currencySymbolOf = (code: string | null | undefined) => getCurrencyInfo(code).symbol;

const twoDecimals = new Intl.NumberFormat('en-US', {
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** ₡1,234.50. The symbol comes first, also before a minus: ₡-50.00. */
export const formatCurrency = (amount: number, code: string | null | undefined) =>
  currencySymbolOf(code) + twoDecimals.format(amount);

export const getCurrencyOptions = () =>
  Object.values(CURRENCIES).map(({ code, name }) => ({ value: code, label: name }));
