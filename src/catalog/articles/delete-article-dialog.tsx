import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { useConfigurations, useProducts, usePromotions } from '../use-catalog';

type DeleteArticleDialogProps = {
  articleId: string;
  title: string;
  description: string;
  onConfirm: (done: () => void) => void;
  onClose: () => void;
};

/** Shown for as long as it is rendered, and until the answer is there. */
export function DeleteArticleDialog({
  articleId,
  title,
  description,
  onConfirm,
  onClose,
}: DeleteArticleDialogProps) {
  const translator = useTranslator();
  const [isDeleting, setDeleting] = useState(false);
  const names = useBundlesWith(articleId).join(', ');
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={title}
      description={
        names ? `${description} ${translator('Products.deletePartOf', { names })}` : description
      }
      confirmLabel={translator('Global.delete')}
      confirmVariant="destructive"
      cancelLabel={translator('Global.cancel')}
      isConfirming={isDeleting}
      onConfirm={() => {
        setDeleting(true);
        onConfirm(onClose);
      }}
    />
  );
}

/** The names of the bundles and configurable products that offer an article. */
function useBundlesWith(articleId: string) {
  const { products } = useProducts();
  const { promotions } = usePromotions();
  const { configurations } = useConfigurations();
  const sold = new Set(
    [...promotions, ...configurations]
      .filter(({ groups }) =>
        groups.some(({ options }) => options.some(({ itemId }) => itemId === articleId)),
      )
      .map(({ productId }) => productId),
  );
  return products.filter(({ id }) => sold.has(id)).map(({ name }) => name);
}
