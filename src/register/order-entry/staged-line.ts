import { priceWithModifiers } from '../../catalog/amounts/prices';
import { calculateWeightLinePrice, isValidWeightKg } from '../../catalog/amounts/weights';
import type { ModifierChoice } from '../../catalog/choices/modifier';
import { generateUuid } from '../../platform/uuid';
import { modifierSignature } from '../../tabs/line-modifiers';
import type { OrderLine } from '../../tabs/order-line';

type Line = Omit<OrderLine, 'id'>;

/** Net, for one unit or for the whole weight. */
export const stagedUnitPrice = ({ product, weightKg, modifiers }: Line) =>
  isValidWeightKg(weightKg)
    ? calculateWeightLinePrice(product.price, weightKg)
    : priceWithModifiers(product, modifiers);

export const unlessEmpty = <Part>(parts: Part[] | undefined) => (parts?.length ? parts : undefined);

/** Neither weighed nor put together: it may be joined with others, and take priced modifiers. */
export const isPlainLine = (line: Line) => !isValidWeightKg(line.weightKg) && !line.selections;

/** The same wishes, in whatever order they were chosen. The seat does not count. */
export const hasSameWishes = (a: Line, b: Line) =>
  (a.notes?.trim() ?? '') === (b.notes?.trim() ?? '') &&
  modifierSignature(a.modifiers) === modifierSignature(b.modifiers);

const canJoin = (line: Line, other: Line) =>
  line.product.id === other.product.id &&
  isPlainLine(line) &&
  isPlainLine(other) &&
  hasSameWishes(line, other);

export const addUnits = (lines: OrderLine[], lineId: string, units: number) =>
  lines.flatMap((line) => {
    if (line.id !== lineId) return line;
    const quantity = line.quantity + units;
    return quantity > 0 ? { ...line, quantity } : [];
  });

/** One more unit, on the line that already asks for the same or on a new one at the end. */
export function stageLine(lines: OrderLine[], line: Line, asNewLine = false) {
  const equal = asNewLine ? undefined : lines.find((other) => canJoin(other, line));
  if (equal) return { lineId: equal.id, lines: addUnits(lines, equal.id, 1) };
  const id = generateUuid();
  return { lineId: id, lines: [...lines, { id, ...line }] };
}

/**
 * A wish is meant for one guest: of several units only one takes it, and joins those that have the
 * same wishes. Taking all wishes back concerns the whole line.
 */
export function changeWishes(
  lines: OrderLine[],
  lineId: string,
  notes: string,
  modifiers?: ModifierChoice[],
): OrderLine[] {
  const line = lines.find((other) => other.id === lineId);
  if (!line) return lines;
  const changed: OrderLine = {
    ...line,
    notes: notes.trim() || undefined,
    modifiers: unlessEmpty(modifiers ?? line.modifiers),
  };
  if (hasSameWishes(line, changed)) return lines;

  const twin = lines.find((other) => other !== line && canJoin(other, changed));
  const isForAll = line.quantity <= 1 || (!changed.notes && !changed.modifiers);
  const units = isForAll ? line.quantity : 1;
  if (twin) return addUnits(addUnits(lines, twin.id, units), lineId, -units);
  if (isForAll) return lines.map((other) => (other === line ? changed : other));
  const { customerPosition: _, ...apart } = { ...changed, id: generateUuid(), quantity: 1 };
  return lines.flatMap((other) =>
    other === line ? [{ ...line, quantity: line.quantity - 1 }, apart] : other,
  );
}
