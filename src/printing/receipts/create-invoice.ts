/*
 * Gathers all that the pre-bill or the receipt of a tab says into one plain object for printing.
 * Amounts come from the tab's totals under the organization's charge settings, the letterhead from
 * the organization and the table's name from the query cache. Only a receipt asks the backend for
 * a number, and it does not depend on getting one: offline, after an error or when the answer
 * takes too long, the end of the tab's id is used.
 */
import { pickChargeSettings } from '../../catalog/amounts/charge-settings';
import { roundMoney } from '../../catalog/amounts/prices';
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { currentTime } from '../../platform/clock';
import { within } from '../../platform/patience';
import { isQueryOnline } from '../../platform/reachability';
import type { Organization } from '../../session/organization';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import type { CashPaymentDetails } from '../../tabs/payments/payments';
import type { Tab } from '../../tabs/tab';
import { calculateTabTotals } from '../../tabs/tab-totals';
import {
  type FloorTable,
  findTableOfTab,
  getTableDisplayName,
} from '../../tabs/tables/floor-table';
import type { InvoicePrintData } from '../documents/tab-check';
import { invoiceNumbersService } from './invoice-numbers-service';
import { letterheadOf } from './letterhead';

/** A guest is waiting for the paper. */
const NUMBER_PATIENCE_MS = 3_000;

type Payment = {
  paymentMethod?: PaymentMethod;
  cashPaymentDetails?: CashPaymentDetails;
  /** Given as the tab was paid; without it the received money would not add up. */
  tip?: number;
};

/** What the pre-bill or the receipt of a tab says. Only a receipt gets a number. */
export async function createInvoiceFromTab(
  tab: Tab,
  organization: Organization,
  { forPreview, paymentMethod, cashPaymentDetails, tip }: Payment & { forPreview: boolean },
): Promise<InvoicePrintData> {
  // The tip given by the caller replaces whatever the tab holds, even when it is undefined.
  const totals = calculateTabTotals({ ...tab, tip }, pickChargeSettings(organization));
  return {
    id: forPreview ? 'PREVIEW' : await invoiceNumberOf(tab),
    forPreview,
    ...letterheadOf(organization),
    createdAt: currentTime(),
    tableName: tableNameOf(tab),
    customerName: tab.customerName,
    serverName: tab.serverName,
    tabId: tab.id,
    items: tab.items,
    subtotal: totals.subtotal,
    discount: tab.discount,
    serviceCharge: totals.serviceCharge,
    serviceChargeRate: totals.serviceChargeRate,
    ivaCharge: totals.iva,
    ivaRate: totals.ivaRate,
    tip: totals.tip,
    total: totals.total,
    totalInDollars: forPreview ? inDollars(totals.total, organization) : undefined,
    paymentMethod,
    cashPaymentDetails,
  };
}

/** Without a connection the receipt is printed all the same, and the tab stands for its number. */
async function invoiceNumberOf({ id }: Tab) {
  // An id that ends in 00000000ab3f gives 0000ab3f.
  const fallback = id.slice(-8);
  // Asked first, so that a guest does not wait out the patience for a call that cannot succeed.
  if (!isQueryOnline()) return fallback;
  try {
    // The await matters: without it a rejection would leave the function past the catch, and the
    // receipt would fail instead of taking the fallback.
    return await within(NUMBER_PATIENCE_MS, invoiceNumbersService.assignToTab(id));
  } catch (error) {
    console.warn('Could not assign invoice number, using local fallback', error);
    return fallback;
  }
}

/**
 * Undefined when the amount is already in dollars, when there is no positive rate to divide by, or
 * when there is nothing to pay. At a rate of 512.5, a total of 10,000 becomes 19.51.
 */
const inDollars = (total: number, { currency, exchangeRate }: Organization) =>
  currency !== 'USD' && exchangeRate > 0 && total > 0
    ? roundMoney(total / exchangeRate)
    : undefined;

/**
 * Looks only at the layout that is already cached and fetches nothing, so printing never waits for
 * it. With no layout in the cache the search runs on an empty list.
 */
function tableNameOf(tab: Tab) {
  const key = queryKeys.tablesLayout(tab.organizationId);
  const table = findTableOfTab(queryClient.getQueryData<FloorTable[]>(key) ?? [], tab);
  return table && getTableDisplayName(table);
}
