import { Plus } from 'lucide-react';
import { useEffect, useLayoutEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { nearlyFullScreen } from '../../ui/overlay';
import { StateMessage } from '../../ui/state-message';
import { useTouch } from '../../ui/use-device';
import { ProductCatalog } from '../order-entry/product-catalog';
import { useStagedProductsStore } from '../order-entry/staged-products-store';
import { TabLineCard } from '../order-entry/tab-line-card';
import { warnOfGoneTab } from '../workspace/use-gone-tab';
import type { ExternalOrder } from './external-order';

/** Changes what a guest ordered elsewhere, who has perhaps called since. */
export function ExternalOrderItemEditor({
  order,
  isGone,
  onClose,
}: {
  order: ExternalOrder;
  /** Another register has completed or cancelled it. */
  isGone: boolean;
  onClose: () => void;
}) {
  const translator = useTranslator();
  const isTouch = useTouch();
  const { isAdding, startAdding, stopAdding } = useAdding();
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once.
  useEffect(() => {
    if (!isGone) return;
    warnOfGoneTab(isAdding ? pickedLines() : [], translator);
    onClose();
  }, [isGone]);
  return (
    <Dialog open onOpenChange={() => (isAdding ? stopAdding() : onClose())}>
      <DialogContent
        className={cn(
          'flex flex-col gap-0 p-0',
          isAdding ? nearlyFullScreen : 'max-h-[calc(100dvh-2rem)] max-w-2xl',
        )}
        // The first field would bring up the keyboard, over the lines.
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
      >
        <DialogHeader className="shrink-0 border-b py-3 pr-16 pl-5">
          <DialogTitle>{translator('ExternalOrders.editOrder')}</DialogTitle>
          <DialogDescription>{order.customerName}</DialogDescription>
        </DialogHeader>
        {isAdding ? (
          <ProductCatalog selectedTab={order} onCloseClick={stopAdding} onPayClick={stopAdding} />
        ) : (
          <>
            {order.items.length === 0 && <StateMessage title={translator('Tabs.noItemsInTab')} />}
            <ul className="min-h-0 grow overflow-y-auto overscroll-contain px-4">
              {order.items.map((line) => (
                <TabLineCard key={line.id} tabId={order.id} item={line} />
              ))}
            </ul>
            <div className="shrink-0 border-t p-4">
              <Button className="h-14 w-full text-base" onClick={startAdding}>
                <Plus />
                {translator('Tabs.addItem')}
              </Button>
            </div>
          </>
        )}
      </DialogContent>
    </Dialog>
  );
}

/** What the cashier had picked for a tab of the house waits until the products are free again. */
function useAdding() {
  const [waiting, setWaiting] = useState<ReturnType<typeof pickedLines>>();
  // Also when another register decides about the order meanwhile, and the editor goes with it.
  useLayoutEffect(() => waiting && (() => pick(waiting)), [waiting]);
  return {
    isAdding: waiting !== undefined,
    startAdding: () => {
      setWaiting(pickedLines());
      pick([]);
    },
    stopAdding: () => setWaiting(undefined),
  };
}

const pickedLines = () => useStagedProductsStore.getState().stagedProducts;

const pick = (stagedProducts: ReturnType<typeof pickedLines>) =>
  useStagedProductsStore.setState({ stagedProducts });
