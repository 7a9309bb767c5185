import { useState } from 'react';
import { AmountPicker } from '../../catalog/amounts/amount-picker';
import { WeightHelpPopover } from '../../catalog/amounts/weight-help-popover';
import {
  calculateWeightLinePrice,
  formatWeight,
  parseWeightToKg,
  type WeightUnit,
} from '../../catalog/amounts/weights';
import type { Product } from '../../catalog/products/product';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Label } from '../../ui/label';
import { LineDialog } from './line-dialog';
import { PriceLabel } from './price-label';

type WeightEntryDialogProps = {
  /** Its price is per kilogram. */
  product: Product;
  onClose: () => void;
  onConfirm: (weightKg: number) => void;
};

/** Asks what the scale shows, and says what it costs. */
export function WeightEntryDialog({ product, onClose, onConfirm }: WeightEntryDialogProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [text, setText] = useState('');
  const [unit, setUnit] = useState<WeightUnit>('g');
  const weightKg = parseWeightToKg(text, unit);
  const pricePerKg = formatAmount(product.price);

  return (
    <LineDialog
      title={translator('ProductsCatalog.enterWeightTitle')}
      description={
        <>
          {product.name} — {pricePerKg} {translator('Products.pricePerKgBadge')}
          <br />
          {translator('ProductsCatalog.enterWeightDesc')}
        </>
      }
      confirmLabelKey="ProductsCatalog.confirmWeight"
      canConfirm={weightKg !== undefined}
      onClose={onClose}
      onConfirm={() => weightKg !== undefined && onConfirm(weightKg)}
    >
      <div className="grid gap-2">
        <div className="flex items-center gap-1">
          <Label htmlFor="weight">{translator('ProductsCatalog.weightLabel')}</Label>
          <WeightHelpPopover />
        </div>
        <AmountPicker
          autoFocus
          id="weight"
          mode="weight"
          text={text}
          onTextChange={setText}
          unit={unit}
          onUnitChange={setUnit}
        />
        {text.trim() && weightKg === undefined && (
          <p className="text-destructive text-sm">{translator('ProductsCatalog.weightInvalid')}</p>
        )}
      </div>
      {weightKg !== undefined && (
        <div className="rounded-md bg-muted p-3 text-sm">
          <p className="text-muted-foreground">
            {translator('ProductsCatalog.weightPriceBreakdown', {
              weight: formatWeight(weightKg),
              pricePerKg,
            })}
          </p>
          <p className="font-medium text-base">
            {translator('ProductsCatalog.weightCalculatedPrice')}:{' '}
            <PriceLabel price={calculateWeightLinePrice(product.price, weightKg)} />
          </p>
        </div>
      )}
    </LineDialog>
  );
}
