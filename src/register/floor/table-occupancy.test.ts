/*
 * Checks how tabs are matched to tables and what a tile then says about its table. Both functions
 * are pure, so the cases run on plain objects from two small builders, without a backend or
 * rendering. The case titles state the rules, and the data beside them shows which rule wins.
 */
import { expect, test } from 'vitest';
import type { Tab } from '../../tabs/tab';
import type { FloorTable } from '../../tabs/tables/floor-table';
import { buildTab } from '../../tabs/tabs-service';
import { getTableOccupancy, getTableTileSummary } from './table-occupancy';

const table = (id: string, ...tabsIds: string[]): FloorTable => ({
  id,
  organizationId: 'soda',
  name: id,
  number: 1,
  positionX: 0,
  positionY: 0,
  width: 100,
  height: 70,
  tabsIds,
  roomId: null,
  createdAt: new Date(0),
  updatedAt: new Date(0),
});
/**
 * The id doubles as the customer name, so the expectations can compare names alone. `more` is
 * spread last and overrides what `buildTab` sets.
 */
const tab = (id: string, more: Partial<Tab> = {}): Tab => ({
  ...buildTab({ tabId: id, customerName: id, userId: 'ana', organizationId: 'soda' }),
  ...more,
});

// In each case table A lists Ana and table B lists nobody; the last two columns are the names
// expected at A and at B.
test.each([
  ['a table seats whom it lists', [tab('Ana', { tableId: 'B' })], ['Ana'], []],
  ['and else whoever names it', [tab('Luis', { tableId: 'B' })], [], ['Luis']],
  [
    'who is listed anywhere comes before who only names it',
    [tab('Luis', { tableId: 'A' }), tab('Ana')],
    ['Ana'],
    [],
  ],
  ['a credit tab keeps no table busy', [tab('Ana', { isCredit: true })], [], []],
])('%s', (_, tabs, atA, atB) => {
  const occupancy = getTableOccupancy([table('A', 'Ana'), table('B')], tabs);
  const names = (id: string) => occupancy.get(id)?.map(({ customerName }) => customerName);
  expect([names('A'), names('B')]).toEqual([atA, atB]);
});

// The comparison ignores case and outer spaces, and it applies to a single tab only: with three
// tabs the count is shown, even though one is named like the table.
test.each([
  ['5', ['5'], undefined],
  ['Terrace', ['terrace '], undefined],
  ['5', ['Birthday'], 'Birthday'],
  ['5', ['Ana', 'Luis', '5'], '3 Tabs'],
  ['5', [], undefined],
])('table %s with the tabs %j is labelled %s', (name, tabs, label) => {
  const summary = getTableTileSummary(
    { name, number: 1 },
    tabs.map((id) => tab(id)),
    'Tabs',
  );
  expect(summary.label).toBe(label);
});

test('a tile counts all guests and seats four; a table without a name shows its number', () => {
  const tabs = [tab('Ana', { partySize: 2 }), tab('Luis', { partySize: 3 }), tab('Rosa')];
  expect(getTableTileSummary({ name: ' ', number: 12 }, tabs, 'Tabs')).toMatchObject({
    displayName: '12',
    nameFontSize: 20,
    guests: 5,
    seatedChairs: 4,
    firstTabId: 'Ana',
  });
});
