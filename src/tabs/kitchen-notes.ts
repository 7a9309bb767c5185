import { buildModifierNotes } from './line-modifiers';
import type { TabItem } from './tab';

const shortest = new Intl.NumberFormat('en-US', { maximumFractionDigits: 2, useGrouping: false });

/** At most 2 decimals, without trailing zeros. */
export const formatQuantity = (quantity: number) => shortest.format(quantity);

/** "Queso (g)"; what is counted in pieces needs no unit. */
export const ingredientLabelWithUnit = (name: string, unit?: string | null) =>
  unit && unit !== 'unit' ? `${name} (${unit})` : name;

/** The kitchen's notes of a configured line: the note, then what was chosen. */
export function kitchenNotesWithConfiguration(
  notes: string | null | undefined,
  choices: readonly { ingredientName: string; quantity: number }[] = [],
) {
  const chosen = choices
    .map(({ ingredientName, quantity }) => `${ingredientName} × ${formatQuantity(quantity)}`)
    .join(', ');
  return [notes?.trim(), chosen].filter(Boolean).join('\n') || undefined;
}

/** What the kitchen reads under the dish of an ordered line. */
export const kitchenNotesOf = ({
  notes,
  modifiers,
  configurationComponents,
}: Pick<TabItem, 'modifiers' | 'configurationComponents'> & { notes?: string | null }) =>
  kitchenNotesWithConfiguration(buildModifierNotes(notes, modifiers), configurationComponents);
