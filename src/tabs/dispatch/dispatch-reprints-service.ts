import { getBackendClient } from '../../data/tenant-service';
import type { DispatchPrintTab, DispatchReprintRecord } from './dispatch-print';
import { readReprintRecord } from './dispatch-reprints';

/** The backend keeps an order with the lines it brought, and forgets it when the tab closes. */
export const dispatchReprintsService = {
  /** Oldest first. */
  async getForTab(organizationId: string, tabId: string): Promise<DispatchReprintRecord[]> {
    const { data } = await getBackendClient()
      .from('dispatch_reprints')
      .select('*')
      .eq('organization_id', organizationId)
      .eq('tab_id', tabId)
      .order('created_at')
      .throwOnError();
    return data.map((row) =>
      readReprintRecord({
        id: row.id,
        organizationId: row.organization_id,
        tabId: row.tab_id,
        printData: row.print_data as unknown as DispatchPrintTab,
        createdAt: new Date(row.created_at),
      }),
    );
  },
};
