import { type ReactNode, useState } from 'react';
import { useDayClosedGuard } from '../../cash/opening/use-day-closed-guard';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Status } from '../../ui/status';
import { ToggleGroup, ToggleGroupItem } from '../../ui/toggle-group';
import { useTabTotals } from '../workspace/use-tab-totals';
import type { ExternalOrder } from './external-order';
import { ExternalOrderBill } from './external-order-bill';
import { ExternalOrderPaymentPicker } from './external-order-payment-picker';
import { useExternalOrderWrites } from './use-external-order-writes';

const EXTERNAL_ORDER_PREP_MINUTES = [10, 15, 20, 25];

type CardProps = { order: ExternalOrder; onEdit: () => void };

/** A new order, to be accepted with the time that it will take. */
export function PendingOrderCard({ order, onEdit }: CardProps) {
  const translator = useTranslator();
  const { accept, cancel, isWriting } = useExternalOrderWrites(order);
  const [minutes, setMinutes] = useState('');
  return (
    <OrderCard order={order}>
      <div className="grid gap-2">
        <p id={`time-${order.id}`} className="font-medium text-sm">
          {translator('ExternalOrders.estimatedPrepTime')}
        </p>
        <ToggleGroup
          type="single"
          variant="outline"
          className="grid grid-cols-4"
          aria-labelledby={`time-${order.id}`}
          value={minutes}
          disabled={isWriting}
          onValueChange={(chosen) => chosen && setMinutes(chosen)}
        >
          {EXTERNAL_ORDER_PREP_MINUTES.map((time) => (
            <ToggleGroupItem key={time} value={String(time)}>
              {translator('ExternalOrders.minutes', { minutes: String(time) })}
            </ToggleGroupItem>
          ))}
        </ToggleGroup>
      </div>
      <div className="flex flex-wrap justify-end gap-2">
        <EditButton onClick={onEdit} />
        <Button variant="destructive" disabled={isWriting} onClick={() => cancel()}>
          {translator('ExternalOrders.reject')}
        </Button>
        <Button
          variant="ternary"
          disabled={isWriting || !minutes}
          onClick={() => accept(Number(minutes))}
        >
          {translator('ExternalOrders.accept')}
        </Button>
      </div>
    </OrderCard>
  );
}

const STATUS_TEXTS = {
  preparing: 'ExternalOrders.statusPreparing',
  ready: 'ExternalOrders.statusReady',
} as const;

/** An order that the kitchen has, until the guest has it and it is paid. */
export function ActiveOrderCard({ order, onEdit }: CardProps) {
  const translator = useTranslator();
  const canCharge = useDayClosedGuard();
  const { calculateTotal } = useTabTotals();
  const { cancel, complete, isWriting } = useExternalOrderWrites(order);
  const [asks, setAsks] = useState<'payment' | 'dismissal' | null>(null);
  const { externalOrderStatus: status, externalMetadata } = order;
  const statusText =
    STATUS_TEXTS[status as keyof typeof STATUS_TEXTS] ?? 'ExternalOrders.statusAccepted';

  const finish = async () => {
    if (!(await canCharge())) return;
    if (externalMetadata.paymentLocation === 'counter') setAsks('payment');
    else complete(calculateTotal(order));
  };
  return (
    <OrderCard order={order}>
      <div className="flex flex-wrap items-center gap-2">
        <p className="flex grow items-center gap-2 font-medium text-sm">
          <span className="size-2.5 animate-pulse rounded-full bg-success" />
          {translator(statusText)}
        </p>
        <EditButton onClick={onEdit} />
        <Button variant="outline" disabled={isWriting} onClick={() => setAsks('dismissal')}>
          {translator('ExternalOrders.dismissOrder')}
        </Button>
        <Button variant="ternary" className="max-sm:w-full" disabled={isWriting} onClick={finish}>
          {translator('ExternalOrders.markCompleted')}
        </Button>
      </div>
      {asks === 'payment' && (
        <ExternalOrderPaymentPicker
          total={calculateTotal(order)}
          onClose={() => setAsks(null)}
          onSelect={async (paymentMethodId, askedTotal) => {
            if (!(await canCharge())) return;
            setAsks(null);
            complete(askedTotal, paymentMethodId);
          }}
        />
      )}
      <ConfirmDialog
        open={asks === 'dismissal'}
        onOpenChange={() => setAsks(null)}
        title={translator('ExternalOrders.dismissOrderTitle')}
        description={translator('ExternalOrders.dismissOrderDescription')}
        confirmLabel={translator('ExternalOrders.dismissOrder')}
        cancelLabel={translator('Global.cancel')}
        confirmVariant="destructive"
        isConfirming={isWriting}
        onConfirm={() => cancel(() => setAsks(null))}
      />
    </OrderCard>
  );
}

function OrderCard({ order, children }: { order: ExternalOrder; children: ReactNode }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { calculateTotal } = useTabTotals();
  const { customer_phone: phone, orderType, paymentLocation } = order.externalMetadata;
  return (
    <li className="grid grid-cols-1 gap-4 rounded-lg border p-4" aria-label={order.customerName}>
      <header className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h3 className="break-words font-semibold text-lg leading-tight">{order.customerName}</h3>
          {phone && (
            <p className="break-words text-muted-foreground text-sm">
              {translator('Invoices.customerPhoneLabel')}: {phone}
            </p>
          )}
          <p className="mt-1.5 flex flex-wrap gap-1.5">
            {orderType === 'pickup' && (
              <Status>{translator('ExternalOrders.orderTypePickup')}</Status>
            )}
            {orderType === 'delivery' && (
              <Status tone="info">{translator('ExternalOrders.orderTypeDelivery')}</Status>
            )}
            <Status>
              {translator(
                paymentLocation === 'counter'
                  ? 'ExternalOrders.paymentAtCounter'
                  : 'ExternalOrders.paymentAtApp',
              )}
            </Status>
          </p>
        </div>
        <strong className="whitespace-nowrap text-lg leading-tight">
          {formatAmount(calculateTotal(order))}
        </strong>
      </header>
      <ExternalOrderBill order={order} />
      {children}
    </li>
  );
}

function EditButton({ onClick }: { onClick: () => void }) {
  const translator = useTranslator();
  return (
    <Button variant="outline" onClick={onClick}>
      {translator('ExternalOrders.editOrder')}
    </Button>
  );
}
