import type { Tab } from '../../tabs/tab';
import { type FloorTable, getTableDisplayName } from '../../tabs/tables/floor-table';

const CHAIRS = 4;

/** What a tile says of its table. */
export type TableTileSummary = {
  displayName: string;
  nameFontSize: number;
  isOccupied: boolean;
  label?: string;
  guests: number;
  seatedChairs: number;
  /** The newest tab of the table. */
  firstTabId?: string;
};

/** Who sits where. What a table lists counts first; the tab's own word, when it lists nobody. */
export function getTableOccupancy(tables: FloorTable[], tabs: Tab[]): Map<string, Tab[]> {
  const listedIds = new Set(tables.flatMap(({ tabsIds }) => tabsIds));
  const seated = tabs.filter(({ isCredit }) => !isCredit);
  const unlisted = seated.filter(({ id }) => !listedIds.has(id));
  const whoSitsAt = ({ id, tabsIds }: FloorTable) => {
    const listed = seated.filter((tab) => tabsIds.includes(tab.id));
    return listed.length > 0 ? listed : unlisted.filter(({ tableId }) => tableId === id);
  };
  return new Map(tables.map((table) => [table.id, whoSitsAt(table)]));
}

const getTableNameFontSize = ({ length }: string) => (length <= 4 ? 20 : length <= 7 ? 16 : 14);

export function getTableTileSummary(
  table: Pick<FloorTable, 'name' | 'number'>,
  tabs: Tab[],
  tabsWord: string,
): TableTileSummary {
  const displayName = getTableDisplayName(table);
  const guests = tabs.reduce((sum, { partySize = 0 }) => sum + partySize, 0);
  return {
    displayName,
    nameFontSize: getTableNameFontSize(displayName),
    isOccupied: tabs.length > 0,
    label: tabs.length > 1 ? `${tabs.length} ${tabsWord}` : nameOfGuest(tabs[0], displayName),
    guests,
    seatedChairs: Math.min(guests, CHAIRS),
    firstTabId: tabs[0]?.id,
  };
}

/** A tab that is named like its table says nothing new. */
function nameOfGuest(tab: Tab | undefined, tableName: string) {
  const name = tab?.customerName.trim();
  return name?.toLowerCase() === tableName.toLowerCase() ? undefined : name || undefined;
}
