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
  const { data } = useOrganizationQuery(tablesQuery);
  const entries = useOutbox((state) => state.entries);
  const allTables = useMemo(
    () => entries.filter(({ failure }) => !failure).reduce(seatNewTab, data ?? NO_TABLES),
    [entries, data],
  );
  return { allTables, isPending: !data };
}

export function useActiveRooms() {
  const { data: rooms = NO_ROOMS } = useOrganizationQuery(roomsQuery);
  return useMemo(() => rooms.filter(({ isActive }) => isActive), [rooms]);
}

/** The room on show: the first one, until another is chosen. Without rooms there is one floor. */
export function useCurrentRoom() {
  const activeRooms = useActiveRooms();
  const currentRoomId = useTabsUIStore((state) => state.currentRoomId);
  return activeRooms.find(({ id }) => id === currentRoomId) ?? activeRooms[0] ?? null;
}

/** The tables that somebody can reach on the floor plan, in whichever room. */
export function useTablesOnFloor() {
  const { allTables } = useAllTables();
  const activeRooms = useActiveRooms();
  return useMemo(() => {
    const shownIds = activeRooms.length > 0 ? activeRooms.map(({ id }) => id) : [null];
    return allTables.filter(({ roomId }) => shownIds.some((id) => id === roomId));
  }, [allTables, activeRooms]);
}
