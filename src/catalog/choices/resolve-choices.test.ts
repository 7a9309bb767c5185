/*
 * Tests how choices are resolved for bundles and for configurable products, the refusals with
 * their exact messages, and the signature that compares choices. Small builders make the
 * definitions: define takes a kind and a list of groups, bundle fixes the kind to promotion, and
 * choose writes the selection for one group. Groups are named g1, g2 and so on by their position,
 * and the selections refer to them by these names.
 */
import { expect, test } from 'vitest';
import type { ChoiceDefinition, ChoiceKind, ChoiceMode } from './choice';
import { resolveChoices, selectionSignature } from './resolve-choices';

type Groups = [ChoiceMode, number, Record<string, number>][];

/** The numbers are what a fixed group includes; a pick of an ingredient uses 30 g. */
const define = (kind: ChoiceKind, groups: Groups): ChoiceDefinition => ({
  id: 'lunch',
  kind,
  organizationId: 'soda',
  productId: 'lunch',
  isActive: true,
  createdAt: new Date(),
  updatedAt: new Date(),
  groups: groups.map(([mode, requiredUnits, options], index) => ({
    id: `g${index + 1}`,
    mode,
    requiredUnits,
    options: Object.entries(options).map(([itemId, defaultQuantity]) => ({
      id: itemId,
      itemId,
      quantity: kind === 'promotion' ? 1 : 30,
      defaultQuantity,
    })),
  })),
});
const bundle = (...groups: Groups) => define('promotion', groups);

const choose = (groupId: string, ...lines: [string, number][]) => ({
  groupId,
  lines: lines.map(([itemId, quantity]) => ({ itemId, quantity })),
});

test('a bundle adds up what its groups give, per product', () => {
  // Rice comes from both groups: 1 chosen in g1 and 2 included in g2 make 3. The fixed group gives
  // 3 units though it requires 1, as its default quantities alone count.
  const lunch = bundle(['choose', 2, { rice: 0, soup: 0 }], ['fixed', 1, { juice: 1, rice: 2 }]);
  // The choice for 'elsewhere' belongs to no group of this bundle and must be ignored, not
  // refused.
  const picked = [choose('g1', ['rice', 1], ['soup', 1]), choose('elsewhere', ['x', 1])];
  expect(resolveChoices(lunch, picked)).toEqual([
    { itemId: 'rice', quantity: 3, picks: 3 },
    { itemId: 'soup', quantity: 1, picks: 1 },
    { itemId: 'juice', quantity: 1, picks: 1 },
  ]);
});

/**
 * Rice has a default quantity of 0 in both bundles, which doesn't matter outside fixed groups: it
 * can still be chosen.
 */
const anyTwo = bundle(['choose', 2, { rice: 0 }]);
const sameTwo = bundle(['same_product', 2, { rice: 0 }]);

// The order of the checks shows in some rows: one tea is both too few and not allowed, and the
// product is reported first. Two lines of one rice add up to the required 2, yet a same-product
// group refuses them because it wants a single line.
test.each([
  [{ ...anyTwo, isActive: false }, [], 'Promotion is not active'],
  [bundle(['fixed', 1, { juice: 0 }]), [], 'Fixed promotion group "g1" has no default quantities'],
  [anyTwo, [], 'Missing selections for choose group "g1"'],
  [anyTwo, [choose('g1', ['rice', 0])], 'Each chosen line must have quantity >= 1'],
  [anyTwo, [choose('g1', ['tea', 1])], 'Product is not allowed in choose group "g1"'],
  [
    anyTwo,
    [choose('g1', ['rice', 2], ['rice', 2])],
    'Choose group "g1" requires exactly 2 unit(s), got 4',
  ],
  [sameTwo, [], 'Missing selection for same-product group "g1"'],
  [
    sameTwo,
    [choose('g1', ['rice', 1], ['rice', 1])],
    'Same-product group "g1" requires exactly one line',
  ],
  [sameTwo, [choose('g1', ['tea', 2])], 'Product is not allowed in same-product group "g1"'],
  [sameTwo, [choose('g1', ['rice', 1])], 'Same-product group "g1" requires quantity 2, got 1'],
])('an invalid choice is refused (%#: %s)', (promotion, selections, message) => {
  expect(() => resolveChoices(promotion, selections)).toThrow(
    expect.objectContaining({ name: 'PromotionValidationError', message }),
  );
});

test('a configured product uses stock per pick', () => {
  const salad = define('configuration', [
    ['choose', 2, { cheese: 0 }],
    ['fixed', 1, { cheese: 1 }],
  ]);
  // Two picked cheeses and one included make 3 picks, at 30 g each 90 g.
  expect(resolveChoices(salad, [choose('g1', ['cheese', 2])])).toEqual([
    { itemId: 'cheese', quantity: 90, picks: 3 },
  ]);
  // The same rule as for a bundle, but with the name and the noun of a configuration.
  expect(() => resolveChoices(salad, [choose('g1', ['ham', 2])])).toThrow(
    expect.objectContaining({
      name: 'ConfigurationValidationError',
      message: 'Ingredient is not allowed in choose group "g1"',
    }),
  );
});

test('equal choices sign alike in any group order', () => {
  const [drink, dish] = [choose('a', ['tea', 1]), choose('b', ['rice', 1])];
  expect(selectionSignature([dish, drink])).toBe(selectionSignature([drink, dish]));
  // The quantity is part of the signature, so one tea and two teas differ.
  expect(selectionSignature([drink])).not.toBe(selectionSignature([choose('a', ['tea', 2])]));
  expect(selectionSignature([])).toBe('auto');
});
