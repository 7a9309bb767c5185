/*
 * Turns the organization's settings into the rates that price calculations take, along with flags
 * for what to show. `getChargeRates` is a plain function that works without React;
 * `useChargeRates` feeds it the current organization from the context.
 */
import { useMemo } from 'react';
import type { Organization } from '../../session/organization';
import { useOrganizationContext } from '../../session/organization-context';
import { getIvaSettings, getServiceChargeSettings } from './charge-settings';
import { applyPriceMultiplier, hasPriceSurcharges } from './prices';

/** What the organization adds to its net prices, and whether the screens show it. */
export function getChargeRates(organization: Organization | null) {
  const iva = getIvaSettings(organization ?? undefined);
  const service = getServiceChargeSettings(organization ?? undefined);
  const isIvaApplicable = iva.enabled && iva.rate > 0;
  const isServiceApplicable = service.enabled && service.rate > 0;
  // A charge counts only if it is on and its rate is above 0: a stored 13 that is switched off
  // goes in as 0.
  const chargeRates = {
    ivaRate: isIvaApplicable ? iva.rate : 0,
    serviceChargeRate: isServiceApplicable ? service.rate : 0,
  };
  return {
    chargeRates,
    hasCharges: hasPriceSurcharges(chargeRates),
    isIvaApplicable,
    includesService: isServiceApplicable,
    showIvaPrice: isIvaApplicable && (organization?.settings.showIvaLabels ?? true),
    getPriceWithIva: (price: number) => applyPriceMultiplier(price, chargeRates),
  };
}

export function useChargeRates() {
  const { currentOrganization } = useOrganizationContext();
  // Callers get the same object and the same `getPriceWithIva` until the organization object
  // itself is replaced.
  return useMemo(() => getChargeRates(currentOrganization), [currentOrganization]);
}
