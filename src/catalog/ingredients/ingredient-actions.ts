/*
 * Builds the menu of one ingredient from its stock, the right to edit and the connection. An entry
 * changes nothing itself: it calls `open` with a task, and the dialog for that task does the work.
 */
import type { Translator } from '../../i18n/translate';
import type { MenuAction } from '../articles/action-menu';
import { isTracked } from '../articles/article';
import type { Ingredient } from './ingredient';

/** What opens a dialog about one ingredient. */
export type IngredientTask = 'edit' | 'add' | 'remove' | 'lose' | 'delete';

type Situation = {
  translator: Translator;
  canEdit: boolean;
  isOffline: boolean;
  open: (task: IngredientTask) => void;
};

/** What somebody may do with an ingredient, in the order of its menu. */
export function ingredientActions(
  ingredient: Ingredient,
  { translator, canEdit, isOffline, open }: Situation,
): MenuAction[] {
  const isCounted = isTracked(ingredient);
  const hasStock = ingredient.stock > 0;
  // An entry whose condition fails becomes `false` and keeps its place until the filter below.
  // Reporting a loss doesn't need `canEdit`, but a counted ingredient must have stock to lose. So
  // without `canEdit`, a counted ingredient with stock 0 gets an empty menu.
  const actions: (MenuAction | false)[] = [
    canEdit && { label: translator('Global.edit'), onSelect: () => open('edit') },
    canEdit &&
      isCounted && { label: translator('Ingredients.addStock'), onSelect: () => open('add') },
    canEdit &&
      isCounted &&
      hasStock && { label: translator('Ingredients.removeStock'), onSelect: () => open('remove') },
    (!isCounted || hasStock) && {
      label: translator('Losses.reportLoss'),
      disabled: isOffline,
      onSelect: () => open('lose'),
    },
    canEdit && {
      label: translator('Global.delete'),
      isDestructive: true,
      onSelect: () => open('delete'),
    },
  ];
  return actions.filter((action) => action !== false);
}
