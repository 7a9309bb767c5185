import { generateUuid } from '../../platform/uuid';
import type { NewSale } from '../../sales/record-sale-service';
import type { Organization } from '../../session/organization';
import type { Tab } from '../../tabs/tab';
import type { TabTotals } from '../../tabs/tab-totals';
import { saleDateOf } from './sale-date';

type Payment = Pick<NewSale, 'tip' | 'paymentMethodsJson' | 'sinpePhotoUrl' | 'seller'>;

/** A tab as the sale that it becomes by being paid. */
export const newSaleOf = (
  tab: Tab,
  { settings }: Organization,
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
  saleDateIso: saleDateOf(new Date(), settings.lastCashBalanceDate).toISOString(),
  paidItems: tab.items,
  ...payment,
});
