import { resolveConfigurationSelections } from '../../catalog/choices/configuration-selections';
import { resolvePromotionSelections } from '../../catalog/choices/promotion-selections';
import type { Product } from '../../catalog/products/product';
import {
  useConfigurations,
  useIngredients,
  useProducts,
  usePromotions,
} from '../../catalog/use-catalog';
import type { toSelections } from './component-choices';
import { ComponentPicker } from './component-picker';
import { flashTile } from './product-tile';
import { StagedNotesDialog } from './staged-notes-dialog';
import { useStagedProductsStore } from './staged-products-store';
import { WeightEntryDialog } from './weight-entry-dialog';

/** What a product needs to be known of it before it can be ordered, or right after. */
export type Question =
  | { about: 'bundle' | 'configuration' | 'weight'; product: Product }
  | { about: 'wishes'; product: Product; lineId: string };

type QuestionProps = { product: Product; onClose: () => void };

/** Asks it, and stages the product with the answer. */
export function ProductQuestion({
  question,
  onClose,
}: {
  question: Question;
  onClose: () => void;
}) {
  const { product } = question;
  switch (question.about) {
    case 'bundle':
      return <BundleQuestion product={product} onClose={onClose} />;
    case 'configuration':
      return <ConfigurationQuestion product={product} onClose={onClose} />;
    case 'weight':
      return (
        <WeightEntryDialog
          product={product}
          onClose={onClose}
          onConfirm={(weightKg) => stage(product, undefined, weightKg)}
        />
      );
    case 'wishes':
      return <WishesQuestion {...question} onClose={onClose} />;
  }
}

function stage(...answer: Parameters<typeof stageProduct>) {
  stageProduct(...answer);
  flashTile(answer[0].id);
}

const { stageProduct, updateNotes } = useStagedProductsStore.getState();

type Selections = ReturnType<typeof toSelections>;

const isAccepted = (resolve: () => unknown) => {
  try {
    resolve();
    return true;
  } catch {
    return false;
  }
};

const productsIn = (selections: Selections) =>
  selections.map(({ groupId, lines }) => ({
    groupId,
    lines: lines.map(({ itemId: productId, quantity }) => ({ productId, quantity })),
  }));

const ingredientsIn = (selections: Selections) =>
  selections.map(({ groupId, lines }) => ({
    groupId,
    lines: lines.map(({ itemId: ingredientId, quantity }) => ({ ingredientId, quantity })),
  }));

function BundleQuestion({ product, onClose }: QuestionProps) {
  const { products } = useProducts();
  const bundle = usePromotions().getActivePromotionForPromoProduct(product.id);
  if (!bundle) return null;
  return (
    <ComponentPicker
      key={bundle.id}
      words="Promotions"
      product={product}
      groups={bundle.groups.map((group) => ({
        ...group,
        options: group.options.map((option) => ({ ...option, itemId: option.componentProductId })),
      }))}
      nameOf={(productId) => products.find(({ id }) => id === productId)?.name ?? productId}
      isAllowed={(selections) =>
        isAccepted(() => resolvePromotionSelections(bundle, productsIn(selections)))
      }
      onClose={onClose}
      onConfirm={(selections) => stage(product, productsIn(selections))}
    />
  );
}

function ConfigurationQuestion({ product, onClose }: QuestionProps) {
  const { ingredients } = useIngredients();
  const configuration = useConfigurations().getActiveConfigurationForProduct(product.id);
  if (!configuration) return null;
  return (
    <ComponentPicker
      key={configuration.id}
      words="Configurations"
      product={product}
      groups={configuration.groups.map((group) => ({
        ...group,
        options: group.options.map((option) => ({
          ...option,
          itemId: option.ingredientId,
          stockPerPick: option.quantity,
        })),
      }))}
      nameOf={(ingredientId) =>
        ingredients.find(({ id }) => id === ingredientId)?.name ?? ingredientId
      }
      isAllowed={(selections) =>
        isAccepted(() => resolveConfigurationSelections(configuration, ingredientsIn(selections)))
      }
      onClose={onClose}
      onConfirm={(selections) =>
        stage(product, undefined, undefined, { configurationSelections: ingredientsIn(selections) })
      }
    />
  );
}

/** The unit is staged already, and stays so when nobody wishes anything. */
function WishesQuestion({ product, lineId, onClose }: QuestionProps & { lineId: string }) {
  const line = useStagedProductsStore((state) =>
    state.stagedProducts.find((staged) => staged.lineId === lineId),
  );
  if (!line) return null;
  return (
    <StagedNotesDialog
      line={line}
      initialCategoryId={product.defaultModifierCategoryId}
      onClose={onClose}
      onSave={updateNotes}
    />
  );
}
