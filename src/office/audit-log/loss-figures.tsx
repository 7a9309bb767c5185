/*
 * Shows three figures over the losses it is given: the total, the products and the ingredients.
 * The sums come from summarizeLosses, and the quantities behind them are listed per unit, because
 * pieces and kilos can't be added up.
 */
import {
  type InventoryLoss,
  type LossSummary,
  summarizeLosses,
} from '../../catalog/losses/inventory-loss';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Figure } from '../../ui/figure';

/**
 * The order in which units are listed. A unit that is not here is left out of the notes, so a new
 * one has to be added.
 */
const LOSS_UNIT_ORDER = ['unit', 'kg', 'g', 'oz'] as const;

/** What the losses of a period add up to. */
export function LossFigures({ losses }: { losses: InventoryLoss[] }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { total, products, ingredients } = summarizeLosses(losses);

  const notes = (basis: string, { quantities }: LossSummary['products']) => {
    // Quantities of 2 kg and 3 units give the units first, then the kilos. Without any quantity
    // the note falls back to 0.
    const pieces = LOSS_UNIT_ORDER.filter((unit) => unit in quantities).map(
      (unit) => `${quantities[unit]} ${unit === 'unit' ? translator('Losses.unitShort') : unit}`,
    );
    return (
      <>
        {basis}
        <br />
        {pieces.join(' · ') || '0'}
      </>
    );
  };
  return (
    <div className="grid gap-3 md:grid-cols-3 md:gap-4">
      <Figure
        label={translator('Losses.totalLosses')}
        value={
          <span className={total > 0 ? 'text-destructive' : undefined}>{formatAmount(total)}</span>
        }
        notes={translator('Losses.totalBasis')}
      />
      <Figure
        label={translator('Losses.productLosses')}
        value={formatAmount(products.amount)}
        notes={notes(translator('Losses.atSalePrice'), products)}
      />
      <Figure
        label={translator('Losses.ingredientLosses')}
        value={formatAmount(ingredients.amount)}
        notes={notes(translator('Losses.atCost'), ingredients)}
      />
    </div>
  );
}
