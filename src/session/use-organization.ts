import { useMemo } from 'react';
import { currencySymbolOf, DEFAULT_CURRENCY, formatCurrency } from './currency';
import { useOrganizationContext } from './organization-context';
import { hasRole } from './use-permissions';

/** Amounts in the currency of the organization. */
export function useCurrency() {
  const { currentOrganization } = useOrganizationContext();
  const currentCurrency = currentOrganization?.currency ?? DEFAULT_CURRENCY;
  return useMemo(
    () => ({
      currentCurrency,
      currencySymbol: currencySymbolOf(currentCurrency),
      formatAmount: (amount: number) => formatCurrency(amount, currentCurrency),
    }),
    [currentCurrency],
  );
}

export function useOrganization() {
  const organization = useOrganizationContext();
  const { currentCurrency, currencySymbol, formatAmount } = useCurrency();
  return useMemo(
    () => ({
      ...organization,
      hasRole,
      formatAmount,
      getCurrentCurrency: () => currentCurrency,
      getCurrencySymbol: () => currencySymbol,
    }),
    [organization, formatAmount, currentCurrency, currencySymbol],
  );
}
