/*
 * Adds or edits one product in a dialog and sends the result off to be saved. The form being typed
 * lives in state here: the fields report partial changes, these are merged in, and the SKU check,
 * the texts and the save button are worked out again from the merged form. A second, untouched
 * copy of the starting form is kept, so that submitting can tell what was changed. A successful
 * save reports the id and then closes the dialog; a failed one leaves the form as typed.
 */
import { type ReactNode, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Button } from '../../ui/button';
import { FormDialog } from '../../ui/form-dialog';
import { Spinner } from '../../ui/spinner';
import { productCategoriesQuery } from '../catalog-queries';
import { hasQuantity, toRecipe } from '../ingredients/recipe-draft';
import type { Product } from './product';
import { ProductForm } from './product-form';
import { canSaveProduct, type ProductFormData, toProductInput } from './product-form-data';
import { useSaveProduct } from './use-product-writes';
import { useSkuConflict } from './use-sku-conflict';

type ProductFormDialogProps = {
  /** None for a new one. */
  product?: Product;
  /** What the form begins with. */
  opened: ProductFormData;
  isPromoBundle?: boolean;
  /** It comes with a delivery, which brings its stock. */
  isReceived?: boolean;
  /** Above the fields. */
  head?: ReactNode;
  onSaved?: (id: string) => void;
  onClose: () => void;
};

/** Stays until the product is saved: what was typed is never lost to a bad connection. */
export function ProductFormDialog({
  product,
  opened,
  isPromoBundle = false,
  isReceived,
  head,
  onSaved,
  onClose,
}: ProductFormDialogProps) {
  const translator = useTranslator();
  // Chosen once, before anything is saved, so a new product keeps the same id through every
  // submit. A second try after a failed save then names the same product instead of making
  // another.
  const [id] = useState(() => product?.id ?? generateUuid());
  // Read again while the form is open, the product may be another; what counts is what was shown.
  const [openedProduct] = useState(product);
  // Held from the first render because the page builds a fresh form object each time it renders.
  // Following the prop would make an untouched recipe look changed, as `submit` compares recipes
  // by reference.
  const [start] = useState(opened);
  const [form, setForm] = useState(start);
  const skuConflict = useSkuConflict(form.sku, id);
  const { data: categories } = useOrganizationQuery(productCategoriesQuery);
  const { mutate: save, isPending } = useSaveProduct();
  const texts = useDialogTexts(product !== undefined, form.isComposite);
  // `every` is true for an empty list, so the quantity test alone doesn't hold back a product
  // without recipe lines.
  const canSave =
    !isPending &&
    !skuConflict &&
    form.recipe.every(hasQuantity) &&
    canSaveProduct(form, isPromoBundle);

  const submit = () => {
    if (!canSave) return;
    // Undefined while the categories are still loading or when the id isn't among them; the save
    // then falls back on the known product's category name, and last on an empty one.
    const category = categories?.find((known) => known.id === form.categoryId)?.name;
    const input = toProductInput(form, start, isPromoBundle);
    save(
      {
        opened: openedProduct,
        product: { ...input, id, category: category ?? product?.category ?? '' },
        recipe: form.recipe === start.recipe ? undefined : toRecipe(form.recipe),
      },
      {
        onSuccess: () => {
          onSaved?.(id);
          onClose();
        },
      },
    );
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={texts.title}
      description={`${texts.description}. ${translator('Products.requiredFields')}`}
      onSubmit={submit}
      footer={
        <Button type="submit" disabled={!canSave}>
          {isPending && <Spinner />}
          {texts.save}
        </Button>
      }
    >
      {head}
      <ProductForm
        form={form}
        onChange={(change) => setForm((known) => ({ ...known, ...change }))}
        skuConflict={skuConflict}
        isPromoBundle={isPromoBundle}
        isReceived={isReceived}
      />
    </FormDialog>
  );
}

/**
 * Builds the translation keys by suffix: a new dish gives `Products.addProduct` + `Composite`, so
 * both forms of each key must exist. The kind follows the recipe switch, so the texts change while
 * the dialog is open.
 */
function useDialogTexts(isKnown: boolean, isComposite: boolean) {
  const translator = useTranslator();
  const kind = isComposite ? 'Composite' : '';
  return isKnown
    ? {
        title: translator(`Products.editProduct${kind}`),
        description: translator(`Products.updateProductDetails${kind}`),
        save: translator(`Products.updateProduct${kind}`),
      }
    : {
        title: translator(`Products.addProduct${kind}`),
        description: translator(`Products.enterProductDetails${kind}`),
        save: translator(`Products.addProduct${kind}`),
      };
}
