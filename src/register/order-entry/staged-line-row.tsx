import { Armchair, MessageSquareText } from 'lucide-react';
import { memo, useState } from 'react';
import { formatWeight } from '../../catalog/amounts/weights';
import { useTranslator } from '../../i18n/language-context';
import type { OrderLine } from '../../tabs/order-line';
import { Button } from '../../ui/button';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { CustomerPositionDialog } from './customer-position-dialog';
import { PriceLabel } from './price-label';
import { QuantityDialog } from './quantity-dialog';
import { stagedUnitPrice } from './staged-line';
import { StagedNotesDialog } from './staged-notes-dialog';
import { useStagedProductsStore } from './staged-products-store';
import { StagedQuantity } from './staged-quantity';

const { setWeight, updateNotes, updateCustomerPosition } = useStagedProductsStore.getState();

type OpenDialog = 'weight' | 'seat' | 'notes';

export const StagedLineRow = memo(({ line }: { line: OrderLine }) => {
  const translator = useTranslator();
  const hasSeats = useTabsUIStore((state) => state.viewMode === 'tables');
  const [openDialog, setOpenDialog] = useState<OpenDialog | null>(null);
  const close = () => setOpenDialog(null);
  const { product, quantity, modifiers, weightKg, notes, customerPosition } = line;
  const unitPrice = stagedUnitPrice(line);

  return (
    <li className="border-b px-3 py-2 last:border-0">
      <div className="flex justify-between gap-2 font-medium text-sm">
        <span className="min-w-0 break-words">{product.name}</span>
        <PriceLabel isStacked isBrief className="text-right" price={unitPrice * quantity} />
      </div>
      {modifiers && (
        <p className="text-muted-foreground text-xs">
          + {modifiers.map(({ name }) => name).join(' · ')}
        </p>
      )}
      {notes && <p className="whitespace-pre-line text-muted-foreground text-xs">{notes}</p>}
      {/* A price that finds no room beside the buttons stands above them. */}
      <div className="mt-1 flex flex-wrap items-center justify-end gap-0.5">
        {quantity > 1 && (
          <PriceLabel isStacked isBrief className="mr-auto text-xs" price={unitPrice} />
        )}
        <div className="flex items-center gap-0.5">
          {hasSeats && (
            <MarkedButton
              label={translator('ProductsCatalog.customerPosition')}
              isMarked={customerPosition !== undefined}
              onClick={() => setOpenDialog('seat')}
            >
              <Armchair />
            </MarkedButton>
          )}
          <MarkedButton
            label={translator('Global.notes')}
            isMarked={notes !== undefined || modifiers !== undefined}
            onClick={() => setOpenDialog('notes')}
          >
            <MessageSquareText />
          </MarkedButton>
          {weightKg === undefined ? (
            <StagedQuantity line={line} />
          ) : (
            <Button
              variant="outline"
              aria-label={translator('Tabs.adjustWeight')}
              onClick={() => setOpenDialog('weight')}
            >
              {formatWeight(weightKg)}
            </Button>
          )}
        </div>
      </div>
      {openDialog === 'weight' && (
        <QuantityDialog
          isWeighed
          productName={product.name}
          amount={weightKg ?? 0}
          onClose={close}
          onConfirm={(kg) => setWeight(line.id, kg)}
        />
      )}
      {openDialog === 'seat' && (
        <CustomerPositionDialog line={line} onClose={close} onSave={updateCustomerPosition} />
      )}
      {openDialog === 'notes' && (
        <StagedNotesDialog line={line} onClose={close} onSave={updateNotes} />
      )}
    </li>
  );
});

type MarkedButtonProps = {
  label: string;
  isMarked: boolean;
  onClick: () => void;
  children: React.ReactNode;
};

/** Its dot says that there is something behind it. */
function MarkedButton({ label, isMarked, onClick, children }: MarkedButtonProps) {
  return (
    <Button variant="ghost" size="icon" aria-label={label} title={label} onClick={onClick}>
      {children}
      {isMarked && (
        <span className="absolute top-1.5 right-1.5 size-2 rounded-full bg-destructive" />
      )}
    </Button>
  );
}
