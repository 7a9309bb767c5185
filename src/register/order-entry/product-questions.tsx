/*
 * Shows the dialog that fits an open question and turns its answer into a staged line. Bundles,
 * configurations and weights are asked before anything is staged, and their answers go through one
 * helper that stages the product and flashes its tile. Wishes are the exception: their line exists
 * already, so the answer only updates it. Bundles and configurations share one picker and differ
 * in where the definition and the option names come from.
 */
import type { ChoiceDefinition } from '../../catalog/choices/choice';
import type { Product } from '../../catalog/products/product';
import {
  useConfigurations,
  useIngredients,
  useProducts,
  usePromotions,
} from '../../catalog/use-catalog';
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
          onConfirm={(weightKg) => stage(product, { weightKg })}
        />
      );
    case 'wishes':
      return <WishesQuestion {...question} onClose={onClose} />;
  }
}

/**
 * Takes exactly what stageProduct takes, so the first argument is the product whose tile flashes.
 */
function stage(...answer: Parameters<typeof stageProduct>) {
  stageProduct(...answer);
  flashTile(answer[0].id);
}

/**
 * Taken once when the module loads, so the store must keep these two functions for its whole life
 * and not replace them. The helper above may name stageProduct earlier in the text because it runs
 * only on an answer, long after this line.
 */
const { stageProduct, updateNotes } = useStagedProductsStore.getState();

function BundleQuestion({ product, onClose }: QuestionProps) {
  const { products } = useProducts();
  // Without an active promotion for the product there is no definition to choose from, and nothing
  // is drawn.
  const bundle = usePromotions().getActivePromotionForPromoProduct(product.id);
  return (
    bundle && (
      <ChoiceQuestion product={product} definition={bundle} items={products} onClose={onClose} />
    )
  );
}

/**
 * Here the options are ingredients, whereas those of a bundle are products; the names must come
 * from the matching list.
 */
function ConfigurationQuestion({ product, onClose }: QuestionProps) {
  const { ingredients } = useIngredients();
  const configuration = useConfigurations().getActiveConfigurationForProduct(product.id);
  return (
    configuration && (
      <ChoiceQuestion
        product={product}
        definition={configuration}
        items={ingredients}
        onClose={onClose}
      />
    )
  );
}

type ChoiceQuestionProps = QuestionProps & {
  definition: ChoiceDefinition;
  /** What the options are called. */
  items: readonly { id: string; name: string }[];
};

/**
 * The key mounts a fresh picker for another definition, so no state inside it is carried over. An
 * option that is not in the list of items shows its id in place of a name.
 */
const ChoiceQuestion = ({ product, definition, items, onClose }: ChoiceQuestionProps) => (
  <ComponentPicker
    key={definition.id}
    product={product}
    definition={definition}
    nameOf={(itemId) => items.find(({ id }) => id === itemId)?.name ?? itemId}
    onClose={onClose}
    onConfirm={(selections) => stage(product, { selections })}
  />
);

/** The unit is staged already, and stays so when nobody wishes anything. */
function WishesQuestion({ product, lineId, onClose }: QuestionProps & { lineId: string }) {
  // Looked up by id on every change of the store, so the dialog gets the current line and not the
  // one from the moment of the tap.
  const line = useStagedProductsStore((state) =>
    state.stagedProducts.find((staged) => staged.id === lineId),
  );
  // The line may have left the staged list in the meantime, and then there is nothing to attach
  // wishes to.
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
