import { type ReactNode, useLayoutEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Dialog, DialogContent, DialogHeader, DialogTitle } from '../../ui/dialog';
import { StateMessage } from '../../ui/state-message';
import { Tabs, TabsButton, TabsContent, TabsList } from '../../ui/tabs';
import { shieldFromNews, useShieldUnasked } from '../../ui/tap-shield';
import type { ExternalOrder } from './external-order';
import { ActiveOrderCard, PendingOrderCard } from './external-order-card';
import { ExternalOrderItemEditor } from './external-order-item-editor';

type Orders = { pendingOrders: ExternalOrder[]; activeOrders: ExternalOrder[] };

/** The orders from outside: what is new, and what is being prepared. */
export function ExternalOrdersModal({
  isOpen,
  isAskedFor,
  onClose,
  ...orders
}: Orders & { isOpen: boolean; isAskedFor: boolean; onClose: () => void }) {
  const translator = useTranslator();
  useShieldUnasked(isOpen && !isAskedFor);
  return (
    <Dialog open={isOpen} onOpenChange={(open) => !open && onClose()}>
      <DialogContent
        aria-describedby={undefined}
        // It opens by itself, so it has to be out of the way at once.
        onInteractOutside={undefined}
        onEscapeKeyDown={undefined}
        className="h-dvh max-w-3xl grid-rows-[auto_minmax(0,1fr)] overflow-hidden p-4 sm:h-[min(44rem,calc(100dvh-3rem))] sm:p-6"
      >
        <DialogHeader className="pr-12">
          <DialogTitle className="leading-9">{translator('ExternalOrders.title')}</DialogTitle>
        </DialogHeader>
        <OrderLists {...orders} />
      </DialogContent>
    </Dialog>
  );
}

const firstList = ({ pendingOrders, activeOrders }: Orders) =>
  pendingOrders.length === 0 && activeOrders.length > 0 ? 'active' : 'new';

function OrderLists({ pendingOrders, activeOrders }: Orders) {
  const translator = useTranslator();
  const counts = `${pendingOrders.length}/${activeOrders.length}`;
  const [shown, setShown] = useState({
    list: firstList({ pendingOrders, activeOrders }),
    counts,
  });
  if (shown.counts !== counts) {
    setShown({ list: firstList({ pendingOrders, activeOrders }), counts });
  }
  // Kept here: an order changes its card when another register accepts it, while somebody adds to it.
  const [edited, setEdited] = useState<ExternalOrder>();
  const newest = [...pendingOrders, ...activeOrders].find(({ id }) => id === edited?.id);
  // The order that moves up, or the new one above it, comes to lie under the finger.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever an order comes or goes.
  useLayoutEffect(shieldFromNews, [counts]);
  return (
    <Tabs
      value={shown.list}
      onValueChange={(list) => setShown({ list, counts })}
      className="flex min-h-0 flex-col"
    >
      <TabsList className="w-full shrink-0 *:flex-1">
        <TabsButton value="new">
          {translator('ExternalOrders.new')} ({pendingOrders.length})
        </TabsButton>
        <TabsButton value="active">
          {translator('ExternalOrders.inProgress')} ({activeOrders.length})
        </TabsButton>
      </TabsList>
      <OrderList value="new" none={translator('ExternalOrders.noNewOrders')}>
        {pendingOrders.map((order) => (
          <PendingOrderCard key={order.id} order={order} onEdit={() => setEdited(order)} />
        ))}
      </OrderList>
      <OrderList value="active" none={translator('ExternalOrders.noActiveOrders')}>
        {activeOrders.map((order) => (
          <ActiveOrderCard key={order.id} order={order} onEdit={() => setEdited(order)} />
        ))}
      </OrderList>
      {edited && (
        <ExternalOrderItemEditor
          order={newest ?? edited}
          isGone={!newest}
          onClose={() => setEdited(undefined)}
        />
      )}
    </Tabs>
  );
}

/** It stays while the other list shows: a payment that somebody has begun must not go with it. */
const OrderList = ({
  value,
  none,
  children,
}: {
  value: string;
  none: string;
  children: ReactNode[];
}) => (
  <TabsContent
    forceMount
    value={value}
    className="-mx-1 min-h-0 grow overflow-y-auto overscroll-contain px-1 data-[state=inactive]:hidden"
  >
    {children.length > 0 ? (
      <ul className="grid grid-cols-1 gap-3">{children}</ul>
    ) : (
      <StateMessage title={none} />
    )}
  </TabsContent>
);
