import { useMemo } from 'react';
import {
  getIvaSettings,
  getServiceChargeSettings,
  pickChargeSettings,
} from '../../catalog/amounts/charge-settings';
import { useOrganizationContext } from '../../session/organization-context';
import {
  calculateTabTotals,
  getItemsSubtotal,
  getIvaAmount,
  getLineTotal,
  getServiceChargeAmount,
  type TabCharges,
} from '../../tabs/tab-totals';

/** What tabs cost in the current organization. */
export function useTabTotals() {
  const { currentOrganization } = useOrganizationContext();
  return useMemo(() => {
    const charges = pickChargeSettings(currentOrganization);
    return {
      calculateItemTotal: getLineTotal,
      calculateSubtotal: getItemsSubtotal,
      calculateServiceCharge: (amount: number, tab?: TabCharges) =>
        getServiceChargeAmount(amount, tab, charges),
      calculateIva: (amount: number, ivaDisabled = false) =>
        getIvaAmount(amount, { ivaDisabled }, charges),
      calculateTotal: (tab: TabCharges) => calculateTabTotals(tab, charges).total,
      /** Every figure at once. */
      calculateTotals: (tab: TabCharges) => calculateTabTotals(tab, charges),
      getServiceChargeSettings: () => getServiceChargeSettings(charges),
      getIvaSettings: () => getIvaSettings(charges),
    };
  }, [currentOrganization]);
}
