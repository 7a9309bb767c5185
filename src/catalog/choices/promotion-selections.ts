/*
 * Works out which products one bundle takes from stock, given the cashier's choices. It renames
 * the products of groups and choices to the itemId that takeOptions works with, lets that apply
 * the rules with the words and the error given here, and adds up the result per product.
 */
import type { Promotion, PromotionSelection } from './promotion';
import { type SelectionWords, takeOptions } from './selections';

export class PromotionValidationError extends Error {
  override name = 'PromotionValidationError';
}

const words: SelectionWords = {
  definition: 'promotion',
  item: 'Product',
  sameItem: 'same-product',
  // The shared rules throw what this returns, so a refused bundle can be told from other errors by
  // its class.
  fail: (message) => new PromotionValidationError(message),
};

/** A product and how much of it goes into one bundle. */
export type PromotionComponent = { componentProductId: string; quantity: number };

/**
 * A product keeps the place where it was first met: rice 1, soup 1, rice 2 gives rice 3, soup 1.
 */
export function mergePromotionComponents(components: Iterable<PromotionComponent>) {
  const merged = new Map<string, PromotionComponent>();
  for (const { componentProductId, quantity } of components) {
    const sum = (merged.get(componentProductId)?.quantity ?? 0) + quantity;
    merged.set(componentProductId, { componentProductId, quantity: sum });
  }
  return [...merged.values()];
}

/** What one bundle consists of; throws while the choices are incomplete or no longer allowed. */
export function resolvePromotionSelections(
  promotion: Pick<Promotion, 'isActive' | 'groups'>,
  selections: readonly PromotionSelection[] = [],
): PromotionComponent[] {
  if (!promotion.isActive) throw new PromotionValidationError('Promotion is not active');

  const groups = promotion.groups.map((group) => ({
    ...group,
    options: group.options.map((option) => ({ ...option, itemId: option.componentProductId })),
  }));
  // Keyed by group; if a group is listed twice, the later selection replaces the earlier one.
  const choices = new Map(
    selections.map(({ groupId, lines }) => [
      groupId,
      lines.map(({ productId, quantity }) => ({ itemId: productId, quantity })),
    ]),
  );
  const taken = [...takeOptions(groups, choices, words)];
  return mergePromotionComponents(
    taken.map(({ option, units }) => ({ componentProductId: option.itemId, quantity: units })),
  );
}
