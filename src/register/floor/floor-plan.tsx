/*
 * Draws the tables of the current room. All tables are filtered down to that room, joined with the
 * open tabs into seatings, and handed with the measured view to one of two components, depending
 * on the lock. The options menu and the status layer are drawn on top in the same section.
 */
import { useMemo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { FloorTable } from '../../tabs/tables/floor-table';
import { useTabScreensAtHand } from '../tab-detail/fetched-screens';
import type { Seating } from './floor-props';
import { FloorStatus } from './floor-status';
import { getTableOccupancy, getTableTileSummary } from './table-occupancy';
import { useTableOptions } from './table-options';
import { TablesToMove } from './tables-to-move';
import { TablesToServe } from './tables-to-serve';
import { useIsFloorLocked } from './use-floor-lock';
import { useFloorView } from './use-floor-view';
import { useAllTables, useCurrentRoom } from './use-tables';

/** The tables of the room on show. Locked, a tap serves a table; unlocked, they are moved about. */
export function FloorPlan() {
  const { allTables, isPending } = useAllTables();
  // Null stands for no room, and then the tables whose roomId is null are shown.
  const roomId = useCurrentRoom()?.id ?? null;
  // Keeps the same array between renders, as useSeatings has it among its dependencies and would
  // otherwise work out every summary again.
  const tables = useMemo(
    () => allTables.filter((table) => table.roomId === roomId),
    [allTables, roomId],
  );
  const seatings = useSeatings(tables);
  useTabScreensAtHand(!isPending);
  const isLocked = useIsFloorLocked();
  // The area ref sits on the section, which is rendered even while there is no view yet; the
  // tables wait for one.
  const { view, area } = useFloorView(tables, roomId, isLocked);
  const { options, openMenu, menuTableId } = useTableOptions(seatings);
  // Both take the same props, so the lock swaps the component and nothing else.
  const Tables = isLocked ? TablesToServe : TablesToMove;

  return (
    <section
      ref={area}
      className="relative min-h-0 grow overflow-auto overscroll-contain rounded-lg border bg-muted/60 max-md:min-h-80"
    >
      {view && (
        <Tables seatings={seatings} view={view} menuTableId={menuTableId} onOpenMenu={openMenu} />
      )}
      {options}
      <FloorStatus isLoading={isPending} isEmpty={tables.length === 0} />
    </section>
  );
}

/**
 * Pairs each table with the summary shown on its tile, in the order of the tables.
 */
function useSeatings(tables: FloorTable[]): Seating[] {
  const tabsWord = useTranslator()('Home.tabs');
  const { data: openTabs } = useTabsQuery();
  return useMemo(() => {
    // Until the open tabs have arrived, every table is summed up without any. The empty fallback
    // is made inside the memo, since a new array outside would defeat it.
    const occupancy = getTableOccupancy(tables, openTabs ?? []);
    return tables.map((table) => ({
      table,
      summary: getTableTileSummary(table, occupancy.get(table.id) ?? [], tabsWord),
    }));
  }, [tables, openTabs, tabsWord]);
}
