/*
 * Checks that a stored snapshot is repaired field by field, and that one without a list of lines
 * is refused as a whole.
 */
import { expect, test } from 'vitest';
import { parseItemsSnapshot } from './items-snapshot';

test('a snapshot is read as far as it can be', () => {
  const stored = {
    subtotal: '2450',
    total: 'much',
    items: [{ productName: 'Flan', quantity: 1, lineTotal: 450 }, null],
  };
  const flan = { productName: 'Flan', quantity: 1, unitPrice: 0, discount: 0, lineTotal: 450 };
  expect(parseItemsSnapshot(JSON.stringify(stored))).toEqual({
    subtotal: 2450,
    discountPercent: 0,
    discountAmount: 0,
    serviceCharge: 0,
    iva: 0,
    total: 0,
    items: [flan, { productName: '', quantity: 0, unitPrice: 0, discount: 0, lineTotal: 0 }],
  });
});

// Each value fails differently: nothing at all, broken JSON, an array, an object without lines,
// and lines that are no list.
test.each([null, '{broken', '[]', { total: 5 }, { items: 'none' }])(
  'without lines there is none: %j',
  (value) => expect(parseItemsSnapshot(value)).toBeNull(),
);
