import { queryClient } from '../data/query-client';
import type { FloorTable } from '../tabs/tables/floor-table';
import { tablesQuery } from '../tabs/tables/tables-service';
import type { OfflineWrite } from './writes';

/** The tables once this write is done: a tab that is opened at one sits there. */
export function seatNewTab(tables: FloorTable[], { kind, variables }: OfflineWrite): FloorTable[] {
  if (kind !== 'createTab' || !variables.tableId) return tables;
  const { tabId, tableId } = variables;
  return tables.map((table) =>
    table.id === tableId && !table.tabsIds.includes(tabId)
      ? { ...table, tabsIds: [...table.tabsIds, tabId] }
      : table,
  );
}

/** The backend has opened the tab; its table is read again a moment later. */
export const confirmSeat = (write: OfflineWrite) =>
  queryClient.setQueryData(
    tablesQuery(write.variables.organizationId).queryKey,
    (tables) => tables && seatNewTab(tables, write),
  );
