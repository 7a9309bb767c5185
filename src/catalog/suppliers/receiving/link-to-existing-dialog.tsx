import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { findBest, toSearchable } from '../../../i18n/search';
import { useCurrency } from '../../../session/use-organization';
import { Button } from '../../../ui/button';
import { FormDialog } from '../../../ui/form-dialog';
import { SearchField } from '../../../ui/search-field';
import { StateMessage } from '../../../ui/state-message';
import { unitName } from '../../ingredients/ingredient-units';
import {
  useConfigurations,
  useIngredientCategories,
  useIngredients,
  useProducts,
  usePromotions,
} from '../../use-catalog';
import type { CatalogKind } from './catalog-kind';

type LinkToExistingDialogProps = {
  catalog: CatalogKind;
  onChoose: (id: string, hasCode: boolean) => void;
  onClose: () => void;
};

const TEXTS = {
  products: {
    title: 'ProductsXML.linkToProduct',
    search: 'ProductsXML.searchProducts',
    none: 'ProductsXML.noProductsAvailableWithoutProviderCode',
    noneFound: 'ProductsXML.noProductsFound',
  },
  ingredients: {
    title: 'ProductsXML.linkToIngredient',
    search: 'ProductsXML.searchIngredients',
    none: 'ProductsXML.noIngredientsAvailableWithoutProviderCode',
    noneFound: 'ProductsXML.noIngredientsFound',
  },
} as const;

/** Finds what a supplier calls otherwise. */
export function LinkToExistingDialog({ catalog, onChoose, onClose }: LinkToExistingDialogProps) {
  const translator = useTranslator();
  const texts = TEXTS[catalog];
  const [search, setSearch] = useState('');
  const products = useLinkableProducts();
  const ingredients = useLinkableIngredients();
  const found = findBest(
    (catalog === 'products' ? products : ingredients).map((item) => toSearchable(item, item.name)),
    search,
  );
  const choose = (item: (typeof found)[number]) =>
    onChoose(item.id, Boolean(item.providerCode?.trim()));
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      // Enter takes the best match.
      onSubmit={() => search.trim() && found[0] && choose(found[0])}
      title={translator(texts.title)}
      footer={
        <Button type="button" variant="outline" onClick={onClose}>
          {translator('ProductsXML.cancel')}
        </Button>
      }
    >
      <SearchField placeholder={translator(texts.search)} value={search} onChange={setSearch} />
      {found.length === 0 ? (
        <StateMessage title={translator(search.trim() ? texts.noneFound : texts.none)} />
      ) : (
        <ul className="divide-y rounded-md border">
          {found.map((item) => (
            <li key={item.id}>
              <button
                type="button"
                className="w-full cursor-pointer px-3 py-2 text-left hover:bg-accent"
                onClick={() => choose(item)}
              >
                <span className="block break-words font-medium">{item.name}</span>
                <span className="text-muted-foreground text-sm">{item.subtitle}</span>
              </button>
            </li>
          ))}
        </ul>
      )}
    </FormDialog>
  );
}

/** Dishes and bundles are never delivered: they have no stock of their own. */
function useLinkableProducts() {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { products } = useProducts();
  const { promotions } = usePromotions();
  const { configurations } = useConfigurations();
  const made = new Set([...promotions, ...configurations].map(({ productId }) => productId));
  return products
    .filter((product) => !product.isComposite)
    .filter(({ id }) => !made.has(id))
    .map(({ id, name, providerCode, category, price }) => ({
      id,
      name,
      providerCode,
      subtitle: `${translator('Global.category')}: ${category} - ${translator('Global.price')}: ${formatAmount(price)}`,
    }));
}

function useLinkableIngredients() {
  const translator = useTranslator();
  const { ingredients } = useIngredients();
  const { categories } = useIngredientCategories();
  return ingredients.map(({ id, name, providerCode, unit, categoryId }) => {
    const category = categories.find((known) => known.id === categoryId)?.name;
    const unitText = `${translator('Ingredients.ingredientUnit')}: ${unitName(unit, translator)}`;
    return {
      id,
      name,
      providerCode,
      subtitle: category ? `${translator('Global.category')}: ${category} - ${unitText}` : unitText,
    };
  });
}
