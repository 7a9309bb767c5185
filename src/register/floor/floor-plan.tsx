import { useMemo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { FloorTable } from '../../tabs/tables/floor-table';
import { useIsPhoneWidth } from '../../ui/use-device';
import { useTabScreensAtHand } from '../tab-detail/fetched-screens';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import type { Seating } from './floor-props';
import { FloorStatus } from './floor-status';
import { getTableOccupancy, getTableTileSummary } from './table-occupancy';
import { TablesToMove } from './tables-to-move';
import { TablesToServe } from './tables-to-serve';
import { useFloorSize } from './use-floor-size';
import { useAllTables, useCurrentRoom } from './use-tables';

/** The tables of the room on show. Locked, a tap serves a table; unlocked, they are moved about. */
export function FloorPlan() {
  const { allTables, isLoading } = useAllTables();
  const roomId = useCurrentRoom()?.id ?? null;
  const tables = useMemo(
    () => allTables.filter((table) => table.roomId === roomId),
    [allTables, roomId],
  );
  const seatings = useSeatings(tables);
  useTabScreensAtHand(!isLoading);
  // A phone has no lock. Turned upright while it is open, it would never serve a table again.
  const isPhone = useIsPhoneWidth();
  const isLocked = useTabsUIStore((state) => state.isTablesLocked) || isPhone;
  const { size, area } = useFloorSize(tables);
  const Tables = isLocked ? TablesToServe : TablesToMove;

  return (
    <section className="relative flex min-h-0 grow overflow-hidden rounded-lg border bg-card">
      <div ref={area} className="min-w-0 grow overflow-auto overscroll-contain">
        <Tables seatings={seatings} size={size} />
      </div>
      <FloorStatus isLoading={isLoading} isEmpty={tables.length === 0} />
    </section>
  );
}

function useSeatings(tables: FloorTable[]): Seating[] {
  const tabsWord = useTranslator()('Home.tabs');
  const { data: openTabs } = useTabsQuery();
  return useMemo(() => {
    const occupancy = getTableOccupancy(tables, openTabs ?? []);
    return tables.map((table) => ({
      table,
      summary: getTableTileSummary(table, occupancy.get(table.id) ?? [], tabsWord),
    }));
  }, [tables, openTabs, tabsWord]);
}
