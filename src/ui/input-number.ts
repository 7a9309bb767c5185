const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** Reads a typed number, its decimals after a comma or a point. Null when it is none. */
export function parseInputNumber(text: string, integer = false): number | null {
  const written = text.trim().replace(',', '.');
  const number = DECIMAL.test(written) ? Number(written) : Number.NaN;
  if (!Number.isFinite(number)) return null;
  return integer ? Math.trunc(number) : number;
}

export type FieldValue = number | string | null | undefined;

const asNumber = (value: FieldValue) =>
  typeof value === 'string' ? (parseInputNumber(value) ?? 0) : (value ?? 0);

/** "5." and 5 are the same number, and so are an empty field and 0. */
export const isSameNumber = (one: FieldValue, other: FieldValue) =>
  asNumber(one) === asNumber(other);

function asBound(bound: FieldValue) {
  const number = typeof bound === 'string' ? parseInputNumber(bound) : bound;
  return Number.isFinite(number) ? Number(number) : undefined;
}

/** The number, or the bound that it went beyond. */
export function clampToBounds(number: number, min: FieldValue, max: FieldValue) {
  const lowest = asBound(min);
  const highest = asBound(max);
  if (lowest !== undefined && number < lowest) return lowest;
  if (highest !== undefined && number > highest) return highest;
  return number;
}
