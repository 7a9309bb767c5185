import { recordSaleService } from '../sales/record-sale-service';
import { tabItemsService } from '../tabs/tab-items-service';
import { tabSplitService } from '../tabs/tab-split-service';
import { tabsService } from '../tabs/tabs-service';
import { mailAdmins } from './mail-admins';
import { scheduleOpenTabRefresh } from './open-tab-refresh';
import type {
  CreateElectronicTicketVariables,
  OfflineKind,
  OfflineVariables,
  RecordSaleAndCloseTabVariables,
  UpdateTabVariables,
} from './writes';

/** A module of its own: the first screen issues no tickets. Undefined where an update has removed it. */
export const fetchTicketIssuing = () =>
  import('./electronic-ticket').catch((error) => console.warn('No tickets can be issued:', error));

/**
 * What reaches the backend. Each can be repeated, and then changes nothing. Discounts are logged with
 * whoever gave them, and not with whoever operates when the connection is back.
 */
export const senders = {
  createTab: tabsService.createTab,
  updateTab: ({ tabId, changes }: UpdateTabVariables, operatorId?: string | null) =>
    tabsService.updateTab(tabId, changes, operatorId),
  addItemsToTab: tabItemsService.addProductsToTabBulk,
  changeLineQuantity: tabItemsService.changeOrderedQuantity,
  moveItemsBetweenTabs: tabSplitService.moveItemsBetweenTabsFromSnapshots,
  moveAllItemsAndCloseTab: tabSplitService.moveAllItemsAndCloseTab,
  recordSaleAndCloseTab: async (sale: RecordSaleAndCloseTabVariables) => {
    const stored = await recordSaleService.recordSaleAndCloseTab(sale);
    if (stored.unpaid_tab_id) scheduleOpenTabRefresh(sale.organizationId, stored.unpaid_tab_id);
    return stored;
  },
  createElectronicTicket: async (ticket: CreateElectronicTicketVariables) => {
    const module = await fetchTicketIssuing();
    // Like without a connection: the ticket waits, until the updated page takes it up.
    if (!module) throw new TypeError('Failed to fetch');
    return module.issueElectronicTicket(ticket);
  },
  mailAdmins,
} satisfies {
  [Kind in OfflineKind]: (
    variables: OfflineVariables[Kind],
    operatorId?: string | null,
  ) => Promise<unknown>;
};

export type OfflineResult<Kind extends OfflineKind> = Awaited<ReturnType<(typeof senders)[Kind]>>;
