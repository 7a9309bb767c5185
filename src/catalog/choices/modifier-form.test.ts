/*
 * Checks the limits within which a modifier form can be saved, and what an empty price turns into
 * when the form is read.
 */
import { expect, test } from 'vitest';
import {
  canSaveModifier,
  type ModifierForm,
  toModifierForm,
  toModifierInput,
} from './modifier-form';

/**
 * This form can be saved as it stands, even without a price, so in each row below the one changed
 * field decides the result.
 */
const form: ModifierForm = { ...toModifierForm(undefined, []), name: 'Sin hielo', type: 'Drink' };

test.each<[string, Partial<ModifierForm>, boolean]>([
  ['a name of 25 characters', { name: 'a'.repeat(25) }, true],
  ['a name of 26', { name: 'a'.repeat(26) }, false],
  ['notes of 131', { notes: 'a'.repeat(131) }, false],
  ['no type', { type: '' }, false],
  ['a price with four decimals', { price: '0.1234' }, true],
  ['a negative price', { price: '-1' }, false],
])('%s: can be saved %#', (_, change, canSave) => {
  expect(canSaveModifier({ ...form, ...change })).toBe(canSave);
});

test('without a price it costs nothing', () => {
  expect(toModifierInput('m1', form)).toMatchObject({ price: 0, notes: null, categoryId: null });
});
