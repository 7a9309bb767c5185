/** As they are stored. */
export const MODIFIER_TYPES = ['Food', 'Drink', 'Both'] as const;
export type ModifierType = (typeof MODIFIER_TYPES)[number];

/**
 * Compares exactly, so 'food' is no known type; undefined is accepted and refused.
 */
export const isModifierType = (type: string | undefined): type is ModifierType =>
  MODIFIER_TYPES.some((known) => known === type);
