/** A table of the dining room, as it stands on the floor plan. */
export type FloorTable = {
  id: string;
  organizationId: string;
  name: string | null;
  /** Counts over all rooms; stands in for a missing name. */
  number: number;
  positionX: number;
  positionY: number;
  width: number;
  height: number;
  /** The open tabs of its guests, oldest first. */
  tabsIds: string[];
  roomId: string | null;
  createdAt: Date;
  updatedAt: Date;
};

export type Room = {
  id: string;
  organizationId: string;
  name: string;
  isActive: boolean;
  createdAt: Date;
  updatedAt: Date;
};

/** What people call it, on the floor and on paper. */
export const getTableDisplayName = ({ name, number }: Pick<FloorTable, 'name' | 'number'>) =>
  name?.trim() || String(number);

/** For sentences that say "table" themselves: "Table Mesa 6" would stutter. */
export const getTableShortName = (table: Pick<FloorTable, 'name' | 'number'>) =>
  getTableDisplayName(table).replace(/^(mesa|table)\s+/i, '');

export const sortTables = (tables: FloorTable[]) =>
  tables.toSorted((a, b) => a.number - b.number || Number(a.createdAt) - Number(b.createdAt));

export const sortRooms = (rooms: Room[]) => rooms.toSorted((a, b) => a.name.localeCompare(b.name));

/** Where a tab sits. A table may not have heard yet of a tab that has just moved there. */
export const findTableOfTab = (
  tables: FloorTable[],
  tab: { id: string; tableId: string | null },
): FloorTable | undefined =>
  tables.find(({ id }) => id === tab.tableId) ??
  tables.find(({ tabsIds }) => tabsIds.includes(tab.id));
