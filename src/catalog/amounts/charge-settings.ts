/** The part of an organization that shapes the totals. */
export type ChargeSettings = {
  settings?: {
    serviceCharge?: { enabled?: boolean };
    iva?: { enabled?: boolean };
  } | null;
  serviceChargeRate?: number | null;
  ivaRate?: number | null;
};

/**
 * A missing organization, flag or rate reads as off and 0. A stored rate is returned even while
 * the charge is off, so callers have to check both.
 */
export const getServiceChargeSettings = (organization?: ChargeSettings) => ({
  enabled: organization?.settings?.serviceCharge?.enabled ?? false,
  rate: organization?.serviceChargeRate ?? 0,
});

export const getIvaSettings = (organization?: ChargeSettings) => ({
  enabled: organization?.settings?.iva?.enabled ?? false,
  rate: organization?.ivaRate ?? 0,
});

/**
 * Cuts a larger object down to the three fields that the getters above read; null and undefined
 * both become undefined.
 */
export function pickChargeSettings(
  organization: ChargeSettings | null | undefined,
): ChargeSettings | undefined {
  if (!organization) return undefined;
  const { settings, serviceChargeRate, ivaRate } = organization;
  return { settings, serviceChargeRate, ivaRate };
}
