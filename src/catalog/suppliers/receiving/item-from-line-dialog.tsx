import { Link } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { useOrganizationQuery } from '../../../session/use-organization-query';
import { Button } from '../../../ui/button';
import { notify } from '../../../ui/notify';
import { priceText } from '../../amounts/price-text';
import { productCategoriesQuery } from '../../catalog-queries';
import { IngredientDialog } from '../../ingredients/ingredient-dialog';
import { emptyProductForm, toProductForm } from '../../products/product-form-data';
import { ProductFormDialog } from '../../products/product-form-dialog';
import { useIngredients, useProducts } from '../../use-catalog';
import type { CatalogKind } from './catalog-kind';
import { type DeliveryLine, supplierCode } from './delivery-lines';
import { LinkToExistingDialog } from './link-to-existing-dialog';
import { receivedAmount } from './received-amount';

/** The category of a new product, by its stored name. */
const GENERAL = 'General';

type ItemFromLineDialogProps = {
  catalog: CatalogKind;
  line: DeliveryLine;
  /** Who delivers. Its code is told from the same one of another supplier by this. */
  providerId?: string;
  /** The catalog knows an article already, and another one is meant. */
  isKnown: boolean;
  onSaved: (itemId: string) => void;
  onClose: () => void;
};

/** Makes a new article of what the catalog doesn't know, or gives a known one the supplier's code. */
export function ItemFromLineDialog(props: ItemFromLineDialogProps) {
  const translator = useTranslator();
  const { catalog, isKnown, onSaved, onClose } = props;
  const [isLinking, setLinking] = useState(isKnown);
  const [linkedId, setLinkedId] = useState<string>();
  const Form = catalog === 'products' ? ProductFromLine : IngredientFromLine;
  return (
    <>
      {(linkedId || !isKnown) && (
        <Form
          key={linkedId ?? 'new'}
          {...props}
          linkedId={linkedId}
          head={
            <Button
              type="button"
              variant="outline"
              className="justify-self-start md:col-span-2"
              onClick={() => setLinking(true)}
            >
              <Link />
              {translator(
                catalog === 'products'
                  ? 'ProductsXML.linkToProduct'
                  : 'ProductsXML.linkToIngredient',
              )}
            </Button>
          }
        />
      )}
      {isLinking && (
        <LinkToExistingDialog
          catalog={catalog}
          onChoose={(id, hasCode) => {
            setLinking(false);
            if (!hasCode) return setLinkedId(id);
            // The code that it has is another supplier's, and stays: only this delivery is linked.
            onSaved(id);
            onClose();
          }}
          onClose={() => (isKnown ? onClose() : setLinking(false))}
        />
      )}
    </>
  );
}

type FromLineProps = Omit<ItemFromLineDialogProps, 'catalog' | 'isKnown'> & {
  linkedId?: string;
  head: React.ReactNode;
};

const numberText = (number = 0) => (number ? priceText(number) : '');

function ProductFromLine({ line, providerId = '', linkedId, onSaved, ...props }: FromLineProps) {
  const translator = useTranslator();
  const { products } = useProducts();
  const { data: categories = [], isLoading } = useOrganizationQuery(productCategoriesQuery);
  // The form begins with one of them.
  if (isLoading) return null;
  const linked = products.find(({ id }) => id === linkedId);
  const opened = linked
    ? toProductForm(linked, [], false)
    : {
        ...emptyProductForm(),
        name: line.name.trim(),
        categoryId: categories.find(({ name }) => name === GENERAL)?.id ?? '',
        cost: numberText(line.cost),
        price: numberText(line.price),
        stock: '0',
        minimumStockLevel: numberText(line.minimumStockLevel),
        notes: line.notes ?? '',
      };
  return (
    <ProductFormDialog
      {...props}
      product={linked}
      opened={{
        ...opened,
        providerId: opened.providerId || providerId,
        providerCode: supplierCode(line),
      }}
      isReceived
      onSaved={(id) => {
        notify.success(
          translator(linked ? 'ProductsXML.productUpdated' : 'ProductsXML.addedToInventory'),
        );
        onSaved(id);
      }}
    />
  );
}

/** Grams, unless the invoice counts pieces or litres. */
const unitFor = (line: DeliveryLine) =>
  (['g', 'unit', 'oz'] as const).find((unit) => receivedAmount(line, unit).stock !== undefined) ??
  'g';

function IngredientFromLine({ line, providerId = '', linkedId, ...props }: FromLineProps) {
  const { ingredients } = useIngredients();
  const linked = ingredients.find(({ id }) => id === linkedId);
  const supplied = {
    providerId: linked?.providerId || providerId,
    providerCode: supplierCode(line),
  };
  const unit = line.ingredientUnit ?? unitFor(line);
  /** Nobody knows what a gram costs of what comes in sacks. */
  const costIn = (kept: typeof unit) => {
    const { cost, stock } = receivedAmount(
      { ...line, unit: line.unit ?? line.ingredientUnit },
      kept,
    );
    return stock === undefined ? '' : numberText(cost);
  };
  return (
    <IngredientDialog
      {...props}
      ingredient={linked}
      type={line.ingredientCategory}
      presetCostIn={linked ? undefined : costIn}
      preset={
        linked
          ? supplied
          : {
              ...supplied,
              name: line.name.trim(),
              unit,
              cost: costIn(unit),
              stock: '0',
              minimumStockLevel: numberText(line.minimumStockLevel),
              notes: line.notes ?? '',
            }
      }
      isReceived
    />
  );
}
