/*
 * Two controlled pieces of an article form: a pair of number inputs for the amounts, and a switch
 * that takes an article out of tracking. Neither keeps state of its own. Each hands its parent a
 * partial change holding just the fields that moved, as strings straight from the input, and shows
 * whatever the parent passes back.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { SwitchRow } from '../../ui/switch-row';

type Stocked = { stock: string; minimumStockLevel: string };

type StockFieldsProps = Stocked & {
  id: string;
  labels: { stock: ReactNode; minimum: ReactNode };
  onChange: (change: Partial<Stocked>) => void;
  /**
   * Locks the amount alone; the minimum level can still be edited.
   */
  disableStock?: boolean;
  /** In kilograms, "1.250" is one and a quarter. */
  isSoldByWeight?: boolean;
};

/** How much there is, and from how little on it has to be ordered. */
export function StockFields({
  id,
  labels,
  stock,
  minimumStockLevel,
  onChange,
  disableStock,
  isSoldByWeight = false,
}: StockFieldsProps) {
  return (
    <div className="grid grid-cols-2 items-end gap-4">
      <Field id={`${id}-stock`} label={labels.stock}>
        <Input
          id={`${id}-stock`}
          type="number"
          isMoney={!isSoldByWeight}
          placeholder="0"
          className="text-right"
          disabled={disableStock}
          value={stock}
          onChange={(event) => onChange({ stock: event.target.value })}
        />
      </Field>
      <Field id={`${id}-minimum`} label={labels.minimum}>
        <Input
          id={`${id}-minimum`}
          type="number"
          isMoney={!isSoldByWeight}
          placeholder="5"
          className="text-right"
          value={minimumStockLevel}
          onChange={(event) => onChange({ minimumStockLevel: event.target.value })}
        />
      </Field>
    </div>
  );
}

type UntrackedSwitchProps = {
  id: string;
  checked: boolean;
  onChange: (change: { avoidTracking: boolean } & Partial<Stocked>) => void;
};

/**
 * Empty strings rather than zeros, so the inputs fall back to their placeholders.
 */
const NO_STOCK = { stock: '', minimumStockLevel: '' };

/**
 * Switching on sends the flag together with both amounts emptied. Switching off spreads `false`,
 * which adds no keys, so the change is just { avoidTracking: false } and amounts emptied earlier
 * do not come back.
 */
export function UntrackedSwitch({ id, checked, onChange }: UntrackedSwitchProps) {
  const translator = useTranslator();
  return (
    <SwitchRow
      id={id}
      label={translator('Products.trackProduct')}
      note={translator('Products.trackProductDesc')}
      checked={checked}
      onCheckedChange={(avoidTracking) =>
        onChange({ avoidTracking, ...(avoidTracking && NO_STOCK) })
      }
    />
  );
}
