import type { ProductModifier } from '../../catalog/choices/modifier';
import type { Product } from '../../catalog/products/product';

export const UNCATEGORIZED_MODIFIER_TAB = 'uncategorized';

export type ModifierTab = { id: string; name?: string };

/** What the kitchen makes takes no wishes for drinks, and the bar none for food. */
export function availableModifiers(modifiers: ProductModifier[], { productCategory }: Product) {
  const { printInKitchen = false, printInBar = false } = productCategory ?? {};
  if (printInKitchen === printInBar) return modifiers;
  const place = printInKitchen ? 'Food' : 'Drink';
  return modifiers.filter(({ type }) => type === place || type === 'Both');
}

/** The categories that hold one of them, by name; those without a category come last. */
export function modifierTabs(
  modifiers: ProductModifier[],
  categories: { id: string; name: string }[],
): ModifierTab[] {
  const used = new Set(modifiers.map(({ categoryId }) => categoryId));
  const tabs: ModifierTab[] = categories
    .filter(({ id }) => used.has(id))
    .sort((a, b) => a.name.localeCompare(b.name));
  return used.has(null) ? [...tabs, { id: UNCATEGORIZED_MODIFIER_TAB }] : tabs;
}

export const isInModifierTab = ({ categoryId }: ProductModifier, tabId: string | undefined) =>
  !tabId || (categoryId ?? UNCATEGORIZED_MODIFIER_TAB) === tabId;

/** The kitchen reads each wish on a line of its own. */
export function appendWish(notes: string, name: string) {
  const before = notes.trimEnd();
  return `${before && `${before}\n`}● ${name}\n`;
}
