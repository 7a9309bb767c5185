const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** Reads a typed number, its decimals after a comma or a point. Null when it is none. */
export function parseInputNumber(text: string, integer = false): number | null {
  const written = text.trim().replace(',', '.');
  const number = DECIMAL.test(written) ? Number(written) : Number.NaN;
  if (!Number.isFinite(number)) return null;
  return integer ? Math.trunc(number) : number;
}

const GROUPED = /^\s*[+-]?[1-9]\d{0,2}([.,]\d{3})+(?!\d)/;

/**
 * Reads money that somebody counted or handed over. Nobody holds out a thousandth of anything: in
 * "30.000" and "30,000" the mark separates thousands.
 */
export const parseMoney = (text: string): number | null =>
  parseInputNumber(text.replace(GROUPED, (thousands) => thousands.replace(/[.,]/g, '')));

export type FieldValue = number | string | null | undefined;

/** "5." and 5 are the same number, and so are an empty field and 0. */
export function isSameNumber(one: FieldValue, other: FieldValue, read = parseInputNumber) {
  const asNumber = (value: FieldValue) =>
    typeof value === 'string' ? (read(value) ?? 0) : (value ?? 0);
  return asNumber(one) === asNumber(other);
}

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
