import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { writeToRegister } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { type FloorTable, sortTables } from './floor-table';

const mapTableRow = (row: Row<'organization_tables'>): FloorTable => ({
  id: row.id,
  organizationId: row.organization_id,
  name: row.name,
  number: row.number,
  positionX: row.position_x,
  positionY: row.position_y,
  width: row.width,
  height: row.height,
  tabsIds: row.tabs_ids,
  roomId: row.room_id,
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
});

type NewTable = Pick<
  FloorTable,
  | 'id'
  | 'organizationId'
  | 'name'
  | 'number'
  | 'positionX'
  | 'positionY'
  | 'width'
  | 'height'
  | 'roomId'
>;

export const tablesService = {
  async getTables(organizationId: string) {
    const { data } = await getBackendClient()
      .from('organization_tables')
      .select()
      .eq('organization_id', organizationId)
      .order('number')
      .throwOnError();
    return sortTables(data.map(mapTableRow));
  },

  async createTable(table: NewTable) {
    const { data } = await getBackendClient()
      .from('organization_tables')
      .insert({
        id: table.id,
        organization_id: table.organizationId,
        name: table.name,
        number: table.number,
        position_x: table.positionX,
        position_y: table.positionY,
        width: table.width,
        height: table.height,
        room_id: table.roomId,
      })
      .select()
      .single()
      .throwOnError();
    return mapTableRow(data);
  },

  /** A field that is left out stays as it is. */
  async updateTable(
    tableId: string,
    changes: Partial<Pick<FloorTable, 'name' | 'positionX' | 'positionY'>>,
  ) {
    const { data } = await getBackendClient()
      .from('organization_tables')
      .update({
        name: changes.name,
        position_x: changes.positionX,
        position_y: changes.positionY,
      })
      .eq('id', tableId)
      .select()
      .single()
      .throwOnError();
    return mapTableRow(data);
  },

  /** Its guests keep their tabs. */
  async deleteTable(tableId: string) {
    await getBackendClient().from('organization_tables').delete().eq('id', tableId).throwOnError();
  },

  /** Exactly these tabs then sit at the table: the others leave it, and these leave theirs. */
  async assignTabsToTable(tableId: string, tabIds: readonly string[]) {
    const [row] = await writeToRegister('assign_tabs_to_table_atomic', {
      p_table_id: tableId,
      p_tab_ids: [...new Set(tabIds)],
    });
    if (!row) throw new Error('Failed to assign tabs to table');
    return mapTableRow(row);
  },
};

/** The tables of all rooms. */
export const tablesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.tablesLayout(organizationId),
    queryFn: () => tablesService.getTables(organizationId),
  });
