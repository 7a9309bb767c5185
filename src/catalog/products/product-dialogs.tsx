/*
 * Turns a task chosen from a product's menu into its dialog and connects that dialog to the write
 * behind it. Tasks with a dialog of their own are named in the switch, and the remaining ones
 * share the stock dialog. The dialogs get `onClose` from the caller, who holds the current task.
 */
import { useTranslator } from '../../i18n/language-context';
import { isTracked } from '../articles/article';
import { DeleteArticleDialog } from '../articles/delete-article-dialog';
import { StockAdjustDialog } from '../articles/stock-adjust-dialog';
import { ChoiceDialog } from '../choices/choice-dialog';
import { ReportLossDialog } from '../losses/report-loss-dialog';
import { useReportCatalogLoss } from '../losses/use-report-catalog-loss';
import { usePromotions } from '../use-catalog';
import { EditProductDialog } from './edit-product-dialog';
import type { Product } from './product';
import type { ProductTask } from './product-actions';
import { ProductInfoDialog } from './product-info-dialog';
import { useAdjustProductStock, useDeleteProduct } from './use-product-writes';

type ProductDialogsProps = { task: ProductTask; product: Product; onClose: () => void };

/** The dialog that a task with one product needs. */
export function ProductDialogs({ task, product, onClose }: ProductDialogsProps) {
  // All hooks run before the switch, whichever task it is: React needs them in the same order on
  // each render, so none may move into a case.
  const translator = useTranslator();
  const adjustStock = useAdjustProductStock();
  const reportLoss = useReportCatalogLoss();
  const deleteProduct = useDeleteProduct();
  const { getActivePromotionForPromoProduct } = usePromotions();

  switch (task) {
    case 'view':
      return <ProductInfoDialog product={product} onClose={onClose} />;
    case 'edit':
      return <EditProductDialog product={product} onClose={onClose} />;
    case 'define': {
      // Without an active promotion for this product there is nothing to edit, and no dialog is
      // rendered.
      const promotion = getActivePromotionForPromoProduct(product.id);
      return (
        promotion && <ChoiceDialog kind="promotion" definition={promotion} onClose={onClose} />
      );
    }
    case 'lose':
      // The stock limits the quantity only if the product is tracked; otherwise no maximum is
      // passed. `reportLoss` resolves to true or false and doesn't reject when the write fails.
      return (
        <ReportLossDialog
          itemName={product.name}
          mode={product.isSoldByWeight ? 'weight' : 'unit'}
          unitLabel={product.isSoldByWeight ? 'kg' : translator('Losses.unitShort')}
          maxQuantity={isTracked(product) ? product.stock : undefined}
          onConfirm={(loss) => reportLoss({ itemType: 'product', itemId: product.id }, loss)}
          onClose={onClose}
        />
      );
    case 'delete':
      // `done` is called when the deletion settles, after a failure as well as a success.
      return (
        <DeleteArticleDialog
          articleId={product.id}
          title={translator('Products.confirmDeleteTitle')}
          description={translator('Products.confirmDeleteDescription', { name: product.name })}
          onConfirm={(done) => deleteProduct.mutate(product.id, { onSettled: done })}
          onClose={onClose}
        />
      );
    default:
      // 'add', 'remove' and 'take' end up here, and the task itself is the mode. The dialog closes
      // only on success, so a failed change stays open with what was entered. A new task without
      // its own case would land here too.
      return (
        <StockAdjustDialog
          mode={task}
          article={product}
          isSaving={adjustStock.isPending}
          onConfirm={(change) =>
            adjustStock.mutate({ productId: product.id, ...change }, { onSuccess: onClose })
          }
          onClose={onClose}
        />
      );
  }
}
