import { parseInputNumber, parseMoney } from '../../ui/input-number';
import { roundPrice } from './prices';

/** Weights closer than half a gram are the same weight. */
export const WEIGHT_TOLERANCE_KG = 0.0005;

export type WeightUnit = 'g' | 'kg';

export const isValidWeightKg = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value) && value > 0;

export const isWeighedItem = <Line extends { weightKg?: number | null }>(
  line: Line,
): line is Line & { weightKg: number } => isValidWeightKg(line.weightKg);

export const itemQuantityOrWeight = (line: { quantity: number; weightKg?: number | null }) =>
  isWeighedItem(line) ? line.weightKg : line.quantity;

const toGrams = (kg: number) => Math.round(kg * 1000);
export const roundKg = (kg: number) => toGrams(kg) / 1000;

/** Nobody weighs thousandths of a gram: "1.500 g" are fifteen hundred, like colones. */
const readNumber = (value: number | string, unit: WeightUnit) =>
  typeof value === 'number' ? value : (unit === 'g' ? parseMoney : parseInputNumber)(value);

export function parseWeightToKg(value: number | string, unit: WeightUnit) {
  const weight = readNumber(value, unit);
  if (!isValidWeightKg(weight)) return undefined;
  return roundKg(unit === 'g' ? weight / 1000 : weight);
}

/** Like `parseWeightToKg`, but an entered zero is a weight of 0. */
export const parseWeightInputToKg = (value: number | string, unit: WeightUnit) =>
  readNumber(value, unit) === 0 ? 0 : parseWeightToKg(value, unit);

/** The catalog's price when there is one, otherwise what the line was charged per kilogram. */
export function getPricePerKg(unitPrice: number, weightKg: number, catalogPrice?: number) {
  if (catalogPrice && catalogPrice > 0) return catalogPrice;
  return isValidWeightKg(weightKg) && Number.isFinite(unitPrice) ? unitPrice / weightKg : 0;
}

export const calculateWeightLinePrice = (pricePerKg: number, kg: number) =>
  isValidWeightKg(kg) ? roundPrice(pricePerKg * kg) : 0;

/** The text and unit that a weight field shows. */
export function weightToInputParts(kg: number): { value: string; unit: WeightUnit } {
  if (!isValidWeightKg(kg)) return { value: '', unit: 'g' };
  return kg < 1
    ? { value: String(toGrams(kg)), unit: 'g' }
    : { value: String(roundKg(kg)), unit: 'kg' };
}

/** "250 g", "1.5 kg" */
export function formatWeight(kg: number) {
  const { value, unit } = weightToInputParts(kg);
  return `${value || 0} ${unit}`;
}

/** "1 kg 250 g" */
export function formatWeightKgG(kg: number) {
  const grams = isValidWeightKg(kg) ? toGrams(kg) : 0;
  if (grams < 1000) return `${grams} g`;
  const rest = grams % 1000;
  return `${Math.floor(grams / 1000)} kg${rest ? ` ${rest} g` : ''}`;
}

export const formatQuantityOrWeight = (value: number, weighed: boolean) =>
  weighed ? formatWeight(value) : String(value);
