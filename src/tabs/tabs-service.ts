import { writeToRegister } from '../data/register-write';
import { getBackendClient } from '../data/tenant-service';
import { useDispatchReprintsStore } from './dispatch/dispatch-reprints-store';
import type { Tab } from './tab';
import { mapTabRow, mapTabRows, TAB_SELECT, type TabRow } from './tab-rows';

/** Sixty-odd tabs with their lines fit into one answer; external orders have a service of their own. */
const openTabs = (organizationId: string) =>
  getBackendClient()
    .from('tabs')
    .select(TAB_SELECT)
    .eq('organization_id', organizationId)
    .eq('is_open', true)
    .or('source_type.is.null,source_type.neq.external');

export type NewTab = {
  tabId: string;
  customerName: string;
  userId: string;
  organizationId: string;
  tableId?: string | null;
  isQuickSale?: boolean;
  createdAtIso?: string;
  serverName?: string;
  /** Percent. */
  discount?: number;
  isTakeaway?: boolean;
  ivaDisabled?: boolean;
  serviceChargeDisabled?: boolean;
};

/** A field that is left out stays as it is. */
export type TabChanges = Partial<
  Pick<
    Tab,
    | 'discount'
    | 'isCredit'
    | 'customerName'
    | 'ivaDisabled'
    | 'serviceChargeDisabled'
    | 'isTakeaway'
  >
> & { partySize?: number | null; serverName?: string | null; tableId?: string | null };

/** The tab as its opening makes it; also shown while the backend does not know it yet. */
export function buildTab(tab: NewTab): Tab {
  const createdAt = tab.createdAtIso ? new Date(tab.createdAtIso) : new Date();
  return {
    id: tab.tabId,
    customerName: tab.customerName.trim(),
    items: [],
    discount: tab.discount ?? 0,
    isOpen: true,
    isCredit: false,
    isQuickSale: tab.isQuickSale ?? false,
    createdAt,
    updatedAt: createdAt,
    createdBy: tab.userId,
    organizationId: tab.organizationId,
    tableId: tab.tableId ?? null,
    serverName: tab.serverName?.trim() || undefined,
    ivaDisabled: tab.ivaDisabled ?? false,
    serviceChargeDisabled: tab.serviceChargeDisabled ?? false,
    isTakeaway: tab.isTakeaway ?? false,
  };
}

export const tabsService = {
  /** Newest first. */
  async getTabs(organizationId: string): Promise<Tab[]> {
    const { data } = await openTabs(organizationId)
      .order('created_at', { ascending: false })
      .throwOnError();
    return mapTabRows(data as unknown as TabRow[]);
  },

  async getOpenTab(organizationId: string, tabId: string): Promise<Tab | null> {
    const { data } = await openTabs(organizationId).eq('id', tabId).maybeSingle().throwOnError();
    return data && mapTabRow(data as unknown as TabRow);
  },

  /** Repeated, it changes nothing. */
  async createTab(newTab: NewTab, operatorId?: string | null): Promise<Tab> {
    const tab = buildTab(newTab);
    const row = {
      id: tab.id,
      customer_name: tab.customerName,
      created_by: tab.createdBy,
      table_id: tab.tableId,
      is_quick_sale: tab.isQuickSale,
      server_name: tab.serverName,
      discount: tab.discount,
      is_takeaway: tab.isTakeaway,
      iva_disabled: tab.ivaDisabled,
      service_charge_disabled: tab.serviceChargeDisabled,
      created_at: tab.createdAt,
    };
    const values = { p_organization_id: tab.organizationId, p_tab: row };
    const written = await writeToRegister('open_tab', values, { operatorId });
    const { table_id } = written as unknown as { table_id: string | null };
    return { ...tab, tableId: table_id };
  },

  updateTab(tabId: string, changes: TabChanges, operatorId?: string | null) {
    const row = {
      discount: changes.discount,
      is_credit: changes.isCredit,
      customer_name: changes.customerName?.trim(),
      iva_disabled: changes.ivaDisabled,
      service_charge_disabled: changes.serviceChargeDisabled,
      is_takeaway: changes.isTakeaway,
      party_size: changes.partySize,
      server_name: changes.serverName,
      table_id: changes.tableId,
    };
    const values = { p_tab_id: tabId, p_changes: row };
    return writeToRegister('change_tab', values, { operatorId });
  },

  async closeTab(tabId: string) {
    const tab = await writeToRegister('close_tab', { p_tab_id: tabId });
    useDispatchReprintsStore.getState().clearForTab(tabId);
    return tab;
  },

  /** Fails with 23503 when the tab has a sale; its stock then stays as it is. */
  async deleteTab(tabId: string) {
    await writeToRegister('delete_tab', { p_tab_id: tabId });
    useDispatchReprintsStore.getState().clearForTab(tabId);
    return { success: true };
  },
};
