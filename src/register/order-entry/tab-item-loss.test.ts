/*
 * Checks that a loss lowers or removes one line and leaves the other tabs alone. Taking 0.25 from
 * 1 kg at 4000 leaves 0.75 kg at 3000.
 */
import { expect, test } from 'vitest';
import type { TabItem } from '../../tabs/tab';
import { applyTabItemLossToTabs } from './tab-item-loss';

const line = (values: Partial<TabItem>) => ({ id: 'line', quantity: 1, ...values }) as TabItem;

test.each([
  ['one of two units', line({ quantity: 2 }), 1, [{ quantity: 1 }]],
  ['every unit', line({ quantity: 2 }), 2, []],
  [
    'part of a weight, with its price',
    line({ weightKg: 1, unitPrice: 4000 }),
    0.25,
    [{ weightKg: 0.75, unitPrice: 3000 }],
  ],
  ['a whole weight', line({ weightKg: 0.3, unitPrice: 900 }), 0.3, []],
])('a loss takes %s off the tab', (_, item, lost, left) => {
  const other = { items: [line({ id: 'other' })] };
  const [tab, untouched] = applyTabItemLossToTabs([{ items: [item] }, other], 'line', lost);
  expect(tab?.items).toMatchObject(left);
  // It has to be the very same object, not an equal copy.
  expect(untouched).toBe(other);
});
