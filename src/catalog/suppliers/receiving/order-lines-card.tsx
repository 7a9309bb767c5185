import { useMemo, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { ConfirmDialog } from '../../../ui/confirm-dialog';
import { notify } from '../../../ui/notify';
import { Panel } from '../../../ui/panel';
import { Spinner } from '../../../ui/spinner';
import { useIngredients, useProducts } from '../../use-catalog';
import type { CatalogKind } from './catalog-kind';
import { ItemFromLineDialog } from './item-from-line-dialog';
import { itemFinder, type OpenedOrder, type OrderLine } from './order-lines';
import { OrderLinesTable } from './order-lines-table';
import { useDuplicateOrder, useReceiveOrder } from './use-receive-order';

type OrderLinesCardProps = { catalog: CatalogKind; opened: OpenedOrder; onClose: () => void };

const TEXTS = {
  products: {
    save: 'ProductsXML.saveProducts',
    saving: 'ProductsXML.savingProducts',
    saved: 'ProductsXML.productsSaved',
    unknownTitle: 'ProductsXML.productsNotInInventoryTitle',
    unknownText: 'ProductsXML.productsNotInInventoryDesc',
  },
  ingredients: {
    save: 'ProductsXML.saveIngredients',
    saving: 'ProductsXML.savingIngredients',
    saved: 'ProductsXML.ingredientsSaved',
    unknownTitle: 'ProductsXML.ingredientsNotInInventoryTitle',
    unknownText: 'ProductsXML.ingredientsNotInInventoryDesc',
  },
} as const;

/** The lines of a delivery, and the button that takes them into stock. */
export function OrderLinesCard({ catalog, opened, onClose }: OrderLinesCardProps) {
  const translator = useTranslator();
  const texts = TEXTS[catalog];
  const { order, writeId, pendingId } = opened;
  const { products } = useProducts(true, { refetchOnMount: 'always' });
  const { ingredients } = useIngredients(true, { refetchOnMount: 'always' });
  const [lines, setLines] = useState(opened.lines);
  // What the catalog knows is picked unless somebody said otherwise, also what it learns meanwhile.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set());
  const [added, setAdded] = useState<OrderLine>();
  const [isAsking, setAsking] = useState(false);
  const { isDuplicateOrder, isUndecided } = useDuplicateOrder(order?.orderId);
  const { mutate: receive, isPending } = useReceiveOrder(catalog, order?.orderId);

  const items = catalog === 'products' ? products : ingredients;
  const findItem = useMemo(() => itemFinder(items), [items]);
  const byWeight = useMemo(
    () => new Set(products.filter((product) => product.isSoldByWeight).map(({ id }) => id)),
    [products],
  );
  const isKnown = (line: OrderLine) => findItem(line) !== undefined;
  const isPicked = (line: OrderLine) => isKnown(line) && !leftOut.has(line.id);
  const changeLine = (changed: OrderLine) =>
    setLines((known) => known.map((line) => (line.id === changed.id ? changed : line)));

  const save = () => {
    setAsking(false);
    const received = lines.flatMap((line) => {
      const itemId = isPicked(line) ? findItem(line) : undefined;
      return itemId ? [{ ...line, itemId }] : [];
    });
    receive(
      { writeId, catalog, lines: received, order, pendingId },
      {
        onSuccess: () => {
          notify.success(`${received.length} ${translator(texts.saved)}`);
          onClose();
        },
      },
    );
  };

  return (
    <Panel
      flush
      className="shrink-0"
      title={
        order ? (
          <span className={isDuplicateOrder ? 'text-destructive' : undefined}>
            {order.providerName} <span className="ml-2 font-normal">{order.orderId}</span>
          </span>
        ) : (
          translator('ProductsXML.excelInformationExtracted')
        )
      }
      description={
        isDuplicateOrder && (
          <span role="alert" className="text-destructive">
            {translator('ProductsXML.orderAlreadyAccepted')}
          </span>
        )
      }
      actions={
        <Button
          type="button"
          id="save-products-button"
          disabled={isPending || isUndecided || isDuplicateOrder || !lines.some(isPicked)}
          onClick={() => (lines.every(isKnown) ? save() : setAsking(true))}
        >
          {isPending && <Spinner />}
          {translator(isPending ? texts.saving : texts.save)}
        </Button>
      }
    >
      <OrderLinesTable
        lines={lines}
        isKnown={isKnown}
        isPicked={isPicked}
        measureOf={(line) => {
          if (catalog === 'ingredients') return 'units';
          return byWeight.has(findItem(line) ?? '') ? 'kilograms' : 'pieces';
        }}
        onPick={(changed, isChosen) => {
          const ids = changed.map(({ id }) => id);
          setLeftOut((known) =>
            isChosen
              ? new Set([...known].filter((id) => !ids.includes(id)))
              : new Set([...known, ...ids]),
          );
        }}
        onChange={changeLine}
        onAdd={setAdded}
      />
      {added && (
        <ItemFromLineDialog
          catalog={catalog}
          line={added}
          onSaved={(itemId) => changeLine({ ...added, itemId })}
          onClose={() => setAdded(undefined)}
        />
      )}
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={translator(texts.unknownTitle)}
        description={translator(texts.unknownText)}
        confirmLabel={translator('ProductsXML.continue')}
        cancelLabel={translator('ProductsXML.cancel')}
        onConfirm={save}
      />
    </Panel>
  );
}
