/** What a tab held when it was deleted, as the database wrote it down. */
export interface ItemsSnapshot {
  subtotal: number;
  discountPercent: number;
  discountAmount: number;
  serviceCharge: number;
  iva: number;
  total: number;
  items: ItemsSnapshotLine[];
}

export interface ItemsSnapshotLine {
  productName: string;
  quantity: number;
  unitPrice: number;
  /** Percent. */
  discount: number;
  /** After the line's own discount. */
  lineTotal: number;
}

/**
 * Amounts may be stored as text, so '2450' becomes 2450. Missing, null, unreadable and infinite
 * values all become 0, which keeps NaN out of the amounts shown.
 */
export function toFiniteNumber(value: unknown): number {
  const number = Number(value ?? 0);
  return Number.isFinite(number) ? number : 0;
}

type Fields = Record<string, unknown>;

/**
 * Anything that is not an object becomes an empty one, so a null among the lines turns into a
 * blank line instead of throwing.
 */
const fieldsOf = (value: unknown): Fields =>
  typeof value === 'object' && value !== null ? (value as Fields) : {};

/**
 * Text is parsed and any other value passes as it is. Broken JSON gives null, which ends up as a
 * snapshot without lines.
 */
function readJson(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return null;
  }
}

/** Null when the lines are missing, as on the oldest rows. */
export function parseItemsSnapshot(value: unknown): ItemsSnapshot | null {
  const snapshot = fieldsOf(readJson(value));
  // An empty list passes: a tab deleted without lines still has a snapshot.
  if (!Array.isArray(snapshot.items)) return null;
  return {
    subtotal: toFiniteNumber(snapshot.subtotal),
    discountPercent: toFiniteNumber(snapshot.discountPercent),
    discountAmount: toFiniteNumber(snapshot.discountAmount),
    serviceCharge: toFiniteNumber(snapshot.serviceCharge),
    iva: toFiniteNumber(snapshot.iva),
    total: toFiniteNumber(snapshot.total),
    items: snapshot.items.map(fieldsOf).map((line) => ({
      productName: String(line.productName ?? ''),
      quantity: toFiniteNumber(line.quantity),
      unitPrice: toFiniteNumber(line.unitPrice),
      discount: toFiniteNumber(line.discount),
      lineTotal: toFiniteNumber(line.lineTotal),
    })),
  };
}
