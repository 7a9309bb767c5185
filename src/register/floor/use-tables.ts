import { useMemo } from 'react';
import { useOutbox } from '../../outbox/outbox';
import { seatNewTab } from '../../outbox/seats';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { FloorTable, Room } from '../../tabs/tables/floor-table';
import { roomsQuery } from '../../tabs/tables/rooms-service';
import { tablesQuery } from '../../tabs/tables/tables-service';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

const NO_TABLES: FloorTable[] = [];
const NO_ROOMS: Room[] = [];

/** The tables of all rooms, with the tabs that this device has opened there without a connection. */
export function useAllTables() {
  const { data = NO_TABLES, isLoading } = useOrganizationQuery(tablesQuery);
  const entries = useOutbox((state) => state.entries);
  const allTables = useMemo(
    () => entries.filter(({ failure }) => !failure).reduce(seatNewTab, data),
    [entries, data],
  );
  return { allTables, isLoading };
}

export function useRooms() {
  const { data: rooms = NO_ROOMS, isLoading } = useOrganizationQuery(roomsQuery);
  const activeRooms = useMemo(() => rooms.filter(({ isActive }) => isActive), [rooms]);
  return { activeRooms, isLoading };
}

/** The room on show: the first one, until another is chosen. Without rooms there is one floor. */
export function useCurrentRoom() {
  const { activeRooms } = useRooms();
  const currentRoomId = useTabsUIStore((state) => state.currentRoomId);
  return activeRooms.find(({ id }) => id === currentRoomId) ?? activeRooms[0] ?? null;
}

/** The tables that somebody can reach on the floor plan, in whichever room. */
export function useTablesOnFloor() {
  const { allTables } = useAllTables();
  const { activeRooms } = useRooms();
  return useMemo(() => {
    const shownIds = activeRooms.length > 0 ? activeRooms.map(({ id }) => id) : [null];
    return allTables.filter(({ roomId }) => shownIds.some((id) => id === roomId));
  }, [allTables, activeRooms]);
}
