/*
 * Checks the builders of move variables on two small tabs: what they refuse, how a weighed line is
 * divided, and how an empty tab is closed.
 */
import { expect, test } from 'vitest';
import type { Tab } from '../tabs/tab';
import {
  buildMoveAllItemsAndCloseTabVariables,
  buildMoveItemsBetweenTabsVariables,
} from './move-variables';

/**
 * Beer is sold by the unit, three at 1500 each. Cheese is one weighed line, and its unitPrice of
 * 20 is for the whole kilogram on it. The cast is needed because only the fields used here are
 * filled in.
 */
const tabs = [
  {
    id: 'a',
    isOpen: true,
    items: [
      { id: 'beer', quantity: 3, unitPrice: 1500 },
      { id: 'cheese', quantity: 1, unitPrice: 20, weightKg: 1 },
    ],
  },
  { id: 'b', isOpen: true, items: [] },
] as unknown as Tab[];
const move = (itemId: string, amount: object, targetTabId = 'b') =>
  buildMoveItemsBetweenTabsVariables(tabs, 'org', {
    sourceTabId: 'a',
    targetTabId,
    itemsToMove: [{ itemId, ...amount }],
  });

// The move from a to a is refused for being the same tab, before either tab is looked up. Rice and
// the tab c exist nowhere in the data.
test.each([
  ['beer', { quantityToMove: 1.5 }, 'b', 'Invalid quantityToMove for item beer'],
  ['beer', { quantityToMove: 4 }, 'b', 'Quantity to move exceeds available quantity for item beer'],
  ['cheese', { weightKgToMove: 0 }, 'b', 'Invalid weightKgToMove for item cheese'],
  [
    'cheese',
    { weightKgToMove: 1.1 },
    'b',
    'Weight to move exceeds available weight for item cheese',
  ],
  ['rice', { quantityToMove: 1 }, 'b', 'Item with id rice not found on source tab'],
  ['beer', { quantityToMove: 1 }, 'a', 'Source and target tab must be different'],
  ['beer', { quantityToMove: 1 }, 'c', 'Target tab not found or not open'],
])('moving %s by %o to %s is refused', (itemId, amount, target, message) => {
  expect(() => move(itemId, amount, target)).toThrow(
    expect.objectContaining({ name: 'MOVE_VALIDATION_ERROR', message }),
  );
});

test('a weighed line is cut with its price, but not for half a gram', () => {
  // 0.4 of 1 kg takes 20 × 0.4 = 8 along and leaves 12, so both parts add up to the old price.
  expect(move('cheese', { weightKgToMove: 0.4 }).items).toMatchObject([
    {
      isFullMove: false,
      weightKg: 0.4,
      unitPrice: 8,
      remainingWeightKg: 0.6,
      remainingUnitPrice: 12,
    },
  ]);
  // Only 0.0005 kg would stay behind, so the whole line goes, with its full weight and price.
  expect(move('cheese', { weightKgToMove: 0.9995 }).items).toMatchObject([
    { isFullMove: true, weightKg: 1, unitPrice: 20 },
  ]);
});

test('an empty tab needs no other one to be closed', () => {
  expect(buildMoveAllItemsAndCloseTabVariables(tabs, 'org', 'b')).toMatchObject({
    targetTabId: null,
    items: [],
  });
  expect(() => buildMoveAllItemsAndCloseTabVariables(tabs, 'org', 'a')).toThrow(
    'Target tab is required to move items',
  );
});
