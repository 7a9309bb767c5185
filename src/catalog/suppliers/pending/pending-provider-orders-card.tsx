import { isValid } from 'date-fns';
import { X } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { useDateFormatter } from '../../../i18n/use-date-formatter';
import { formatCurrency } from '../../../session/currency';
import { Button } from '../../../ui/button';
import { ConfirmDialog } from '../../../ui/confirm-dialog';
import { Panel } from '../../../ui/panel';
import { Spinner } from '../../../ui/spinner';
import { Status } from '../../../ui/status';
import { useTapShield } from '../../../ui/tap-shield';
import type { CatalogKind } from '../receiving/catalog-kind';
import type { ProviderOrder } from './provider-orders-service';
import { useDismissProviderOrder, usePendingProviderOrders } from './use-pending-provider-orders';

type PendingProviderOrdersCardProps = {
  catalog: CatalogKind;
  /** The one that is being opened. */
  openingId?: string;
  onOpen: (id: string) => void;
};

/** The invoices that suppliers sent by e-mail; nothing when there are none. */
export function PendingProviderOrdersCard({
  catalog,
  openingId,
  onOpen,
}: PendingProviderOrdersCardProps) {
  const translator = useTranslator();
  const { pendingInvoices, isLoading } = usePendingProviderOrders(catalog);
  const dismiss = useDismissProviderOrder();
  const [unwanted, setUnwanted] = useState<ProviderOrder>();
  if (isLoading) {
    return (
      <p className="flex items-center justify-center gap-2 rounded-lg border p-4 text-muted-foreground text-sm">
        <Spinner />
        {translator('ProductsXML.loadingPendingOrders')}
      </p>
    );
  }
  if (pendingInvoices.length === 0) return null;
  const nameOf = (order: ProviderOrder) =>
    order.providerName || order.providerTaxId || translator('ProductsXML.unknownProvider');
  const isBusy = openingId !== undefined || dismiss.isPending;
  return (
    <Panel
      flush
      title={
        <span className="flex items-center gap-2">
          {translator('ProductsXML.pendingOrdersTitle')}
          <Status tone="info">{pendingInvoices.length}</Status>
        </span>
      }
      description={translator(
        catalog === 'ingredients'
          ? 'ProductsXML.pendingOrdersDescIngredients'
          : 'ProductsXML.pendingOrdersDesc',
      )}
    >
      <ul className="divide-y">
        {pendingInvoices.map((order) => (
          <PendingProviderOrderRow
            key={order.id}
            order={order}
            name={nameOf(order)}
            isOpening={order.id === openingId}
            disabled={isBusy}
            onOpen={() => onOpen(order.id)}
            onDismiss={() => setUnwanted(order)}
          />
        ))}
      </ul>
      {unwanted && (
        <ConfirmDialog
          open
          onOpenChange={() => setUnwanted(undefined)}
          title={translator('ProductsXML.dismissOrderTitle', { name: nameOf(unwanted) })}
          description={translator('ProductsXML.dismissOrderDesc')}
          confirmLabel={translator('ProductsXML.dismissOrder')}
          cancelLabel={translator('ProductsXML.cancel')}
          confirmVariant="destructive"
          onConfirm={() => {
            dismiss.mutate(unwanted.id);
            setUnwanted(undefined);
          }}
        />
      )}
    </Panel>
  );
}

type PendingProviderOrderRowProps = {
  order: ProviderOrder;
  name: string;
  isOpening: boolean;
  disabled: boolean;
  onOpen: () => void;
  onDismiss: () => void;
};

function PendingProviderOrderRow({
  order,
  name,
  isOpening,
  disabled,
  onOpen,
  onDismiss,
}: PendingProviderOrderRowProps) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  // Dismissed, it leaves its place to the next one.
  useTapShield(true);
  const retrievedAt = new Date(order.retrievedAt ?? '');
  const details = [
    isValid(retrievedAt) && formatShortDate(retrievedAt),
    typeof order.total === 'number' && formatCurrency(order.total, 'CRC'),
  ].filter(Boolean);
  return (
    <li className="flex items-center gap-2 py-2 pr-2 pl-4">
      <div className="min-w-0 flex-1">
        <p className="break-words font-medium">{name}</p>
        <p className="text-muted-foreground text-sm">{details.join(' · ')}</p>
      </div>
      <Button
        type="button"
        variant="outline"
        disabled={disabled}
        aria-label={`${translator('ProductsXML.openOrder')}: ${name}`}
        onClick={onOpen}
      >
        {isOpening && <Spinner />}
        {translator('ProductsXML.openOrder')}
      </Button>
      <Button
        type="button"
        variant="ghost"
        size="icon"
        disabled={disabled}
        title={translator('ProductsXML.dismissOrder')}
        aria-label={`${translator('ProductsXML.dismissOrder')}: ${name}`}
        onClick={onDismiss}
      >
        <X />
      </Button>
    </li>
  );
}
