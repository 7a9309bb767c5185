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
import { LinkToExistingDialog } from './link-to-existing-dialog';
import type { OrderLine } from './order-lines';

/** The category of a new product, by its stored name. */
const GENERAL = 'General';

type ItemFromLineDialogProps = {
  catalog: CatalogKind;
  line: OrderLine;
  onSaved: (itemId: string) => void;
  onClose: () => void;
};

/** Makes a new article of what the catalog doesn't know, or gives a known one the supplier's code. */
export function ItemFromLineDialog(props: ItemFromLineDialogProps) {
  const translator = useTranslator();
  const { catalog } = props;
  const [isLinking, setLinking] = useState(false);
  const [linkedId, setLinkedId] = useState<string>();
  const Form = catalog === 'products' ? ProductFromLine : IngredientFromLine;
  return (
    <>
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
              catalog === 'products' ? 'ProductsXML.linkToProduct' : 'ProductsXML.linkToIngredient',
            )}
          </Button>
        }
      />
      {isLinking && (
        <LinkToExistingDialog
          catalog={catalog}
          onChoose={setLinkedId}
          onClose={() => setLinking(false)}
        />
      )}
    </>
  );
}

type FromLineProps = Omit<ItemFromLineDialogProps, 'catalog'> & {
  linkedId?: string;
  head: React.ReactNode;
};

const numberText = (number = 0) => (number ? priceText(number) : '');

function ProductFromLine({ line, linkedId, onSaved, ...props }: FromLineProps) {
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
      opened={{ ...opened, providerCode: line.providerCode.trim() }}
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

function IngredientFromLine({ line, linkedId, ...props }: FromLineProps) {
  const { ingredients } = useIngredients();
  const linked = ingredients.find(({ id }) => id === linkedId);
  const providerCode = line.providerCode.trim();
  return (
    <IngredientDialog
      {...props}
      ingredient={linked}
      type={line.ingredientCategory}
      preset={
        linked
          ? { providerCode }
          : {
              providerCode,
              name: line.name.trim(),
              unit: line.ingredientUnit ?? 'g',
              cost: numberText(line.cost),
              stock: '0',
              minimumStockLevel: numberText(line.minimumStockLevel),
              notes: line.notes ?? '',
            }
      }
      isReceived
    />
  );
}
