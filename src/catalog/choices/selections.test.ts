/*
 * Tests the selections of bundles and of configurable products through their own resolvers, and
 * the signature of choices. bundle builds a promotion from short tuples of mode, required units
 * and default quantities, and choose builds the selection for one group. The refusals are checked
 * by error name and full message, so a change of wording in the rules shows up here.
 */
import { expect, test } from 'vitest';
import type { ProductConfiguration } from './configuration';
import { resolveConfigurationSelections } from './configuration-selections';
import type { Promotion, PromotionGroup, SelectionMode } from './promotion';
import { resolvePromotionSelections } from './promotion-selections';
import { selectionSignature } from './selections';

const bundle = (...groups: [SelectionMode, number, Record<string, number>][]): Promotion => ({
  id: 'bundle',
  organizationId: 'soda',
  promoProductId: 'lunch',
  isActive: true,
  createdAt: new Date(),
  updatedAt: new Date(),
  groups: groups.map(([mode, requiredUnits, options], index): PromotionGroup => {
    // The id comes from the position, so the first group is g1; the selections and the expected
    // messages below rely on that.
    const id = `g${index + 1}`;
    return {
      id,
      productPromotionId: 'bundle',
      mode,
      requiredUnits,
      options: Object.entries(options).map(([componentProductId, defaultQuantity]) => ({
        id: componentProductId,
        groupId: id,
        componentProductId,
        defaultQuantity,
      })),
    };
  }),
});

/**
 * Lines name their item productId, as a promotion's selections do; the configuration test writes
 * its lines out by hand because they use ingredientId.
 */
const choose = (groupId: string, ...lines: [string, number][]) => ({
  groupId,
  lines: lines.map(([productId, quantity]) => ({ productId, quantity })),
});

test('a bundle adds up what its groups give, per product', () => {
  // One rice chosen in the first group and two included in the second must come out as a single
  // entry of 3, in the place where rice was first met.
  const lunch = bundle(['choose', 2, { rice: 0, soup: 0 }], ['fixed', 1, { juice: 1, rice: 2 }]);
  // The second selection names a group that the bundle lacks, and the result must not contain its
  // item.
  const picked = [choose('g1', ['rice', 1], ['soup', 1]), choose('elsewhere', ['x', 1])];
  expect(resolvePromotionSelections(lunch, picked)).toEqual([
    { componentProductId: 'rice', quantity: 3 },
    { componentProductId: 'soup', quantity: 1 },
    { componentProductId: 'juice', quantity: 1 },
  ]);
});

/**
 * Both bundles need 2 units of rice and differ only in mode, so the rows below can show where the
 * two modes part.
 */
const anyTwo = bundle(['choose', 2, { rice: 0 }]);
const sameTwo = bundle(['same_product', 2, { rice: 0 }]);

// Each row breaks one bundle with one set of choices. Two lines of 1 rice make the required 2, but
// sameTwo refuses them for being two lines; two lines of 2 rice fail in anyTwo because their sum
// is 4.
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
  // Matches the name along with the message, since a plain Error with the same text must not pass.
  expect(() => resolvePromotionSelections(promotion, selections)).toThrow(
    expect.objectContaining({ name: 'PromotionValidationError', message }),
  );
});

test('a configured product uses stock per pick', () => {
  // The parameter is the amount of cheese that one pick uses. Both groups offer the same cheese,
  // one to choose and one fixed, so their amounts have to be added together.
  const salad = (quantity: number): ProductConfiguration => ({
    id: 'salad',
    organizationId: 'soda',
    productId: 'salad',
    isActive: true,
    createdAt: new Date(),
    updatedAt: new Date(),
    groups: (['choose', 'fixed'] as const).map((mode) => ({
      id: mode,
      productConfigurationId: 'salad',
      mode,
      requiredUnits: 2,
      options: [{ id: mode, groupId: mode, ingredientId: 'cheese', quantity, defaultQuantity: 1 }],
    })),
  });
  const twoCheeses = [{ groupId: 'choose', lines: [{ ingredientId: 'cheese', quantity: 2 }] }];

  // The chosen group gives 2 picks and the fixed one its default of 1, so 3 picks of 30 make 90.
  expect(resolveConfigurationSelections(salad(30), twoCheeses)).toEqual([
    { ingredientId: 'cheese', quantity: 90, picks: 3 },
  ]);
  // An amount of 0 per pick is refused for the fixed group, even though the choices themselves are
  // complete.
  expect(() => resolveConfigurationSelections(salad(0), twoCheeses)).toThrow(
    'Invalid fixed configuration option quantity',
  );
  // Leaving out the selections altogether counts as having chosen nothing, which a choose group
  // doesn't accept.
  expect(() => resolveConfigurationSelections(salad(30))).toThrow(
    'Missing selections for choose group "choose"',
  );
});

test('equal choices sign alike in any group order', () => {
  const [drink, dish] = [choose('a', ['tea', 1]), choose('b', ['rice', 1])];
  expect(selectionSignature([dish, drink])).toBe(selectionSignature([drink, dish]));
  // Pins the exact text, including the order of the keys, so any change of format fails here even
  // if equal choices still sign alike.
  expect(selectionSignature([drink])).toBe(
    '[{"groupId":"a","lines":[{"productId":"tea","quantity":1}]}]',
  );
  expect(selectionSignature([])).toBe('auto');
});
