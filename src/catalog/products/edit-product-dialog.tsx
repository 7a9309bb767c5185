/*
 * Opens one product for editing. What the form starts from is put together here: the recipe of a
 * composite product, read for the organization, and whether any promotion or configuration is
 * defined for the product. Until the recipe is there, a frame with the same way out takes the
 * place of the form and shows either the wait or the failure with a retry.
 */
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Button } from '../../ui/button';
import { FormDialog } from '../../ui/form-dialog';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { recipeDraftQuery } from '../ingredients/recipe-draft-query';
import { useConfigurations, usePromotions } from '../use-catalog';
import type { Product } from './product';
import { toProductForm } from './product-form-data';
import { ProductFormDialog } from './product-form-dialog';

type EditProductDialogProps = { product: Product; onClose: () => void };

/** A dish opens with its whole recipe or not at all: saved without, it would lose it. */
export function EditProductDialog({ product, onClose }: EditProductDialogProps) {
  const translator = useTranslator();
  const { promotions } = usePromotions();
  const { configurations } = useConfigurations();
  // A plain product has no recipe to fetch, so the query stays off for it.
  const {
    data: recipe,
    isError,
    refetch,
  } = useOrganizationQuery(() => recipeDraftQuery(product), {
    enabled: product.isComposite === true,
  });

  // An empty list is truthy: a plain product passes the check below at once, and only a recipe
  // that is still undefined, pending or failed, falls through to the frame.
  const lines = product.isComposite ? recipe : [];
  if (lines) {
    const isPromoBundle = [...promotions, ...configurations].some(
      ({ productId }) => productId === product.id,
    );
    return (
      <ProductFormDialog
        product={product}
        opened={toProductForm(product, lines, isPromoBundle)}
        isPromoBundle={isPromoBundle}
        onClose={onClose}
      />
    );
  }
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={translator('Products.editProductComposite')}
      footer={
        <Button type="button" variant="outline" onClick={onClose}>
          {translator('Global.cancel')}
        </Button>
      }
    >
      <div className="flex min-h-60 md:col-span-2">
        {isError ? <ReadFailure onRetry={refetch} /> : <PageLoading />}
      </div>
    </FormDialog>
  );
}
