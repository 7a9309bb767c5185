/*
 * Joins the category rail, the search field, the product grid and the staged panel into one order
 * screen. Today's products are narrowed by category and search and go to the grid, and a tapped
 * product comes back through pick. From there it is either staged at once or first opens a
 * question, whose answer stages it. The staged lines live in a shared store, not in this
 * component, so the panel and the questions reach them without props.
 */
import { useCallback, useMemo, useState } from 'react';
import type { Product } from '../../catalog/products/product';
import { isAvailableOnWeekday } from '../../catalog/products/product-availability';
import { useConfigurations, useProducts, usePromotions } from '../../catalog/use-catalog';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import type { Tab } from '../../tabs/tab';
import { Input } from '../../ui/input';
import { ALL_CATEGORIES, categoriesOf, findProducts } from './catalog-products';
import { CategoryRail } from './category-rail';
import { ProductGrid } from './product-grid';
import { ProductQuestion, type Question } from './product-questions';
import { flashTile } from './product-tile';
import { StagedPanel } from './staged-panel';
import { useStagedProductsStore } from './staged-products-store';

type ProductCatalogProps = {
  selectedTab: Tab;
  /** After the staged lines were ordered. */
  onCloseClick: () => void;
  /** On a quick sale, in place of ordering. */
  onPayClick: () => void;
};

/** Takes the order of one tab: a tap stages a product, one button orders all that is staged. */
export function ProductCatalog({ selectedTab, onCloseClick, onPayClick }: ProductCatalogProps) {
  const translator = useTranslator();
  const [category, setCategory] = useState(ALL_CATEGORIES);
  const [search, setSearch] = useState('');
  // One question is open at a time: null means none, and setting another replaces it.
  const [question, setQuestion] = useState<Question | null>(null);

  const products = useProductsOfToday();
  // Built from all of today's products and not from the found ones, so the rail keeps its
  // categories while a search narrows the grid.
  const categories = useMemo(() => categoriesOf(products), [products]);
  const found = useMemo(
    () => findProducts(products, category, search),
    [products, category, search],
  );
  const { activePromoProductIdSet: bundles } = usePromotions();
  const { activeConfigurationProductIdSet: configurables } = useConfigurations();
  // A product in both sets counts as a bundle. The callback keeps its identity until one of the
  // sets changes, which the memoized grid depends on.
  const kindOf = useCallback(
    ({ id }: Product) =>
      bundles.has(id) ? 'bundle' : configurables.has(id) ? 'configuration' : undefined,
    [bundles, configurables],
  );

  const pick = useCallback(
    (product: Product) => {
      // The kind goes before the weight: a configured product that is also sold by weight opens
      // the configuration question. Nothing is staged on this path until the question is answered.
      const about = kindOf(product) ?? (product.isSoldByWeight ? 'weight' : undefined);
      if (about) return setQuestion({ about, product });
      // A product with a default modifier category gets a line of its own even if an equal one is
      // staged, because the wishes asked for next concern this unit alone.
      const asNewLine = Boolean(product.defaultModifierCategoryId);
      // Read at the moment of the tap instead of subscribed to, so a change in the staged lines
      // does not draw the whole catalog again.
      const { stageProduct } = useStagedProductsStore.getState();
      const lineId = stageProduct(product, { asNewLine });
      flashTile(product.id);
      // The wishes question finds its line by this id, so it can open only after the staging has
      // returned one.
      if (asNewLine) setQuestion({ about: 'wishes', product, lineId });
    },
    [kindOf],
  );

  return (
    <div className="flex min-h-0 grow flex-col lg:flex-row">
      <div className="flex min-h-0 min-w-0 grow flex-col md:flex-row">
        <CategoryRail categories={categories} selected={category} onSelect={setCategory} />
        <div className="flex min-h-0 min-w-0 grow flex-col">
          <div className="px-3 pt-3">
            <Input
              clearable
              type="search"
              className="[&::-webkit-search-cancel-button]:hidden"
              aria-label={translator('ProductsCatalog.searchProducts')}
              placeholder={translator('ProductsCatalog.searchProducts')}
              value={search}
              onChange={(event) => setSearch(event.target.value)}
            />
          </div>
          <ProductGrid
            products={found}
            scrollKey={`${category}\n${search}`}
            isFiltered={search.trim() !== '' || category !== ALL_CATEGORIES}
            kindOf={kindOf}
            onPick={pick}
          />
        </div>
      </div>
      <StagedPanel tab={selectedTab} onComplete={onCloseClick} onPay={onPayClick} />
      {question && <ProductQuestion question={question} onClose={() => setQuestion(null)} />}
    </div>
  );
}

function useProductsOfToday() {
  const { productsForSales } = useProducts();
  const timeZone = useOrganizationContext().currentOrganization?.timezone;
  return useMemo(
    () => productsForSales.filter((product) => isAvailableOnWeekday(product, timeZone)),
    [productsForSales, timeZone],
  );
}
