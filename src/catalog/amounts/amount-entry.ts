import { parseInputNumber, parseMoney } from '../../ui/input-number';
import { parseWeightInputToKg, type WeightUnit } from './weights';

/** Whole units, units with two decimals, or a weight in grams or kilograms. */
export type AmountMode = 'unit' | 'decimal' | 'weight';

const PATTERNS: Record<AmountMode, RegExp> = {
  unit: /^\d*$/,
  decimal: /^\d*([.,]\d{0,2})?$/,
  weight: /^\d*([.,]\d{0,3})?$/,
};

/** Whether a field may take this text, finished or not. */
export const canTypeAmount = (text: string, mode: AmountMode) => PATTERNS[mode].test(text);

/**
 * What a field shows of what was typed. With the third digit behind it, the mark in "1.500" separates
 * thousands; refused, it would leave one and a half.
 */
export const spellAmount = (typed: string, mode: AmountMode) =>
  mode === 'decimal' && !canTypeAmount(typed, mode) ? String(parseMoney(typed) ?? typed) : typed;

/** The amount that a text stands for, weights in kilograms; 0 while there is none. */
export const readAmount = (text: string, mode: AmountMode, unit: WeightUnit) =>
  (mode === 'weight'
    ? parseWeightInputToKg(text, unit)
    : parseInputNumber(text, mode === 'unit')) ?? 0;

/** The text, or all there is when it asks for more. */
export function limitAmount(text: string, mode: AmountMode, unit: WeightUnit, most: number) {
  if (readAmount(text, mode, unit) <= most) return text;
  if (mode === 'unit') return String(Math.floor(most));
  return String(mode === 'weight' && unit === 'g' ? Math.round(most * 1000) : most);
}
