import {
  type ChargeSettings,
  getIvaSettings,
  getServiceChargeSettings,
} from '../catalog/amounts/charge-settings';

type Line = { unitPrice: number; quantity: number; discount?: number };

/** What the totals read of a tab. */
export type TabCharges = {
  items?: readonly Line[];
  discount?: number;
  tip?: number | null;
  ivaDisabled?: boolean;
  serviceChargeDisabled?: boolean;
};

/** Unrounded: amounts are rounded only when they are shown or stored. */
export type TabTotals = {
  subtotal: number;
  discount: number | undefined;
  discountAmount: number;
  subtotalAfterDiscount: number;
  serviceCharge: number;
  /** Only when the charge applied. */
  serviceChargeRate?: number;
  iva: number;
  ivaRate?: number;
  tip: number;
  total: number;
};

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

export const hasLineDiscount = (line: Pick<Line, 'discount'>) => Number(line.discount) > 0;

export function getLineTotal(line: Line) {
  const gross = line.unitPrice * line.quantity;
  return gross - (gross * (line.discount ?? 0)) / 100;
}

export const getItemsSubtotal = (tab: TabCharges) => sum((tab.items ?? []).map(getLineTotal));

/** Discounts never stack: the tab's reaches only the lines without one of their own. */
export function getTabDiscountAmount(tab: TabCharges) {
  const discount = Number(tab.discount) || 0;
  if (discount <= 0) return 0;
  const eligible = (tab.items ?? []).filter((line) => !hasLineDiscount(line));
  return (sum(eligible.map(getLineTotal)) * discount) / 100;
}

const chargeOn = (amount: number, charge: { enabled: boolean; rate: number }) =>
  charge.enabled ? (amount * charge.rate) / 100 : 0;

export const getServiceChargeAmount = (
  amount: number,
  tab: TabCharges | undefined,
  organization?: ChargeSettings,
) => (tab?.serviceChargeDisabled ? 0 : chargeOn(amount, getServiceChargeSettings(organization)));

export const getIvaAmount = (
  amount: number,
  tab: TabCharges | undefined,
  organization?: ChargeSettings,
) => (tab?.ivaDisabled ? 0 : chargeOn(amount, getIvaSettings(organization)));

/** The one source of what a tab costs: screen, sale, receipt and invoice all come here. */
export function calculateTabTotals(tab: TabCharges, organization?: ChargeSettings): TabTotals {
  const subtotal = getItemsSubtotal(tab);
  const discountAmount = getTabDiscountAmount(tab);
  const subtotalAfterDiscount = subtotal - discountAmount;
  // IVA has the same base as the service charge; it is never taken on the service charge.
  const serviceCharge = getServiceChargeAmount(subtotalAfterDiscount, tab, organization);
  const iva = getIvaAmount(subtotalAfterDiscount, tab, organization);
  const tip = tab.tip ?? 0;

  return {
    subtotal,
    discount: tab.discount,
    discountAmount,
    subtotalAfterDiscount,
    serviceCharge,
    serviceChargeRate: serviceCharge > 0 ? getServiceChargeSettings(organization).rate : undefined,
    iva,
    ivaRate: iva > 0 ? getIvaSettings(organization).rate : undefined,
    tip,
    total: subtotalAfterDiscount + serviceCharge + iva + tip,
  };
}
