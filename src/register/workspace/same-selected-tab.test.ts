/*
 * Compares a tab with a copy changed in one respect, to pin down which changes the detail panel
 * has to show. The helpers build new objects at each call, so equality comes from the fields and
 * not from identity.
 */
import { expect, test } from 'vitest';
import type { Tab, TabItem } from '../../tabs/tab';
import { isSameSelectedTab } from './same-selected-tab';

const part = (ingredientName: string) => ({
  id: ingredientName,
  tabItemId: 'line',
  ingredientId: ingredientName,
  quantity: 1,
  ingredientName,
});
/**
 * Fields left out are undefined on both sides and so compare equal, which is why the cast does no
 * harm here.
 */
const line = (changes: Partial<TabItem> = {}) =>
  ({
    id: 'line',
    quantity: 1,
    configurationComponents: [part('Queso'), part('Pollo')],
    ...changes,
  }) as TabItem;
const tab = (changes: Partial<Tab> = {}) =>
  ({ id: 'tab', customerName: 'Ana', items: [line()], ...changes }) as Tab;

test.each<[string, Partial<Tab>, boolean]>([
  ['a table or a time', { tableId: '4', isCredit: true, updatedAt: new Date() }, true],
  [
    'the order of what a line consists of',
    { items: [line({ configurationComponents: [part('Pollo'), part('Queso')] })] },
    true,
  ],
  ['a name', { customerName: 'Luis' }, false],
  ['a quantity', { items: [line({ quantity: 2 })] }, false],
  ['a new line', { items: [line(), line({ id: 'other' })] }, false],
])('%s: does the panel stay as it is?', (_, changes, isSame) => {
  expect(isSameSelectedTab(tab(), tab(changes))).toBe(isSame);
});
