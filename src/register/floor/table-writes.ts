/*
 * Saves changes to the floor's tables and brings the cached tables, and the cached tabs where
 * seating changes, in line with the result. Most writes wait for the service and touch the cache
 * only after it succeeds. A move is the exception: it shows the new place at once and puts the old
 * one back on failure. Errors are passed on to the caller.
 */
import { queryClient } from '../../data/query-client';
import { readNow } from '../../data/read-now';
import { changeCachedTabs } from '../../outbox/tab-cache';
import { noteSending } from '../../outbox/tabs-being-sent';
import { isDuplicate } from '../../platform/failures';
import { isBackendReachable } from '../../platform/reachability';
import { inTurn } from '../../platform/turns';
import { generateUuid } from '../../platform/uuid';
import { type FloorTable, sortTables } from '../../tabs/tables/floor-table';
import { tablesQuery, tablesService } from '../../tabs/tables/tables-service';
import {
  findFreeSlot,
  type Point,
  snapPoint,
  TABLE_TILE_HEIGHT,
  TABLE_TILE_WIDTH,
} from './floor-geometry';

/**
 * When no tables are cached yet, the updater returns undefined and the cache stays empty, rather
 * than holding a list of one table that looks complete.
 */
const changeTables = (organizationId: string, change: (tables: FloorTable[]) => FloorTable[]) =>
  queryClient.setQueryData(
    tablesQuery(organizationId).queryKey,
    (tables) => tables && change(tables),
  );

/**
 * Dropping the same id before adding makes this work for new and changed tables alike, without
 * duplicates.
 */
const showTable = (organizationId: string, table: FloorTable) =>
  changeTables(organizationId, (tables) =>
    sortTables([...tables.filter(({ id }) => id !== table.id), table]),
  );

/** Two devices may take the same number; the second one then takes the next. */
const NUMBER_ATTEMPTS = 5;

export async function addTable(organizationId: string, roomId: string | null, name: string) {
  // The id is made once and kept for all attempts, while the number and the free slot are worked
  // out again from a new read.
  const id = generateUuid();
  for (let attempt = 1; ; attempt++) {
    // The number is one above the highest in all rooms, whereas the slot looks at this room only.
    // Numbers 1, 2 and 5 give 6, and an organization without tables starts at 1.
    const tables = await readNow(tablesQuery(organizationId));
    const { x, y } = findFreeSlot(tables.filter((table) => table.roomId === roomId));
    try {
      const table = await tablesService.createTable({
        id,
        organizationId,
        name: name.trim(),
        number: Math.max(0, ...tables.map(({ number }) => number)) + 1,
        positionX: x,
        positionY: y,
        width: TABLE_TILE_WIDTH,
        height: TABLE_TILE_HEIGHT,
        roomId,
      });
      showTable(organizationId, table);
      return;
    } catch (error) {
      // Only a duplicate is worth another try. Other errors leave at once, and the fifth duplicate
      // is thrown too, which ends the otherwise endless loop.
      if (attempt === NUMBER_ATTEMPTS || !isDuplicate(error)) throw error;
    }
  }
}

/** The table stays where it was dropped while that is saved. */
export async function moveTable(organizationId: string, tableId: string, to: Point) {
  const { x, y } = snapPoint(to);
  const { queryKey } = tablesQuery(organizationId);
  const place = (positionX: number, positionY: number) =>
    changeTables(organizationId, (tables) =>
      tables.map((table) => (table.id === tableId ? { ...table, positionX, positionY } : table)),
    );
  // Read before `place` overwrites it, since the rollback below needs the old position.
  const before = queryClient.getQueryData(queryKey)?.find(({ id }) => id === tableId);
  // A read that is under way still has the old place.
  void queryClient.cancelQueries({ queryKey });
  place(x, y);
  try {
    showTable(
      organizationId,
      await tablesService.updateTable(tableId, { positionX: x, positionY: y }),
    );
  } catch (error) {
    // Only the position is put back, so other changes made to the cached table in the meantime
    // survive.
    if (before) place(before.positionX, before.positionY);
    throw error;
  }
}

/** Whoever sat there and is not among them leaves the table. */
export async function assignTabsToTable(organizationId: string, tableId: string, tabIds: string[]) {
  // It would wait behind the unsent orders of these tabs, and be forgotten in a restart.
  if (!isBackendReachable()) throw new Error('Tabs change tables only with a connection');
  const table = await inTurn(tabIds, () => {
    // Noted inside the turn, when the request really starts, and ended in `finally`, so a failed
    // request does not leave the tabs marked as being sent.
    const endSending = noteSending(tabIds);
    return tablesService.assignTabsToTable(tableId, tabIds).finally(endSending);
  });
  // The cache follows the list the service returned, not the one requested. A tab seated here is
  // also taken off every other table's list, so it is not listed twice.
  const seated = new Set(table.tabsIds);
  changeTables(organizationId, (tables) =>
    tables.map((other) =>
      other.id === tableId
        ? table
        : { ...other, tabsIds: other.tabsIds.filter((id) => !seated.has(id)) },
    ),
  );
  changeCachedTabs(organizationId, (tabs) =>
    tabs.map((tab) => {
      // If Ana and Luis sat here and the service returns only Ana, Ana keeps this `tableId` and
      // Luis gets null. Tabs at other tables stay as they are.
      if (seated.has(tab.id)) return { ...tab, tableId };
      return tab.tableId === tableId ? { ...tab, tableId: null } : tab;
    }),
  );
}

export async function renameTable(organizationId: string, tableId: string, name: string) {
  showTable(organizationId, await tablesService.updateTable(tableId, { name }));
}

/** Its guests keep their tabs. */
export async function removeTable(organizationId: string, tableId: string) {
  // The table leaves the cache only once the deletion has succeeded; if it fails, the error skips
  // the next line and the table stays visible.
  await tablesService.deleteTable(tableId);
  changeTables(organizationId, (tables) => tables.filter(({ id }) => id !== tableId));
}
