/*
 * Brings together the product catalog, the promotion and configuration views, the import history
 * and the dialogs reached from them. One piece of state says which dialog is open and what it
 * needs: page actions, product actions and add buttons set it, `OpenedDialog` renders it, and
 * closing sets it to null. At most one of these dialogs is therefore open at a time. Without the
 * permission to manage products the page offers no actions of its own and replaces the choice
 * views, while the catalog and history stay.
 */
import { useCallback, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { useTranslator } from '../../i18n/language-context';
import { useBackendReachable } from '../../platform/reachability';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { usePermissions } from '../../session/use-permissions';
import { RestrictedAccess } from '../../ui/restricted-access';
import { CatalogFilterBar } from '../articles/catalog-filter-bar';
import { CatalogPage, type CatalogView } from '../articles/catalog-page';
import { useListStore } from '../articles/list-store';
import { providersQuery } from '../catalog-queries';
import { ProductCategoriesDialog } from '../categories/product-categories-dialog';
import type { ChoiceKind } from '../choices/choice';
import { ChoiceDialog } from '../choices/choice-dialog';
import { CHOICE_WORDS } from '../choices/choice-words';
import { ChoicesView } from '../choices/choices-view';
import { ModifiersDialog } from '../choices/modifiers-dialog';
import { AcceptedOrdersHistoryView } from '../suppliers/history/accepted-orders-view';
import { ReceiveOrderDialog } from '../suppliers/receiving/receive-order-dialog';
import { useProducts, usePromotions } from '../use-catalog';
import type { Product, Provider } from './product';
import { MAX_PINNED_PRODUCTS, type ProductTask, productActions } from './product-actions';
import { ProductCatalogView } from './product-catalog-view';
import { ProductDialogs } from './product-dialogs';
import { emptyProductForm } from './product-form-data';
import { ProductFormDialog } from './product-form-dialog';
import { offeredProducts } from './use-product-list';
import { usePinProduct } from './use-product-writes';

/**
 * The `task` tells the shapes apart. Tasks on an existing product carry it along, `create` carries
 * what the form starts with, and the rest need nothing but their name.
 */
type Opened =
  | { task: ProductTask; product: Product }
  | { task: 'create'; isComposite: boolean; categoryId?: string }
  | { task: 'categories' | 'modifiers' | 'receive' | ChoiceKind };

/**
 * One shared list, so the fallback is the same object on each render. A literal `[]` in its place
 * would hand the filter bar a new list every time while the query has no data.
 */
const NO_PROVIDERS: Provider[] = [];

/** What the restaurant sells. */
export function ProductManagement() {
  const translator = useTranslator();
  const canManage = usePermissions().can('manageProducts');
  const list = useListStore();
  const { products } = useProducts(true, { refetchOnMount: 'always' });
  const { data: providers = NO_PROVIDERS } = useOrganizationQuery(providersQuery);
  const [opened, setOpened] = useState<Opened | null>(null);
  // `setOpened` is passed as it is because React keeps it the same between renders. An arrow
  // function written here would give a new `getActions` on every render.
  const getActions = useProductActions(products, canManage, setOpened);
  const close = () => setOpened(null);
  // Set only when a new product has been saved, not after an edit. It outlives the dialog, so the
  // catalog view still has the id once the dialog is gone.
  const [addedId, setAddedId] = useState<string>();
  const showDisabled = useStore(list, (state) => state.showDisabled);
  // The choices are names, not ids: two categories called the same appear as one. They come from
  // the products offered, so a category without any of these isn't listed, and `showDisabled` can
  // change the list.
  const categories = useMemo(
    () =>
      [...new Set(offeredProducts(products, showDisabled).map(({ category }) => category))].map(
        (name) => ({ value: name, label: name }),
      ),
    [products, showDisabled],
  );
  // Returns a click handler, hence the two arrows. The filter is read from the store at the click,
  // so it is the current one and the page needn't render again each time it changes.
  const create = (isComposite: boolean) => () => {
    const { category } = list.getState().filter;
    // The filter holds a name and the form needs an id, so a product in that category supplies it.
    // With the filter on "Drinks" and a product of category "Drinks" and `categoryId` "c7", the
    // form opens with "c7". No match, or a product with a null id, leaves the choice empty.
    const categoryId = products.find((known) => known.category === category)?.categoryId;
    setOpened({ task: 'create', isComposite, categoryId: categoryId ?? '' });
  };

  // Builds the tab for one kind: `promotion` gets the id `promotions` and its texts from
  // `CHOICE_WORDS`. The same `define` serves the page action and the add button inside the view,
  // so both open the same dialog.
  const choicesView = (kind: ChoiceKind): CatalogView => {
    const { texts, add } = CHOICE_WORDS[kind];
    const define = () => setOpened({ task: kind });
    return {
      id: `${kind}s`,
      label: translator(`${texts}.tab`),
      description: translator(`${texts}.manageDesc`),
      actions: canManage ? [{ label: translator(add), onSelect: define }] : [],
      content: canManage ? <ChoicesView kind={kind} onAdd={define} /> : <RestrictedAccess />,
    };
  };

  return (
    <>
      <CatalogPage
        title={translator('Products.products')}
        storageKey="products-management-view-mode"
        views={[
          {
            id: 'products',
            label: translator('Products.catalog'),
            description: translator('Products.manageInventoryDesc'),
            actions: canManage
              ? [
                  { label: translator('Products.addProduct'), onSelect: create(false) },
                  { label: translator('Products.addProductComposite'), onSelect: create(true) },
                  {
                    label: translator('Settings.manageCategories'),
                    onSelect: () => setOpened({ task: 'categories' }),
                  },
                  {
                    label: translator('Products.manageModifiers'),
                    onSelect: () => setOpened({ task: 'modifiers' }),
                  },
                  {
                    label: translator('Products.acceptOrder'),
                    onSelect: () => setOpened({ task: 'receive' }),
                  },
                ]
              : [],
            filters: (
              <CatalogFilterBar
                list={list}
                placeholder={translator('Products.searchProductsTab')}
                categories={categories}
                providers={providers}
              />
            ),
            content: (
              <ProductCatalogView
                list={list}
                getActions={getActions}
                addedId={addedId}
                onAdd={canManage ? create(false) : undefined}
              />
            ),
          },
          choicesView('promotion'),
          choicesView('configuration'),
          {
            id: 'history',
            label: translator('Products.importHistory'),
            description: translator('Products.ordersImportHistory'),
            content: <AcceptedOrdersHistoryView />,
          },
        ]}
      />
      {opened && (
        <OpenedDialog opened={opened} products={products} onAdded={setAddedId} onClose={close} />
      )}
    </>
  );
}

/**
 * Gives a function that lists the actions for a product. What is the same for all products, such
 * as permission, connection and room for another pin, is worked out once per render, not for each
 * product.
 */
function useProductActions(
  products: readonly Product[],
  canManage: boolean,
  open: (opened: Opened) => void,
) {
  const translator = useTranslator();
  const isOffline = !useBackendReachable();
  const { activePromoProductIdSet } = usePromotions();
  const { mutate: pin } = usePinProduct();
  // Also those that are off sale: they keep their place.
  const canPinMore = products.filter(({ isPinned }) => isPinned).length < MAX_PINNED_PRODUCTS;

  // Keeps its identity while the listed values do. `products` isn't among them because only
  // `canPinMore` is drawn from it: a refreshed list that still has room for a pin doesn't by
  // itself make a new function.
  return useCallback(
    (product: Product) =>
      productActions(product, {
        translator,
        canManage,
        canPinMore,
        isOffline,
        isBundle: activePromoProductIdSet.has(product.id),
        // Adds the product to the chosen task, which gives the shape that `OpenedDialog` handles
        // in its default case.
        open: (task) => open({ task, product }),
        pin: (isPinned) => pin({ productId: product.id, isPinned }),
      }),
    [translator, canManage, canPinMore, isOffline, activePromoProductIdSet, open, pin],
  );
}

type OpenedDialogProps = {
  opened: Opened;
  products: readonly Product[];
  onAdded: (productId: string) => void;
  onClose: () => void;
};

/**
 * Narrows the opened state by its task. The default case relies on every task without a product
 * being handled above it; a new one of those needs its own case, or `opened.product` won't exist.
 */
function OpenedDialog({ opened, products, onAdded, onClose }: OpenedDialogProps) {
  switch (opened.task) {
    // A new empty form is built on each render of the page, but the dialog keeps the first one, so
    // typing isn't reset. Passing no product is what makes the dialog create one.
    case 'create':
      return (
        <ProductFormDialog
          opened={emptyProductForm(opened.isComposite, opened.categoryId)}
          onSaved={onAdded}
          onClose={onClose}
        />
      );
    case 'receive':
      return <ReceiveOrderDialog catalog="products" onClose={onClose} />;
    case 'promotion':
    // Both kinds share a dialog, and the task itself is the kind it is given.
    case 'configuration':
      return <ChoiceDialog kind={opened.task} onClose={onClose} />;
    case 'categories':
      return <ProductCategoriesDialog products={products} onClose={onClose} />;
    case 'modifiers':
      return <ModifiersDialog onClose={onClose} />;
    // The product in `opened` dates from the click. Looking it up again by id passes on the values
    // of the latest list.
    default: {
      // Deleted on another device, it keeps its dialog: what was typed doesn't vanish without a word.
      const product = products.find(({ id }) => id === opened.product.id) ?? opened.product;
      return <ProductDialogs task={opened.task} product={product} onClose={onClose} />;
    }
  }
}
