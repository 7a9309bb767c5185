import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { ConfirmDialog } from '../../../ui/confirm-dialog';
import { notify } from '../../../ui/notify';
import { Panel } from '../../../ui/panel';
import { Spinner } from '../../../ui/spinner';
import type { CatalogKind } from './catalog-kind';
import type { OpenedDelivery } from './delivery-lines';
import { DeliveryLinesTable } from './delivery-lines-table';
import { ItemFromLineDialog } from './item-from-line-dialog';
import { useDuplicateOrder, useReceiveOrder } from './use-receive-order';
import { useReceivedLines } from './use-received-lines';

type DeliveryLinesCardProps = { catalog: CatalogKind; opened: OpenedDelivery; onClose: () => void };

const TEXTS = {
  products: {
    save: 'ProductsXML.saveProducts',
    saving: 'ProductsXML.savingProducts',
    saved: 'ProductsXML.productsSaved',
    unknownTitle: 'ProductsXML.productsNotInInventoryTitle',
    unknownText: 'ProductsXML.productsNotInInventoryDesc',
    elsewhere: 'ProductsXML.notInProducts',
  },
  ingredients: {
    save: 'ProductsXML.saveIngredients',
    saving: 'ProductsXML.savingIngredients',
    saved: 'ProductsXML.ingredientsSaved',
    unknownTitle: 'ProductsXML.ingredientsNotInInventoryTitle',
    unknownText: 'ProductsXML.ingredientsNotInInventoryDesc',
    elsewhere: 'ProductsXML.notInIngredients',
  },
} as const;

/** The lines of a delivery, and the button that takes them into stock. */
export function DeliveryLinesCard({ catalog, opened, onClose }: DeliveryLinesCardProps) {
  const translator = useTranslator();
  const texts = TEXTS[catalog];
  const { order, writeId, pendingId } = opened;
  const { received, provider, pick, link, correct } = useReceivedLines(catalog, opened);
  const [linkedId, setLinkedId] = useState<string>();
  const [isAsking, setAsking] = useState(false);
  const { isDuplicateOrder, isUndecided } = useDuplicateOrder(order, catalog);
  const { mutate: receive, isPending } = useReceiveOrder(catalog);

  const linked = received.find(({ id }) => id === linkedId);
  const open = received.filter(({ isOpen }) => isOpen);
  const save = () => {
    setAsking(false);
    const lines = received.flatMap(({ name, item, cost, stock, isPicked }) =>
      isPicked && item && stock !== undefined ? [{ itemId: item.id, name, cost, stock }] : [],
    );
    // The other catalog may know them, but never what went back to the supplier.
    const linesLeftOut = received.filter(({ isPicked, isReturned }) => !isPicked && !isReturned);
    receive(
      { writeId, catalog, lines, order, linesLeftOut: linesLeftOut.length, pendingId },
      {
        onSuccess: () => {
          notify.success(`${lines.length} ${translator(texts.saved)}`);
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
          <span className={cn('flex flex-wrap gap-x-3', isDuplicateOrder && 'text-destructive')}>
            {order.providerName} <span className="font-normal">{order.orderId}</span>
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
          disabled={
            isPending ||
            isUndecided ||
            isDuplicateOrder ||
            !received.some(({ isPicked }) => isPicked)
          }
          onClick={() => (open.length === 0 ? save() : setAsking(true))}
        >
          {isPending && <Spinner />}
          {translator(isPending ? texts.saving : texts.save)}
        </Button>
      }
    >
      <DeliveryLinesTable
        catalog={catalog}
        lines={received}
        onPick={pick}
        onCorrect={correct}
        onLink={({ id }) => setLinkedId(id)}
      />
      {linked && (
        <ItemFromLineDialog
          catalog={catalog}
          line={linked.line}
          providerId={provider?.id}
          isKnown={linked.item !== undefined}
          onSaved={(itemId) => link(linked.id, itemId)}
          onClose={() => setLinkedId(undefined)}
        />
      )}
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={translator(texts.unknownTitle)}
        description={translator(
          open.every(({ item }) => !item) ? texts.unknownText : 'ProductsXML.linesLeftOut',
        )}
        confirmLabel={translator('ProductsXML.continue')}
        cancelLabel={translator('ProductsXML.cancel')}
        onConfirm={save}
      >
        <ul className="max-h-40 overflow-y-auto text-sm">
          {open.map(({ id, name }) => (
            <li key={id} className="break-words">
              {name}
            </li>
          ))}
        </ul>
        <p className="text-muted-foreground text-sm">{translator(texts.elsewhere)}</p>
      </ConfirmDialog>
    </Panel>
  );
}
