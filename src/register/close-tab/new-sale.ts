/*
 * Builds the sale to be recorded from a tab, its totals and the details of the payment. Each call
 * makes a new id and reads the clock, so two calls for one tab give two different sales.
 */
import { currentTime } from '../../platform/clock';
import { generateUuid } from '../../platform/uuid';
import type { NewSale } from '../../sales/record-sale-service';
import type { Tab } from '../../tabs/tab';
import type { TabTotals } from '../../tabs/tab-totals';

/**
 * What the tab can't tell. A charge of 0 becomes undefined below, while its rate is kept.
 */
type Payment = Pick<
  NewSale,
  'tip' | 'paymentMethodsJson' | 'sinpePhotoUrl' | 'seller' | 'needsDocument'
>;

/** A tab as the sale that it becomes by being paid. */
export const newSaleOf = (
  tab: Tab,
  { totals, ...payment }: Payment & { totals: TabTotals },
): NewSale => ({
  saleId: generateUuid(),
  tabId: tab.id,
  organizationId: tab.organizationId,
  customerName: tab.customerName,
  subtotal: totals.subtotal,
  discount: tab.discount,
  serviceCharge: totals.serviceCharge || undefined,
  serviceChargeRate: totals.serviceChargeRate,
  iva: totals.iva || undefined,
  ivaRate: totals.ivaRate,
  total: totals.total,
  saleDateIso: currentTime().toISOString(),
  paidItems: tab.items,
  ...payment,
});
