/*
 * Checks the texts that modifiers and choices turn into: the signature, the kitchen's notes and
 * the name of a line.
 */
import { expect, test } from 'vitest';
import { kitchenNotesWithConfiguration } from './kitchen-notes';
import {
  buildLineNameWithModifiers,
  buildModifierNotes,
  modifierSignature,
} from './line-modifiers';

test('the signature ignores the order, and a deleted modifier still counts', () => {
  // A null id becomes `deleted` before the sort, so it lands between `a` and `x`.
  expect(modifierSignature([{ modifierId: 'x' }, { modifierId: null }, { modifierId: 'a' }])).toBe(
    'a,deleted,x',
  );
  expect(modifierSignature(undefined)).toBe('');
});

test('the kitchen reads modifiers and choices beside the note', () => {
  const modifiers = [{ name: 'Sin cebolla' }, { name: 'Extra queso' }];
  expect(buildModifierNotes(' bien cocido ', modifiers)).toBe(
    '● Sin cebolla\n● Extra queso\nbien cocido',
  );
  expect(buildModifierNotes('  ', [])).toBeUndefined();

  const choices = [
    { ingredientName: 'Queso (g)', quantity: 30 },
    { ingredientName: 'Huevo', quantity: 0.125 },
  ];
  // Quantities are rounded to 2 decimals: 0.125 reads 0.13.
  expect(kitchenNotesWithConfiguration(' poco ', choices)).toBe(
    'poco\nQueso (g) × 30, Huevo × 0.13',
  );
  expect(kitchenNotesWithConfiguration('', [])).toBeUndefined();
});

test('a long line name fits an invoice line', () => {
  // 190 letters, 3 for ` + ` and 11 for the modifier make 204, cut to 200.
  expect(buildLineNameWithModifiers('a'.repeat(190), [{ name: 'Extra queso' }])).toHaveLength(200);
});
