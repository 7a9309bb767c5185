import { format } from 'date-fns';
import { useTranslator } from '../../../i18n/language-context';
import { formatCurrency } from '../../../session/currency';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../../ui/dialog';
import { type AcceptedOrder, ORDER_DATE } from './accepted-orders-service';

type AcceptedOrderDetailsDialogProps = { order: AcceptedOrder; onClose: () => void };

/** What came with one delivery. */
export function AcceptedOrderDetailsDialog({ order, onClose }: AcceptedOrderDetailsDialogProps) {
  const translator = useTranslator();
  const { providerName, importedAt, importedBy, items } = order;
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-lg">
        <DialogHeader>
          <DialogTitle>{translator('Sales.itemsDetails')}</DialogTitle>
          <DialogDescription>
            {[providerName, format(importedAt, ORDER_DATE), importedBy].join(' • ')}
          </DialogDescription>
        </DialogHeader>
        <ul className="max-h-[60dvh] divide-y overflow-y-auto rounded-md border text-sm">
          {items.length === 0 && <li className="p-3">{translator('Global.noResults')}</li>}
          {items.map(({ name, cost, stock }, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a delivery never changes, and may bring the same item twice.
            <li key={place} className="flex items-center justify-between gap-3 px-3 py-2">
              <div className="min-w-0">
                <p className="truncate font-medium">{name}</p>
                <p className="text-muted-foreground">
                  {translator('Global.quantity')}: {stock}
                </p>
              </div>
              <p className="shrink-0">
                {translator('Global.cost')}: {formatCurrency(cost, 'CRC')}
              </p>
            </li>
          ))}
        </ul>
      </DialogContent>
    </Dialog>
  );
}
