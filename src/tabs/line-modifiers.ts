import type { ModifierChoice, TabItemModifier } from '../catalog/choices/modifier';

const MAX_LINE_NAME_LENGTH = 200;
const DELETED_MODIFIER_ID = 'deleted';

type Named = { name: string };

/** Lines of one product are the same order only when their signatures are equal. */
export const modifierSignature = (
  modifiers: readonly { modifierId: string | null }[] | null | undefined,
) =>
  (modifiers ?? [])
    .map(({ modifierId }) => modifierId || DELETED_MODIFIER_ID)
    .sort()
    .join(',');

/** What the kitchen reads under the dish: each modifier on a line of its own, then the note. */
export function buildModifierNotes(notes?: string | null, modifiers?: readonly Named[] | null) {
  const lines = (modifiers ?? []).map(({ name }) => `● ${name}`);
  const note = notes?.trim();
  return (note ? [...lines, note] : lines).join('\n') || undefined;
}

export const buildLineNameWithModifiers = (
  productName: string,
  modifiers?: readonly Named[] | null,
) =>
  [productName, ...(modifiers ?? []).map(({ name }) => name)]
    .join(' + ')
    .slice(0, MAX_LINE_NAME_LENGTH);

/** The modifiers of a line that is on screen before the backend has it. */
export const toTabItemModifiers = (
  tabItemId: string,
  modifiers?: readonly ModifierChoice[] | null,
): TabItemModifier[] | undefined =>
  modifiers?.length
    ? modifiers.map(({ modifierId, name, price }) => ({
        id: `${tabItemId}:${modifierId}`,
        tabItemId,
        modifierId,
        name,
        price,
      }))
    : undefined;

export function toggleModifier(choices: readonly ModifierChoice[], choice: ModifierChoice) {
  const others = choices.filter(({ modifierId }) => modifierId !== choice.modifierId);
  return others.length < choices.length ? others : [...choices, choice];
}
