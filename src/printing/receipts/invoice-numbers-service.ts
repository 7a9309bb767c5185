import { getBackendClient } from '../../data/tenant-service';

export const invoiceNumbersService = {
  /** The number that a tab has, or now gets. Fails for a tab that the backend has not heard of yet. */
  async assignToTab(tabId: string): Promise<string> {
    const { data } = await getBackendClient()
      .rpc('assign_invoice_number', { p_tab_id: tabId })
      .throwOnError();
    return data;
  },
};
