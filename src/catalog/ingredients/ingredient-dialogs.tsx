/*
 * Turns a task from the ingredient's menu into its dialog and connects that dialog to the matching
 * write. Editing brings its own writes; losses, deletion and stock changes use the hooks called
 * here.
 */
import { useTranslator } from '../../i18n/language-context';
import { DeleteArticleDialog } from '../articles/delete-article-dialog';
import { StockAdjustDialog } from '../articles/stock-adjust-dialog';
import { ReportLossDialog } from '../losses/report-loss-dialog';
import { useReportCatalogLoss } from '../losses/use-report-catalog-loss';
import type { Ingredient } from './ingredient';
import type { IngredientTask } from './ingredient-actions';
import { IngredientDialog } from './ingredient-dialog';
import { useAdjustIngredientStock, useDeleteIngredient } from './use-ingredient-writes';

type IngredientDialogsProps = {
  task: IngredientTask;
  ingredient: Ingredient;
  onClose: () => void;
};

/** The dialog that a task with one ingredient needs. */
export function IngredientDialogs({ task, ingredient, onClose }: IngredientDialogsProps) {
  const translator = useTranslator();
  // All hooks run before the `switch`, whatever the task, because React needs the same hooks in
  // the same order on each render.
  const adjustStock = useAdjustIngredientStock();
  const reportLoss = useReportCatalogLoss();
  const deleteIngredient = useDeleteIngredient();
  const { id, name, unit, stock, avoidTracking } = ingredient;

  switch (task) {
    case 'edit':
      return <IngredientDialog ingredient={ingredient} onClose={onClose} />;
    case 'lose':
      // An untracked ingredient has no count to compare with, so its loss gets no upper limit.
      // Grams and ounces serve as their own label; only "unit" needs a translation.
      return (
        <ReportLossDialog
          itemName={name}
          mode="decimal"
          unitLabel={unit === 'unit' ? translator('Losses.unitShort') : unit}
          maxQuantity={avoidTracking ? undefined : stock}
          onConfirm={(loss) => reportLoss({ itemType: 'ingredient', itemId: id }, loss)}
          onClose={onClose}
        />
      );
    case 'delete':
      // `done` is called when the deletion settles, so the dialog hears of a failure as well as a
      // success.
      return (
        <DeleteArticleDialog
          articleId={id}
          title={translator('Ingredients.confirmDeleteIngredientTitle')}
          description={translator('Ingredients.confirmDeleteIngredientDescription', { name })}
          onConfirm={(done) => deleteIngredient.mutate(id, { onSettled: done })}
          onClose={onClose}
        />
      );
    default:
      // Only "add" and "remove" are left here, and they double as the dialog's mode. A new task
      // needs its own case above. The dialog closes only on success, so a failed change can be
      // tried again.
      return (
        <StockAdjustDialog
          mode={task}
          article={ingredient}
          isSaving={adjustStock.isPending}
          onConfirm={(change) =>
            adjustStock.mutate({ ingredientId: id, ...change }, { onSuccess: onClose })
          }
          onClose={onClose}
        />
      );
  }
}
