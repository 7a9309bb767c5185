/*
 * Draws one staged line with its total, its wishes and the buttons to change it. The row changes
 * nothing about the seat, notes or weight itself: a tap sends a question with the line's id to the
 * parent. Units get their own quantity control, while a weighed line shows its weight as a button
 * that asks for another.
 */
import { Armchair, MessageSquareText } from 'lucide-react';
import { memo } from 'react';
import { formatWeight } from '../../catalog/amounts/weights';
import { useTranslator } from '../../i18n/language-context';
import type { OrderLine } from '../../tabs/order-line';
import { Button } from '../../ui/button';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { PriceLabel } from './price-label';
import { stagedUnitPrice } from './staged-line';
import type { LineQuestion } from './staged-line-dialog';
import { StagedQuantity } from './staged-quantity';

type StagedLineRowProps = { line: OrderLine; onAsk: (question: LineQuestion) => void };

/**
 * Skips drawing while line and onAsk are the same references, so the parent must pass a stable
 * callback. addUnits and changeWishes copy only the lines they change and return the others as
 * they were, which lets those rows rest.
 */
export const StagedLineRow = memo(({ line, onAsk }: StagedLineRowProps) => {
  const translator = useTranslator();
  // The seat button exists only in the tables view. A position the line already has is kept in the
  // other views, just not shown.
  const hasSeats = useTabsUIStore((state) => state.viewMode === 'tables');
  const ask = (about: LineQuestion['about']) => onAsk({ lineId: line.id, about });
  // Absent wishes must be undefined and not empty: an empty list of modifiers is truthy, so it
  // would draw a lone plus sign and put the dot on the notes button. changeWishes keeps to this by
  // turning blank notes and empty lists into undefined.
  const { product, quantity, modifiers, weightKg, notes, customerPosition } = line;
  // For three units at 4 the row shows 12 at the top and 4 beside the buttons; for a single unit
  // the second price would only repeat the first and is left out. For a weighed line this is
  // already the price of the whole weight, and canJoin never merges such lines.
  const unitPrice = stagedUnitPrice(line);

  return (
    <li className="border-b px-3 py-2 last:border-0">
      <div className="flex justify-between gap-2 font-medium text-sm">
        <span className="min-w-0 break-words">{product.name}</span>
        <PriceLabel
          isStacked
          isBrief
          className="text-right text-base leading-tight"
          price={unitPrice * quantity}
        />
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
              onClick={() => ask('seat')}
            >
              <Armchair />
            </MarkedButton>
          )}
          <MarkedButton
            label={translator('Global.notes')}
            isMarked={notes !== undefined || modifiers !== undefined}
            onClick={() => ask('notes')}
          >
            <MessageSquareText />
          </MarkedButton>
          {weightKg === undefined ? (
            <StagedQuantity line={line} />
          ) : (
            <Button
              variant="outline"
              aria-label={translator('Tabs.adjustWeight')}
              onClick={() => ask('weight')}
            >
              {formatWeight(weightKg)}
            </Button>
          )}
        </div>
      </div>
    </li>
  );
});

type MarkedButtonProps = {
  label: string;
  /**
   * The dot is purely visual; the accessible label stays the same with or without it.
   */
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
