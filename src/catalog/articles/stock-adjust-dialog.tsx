import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { formatQuantityOrWeight, roundKg } from '../amounts/weights';
import { useWriteId } from '../use-write-id';
import { AmountDialog } from './amount-dialog';

const TEXTS = {
  add: {
    title: 'Products.addStock',
    units: 'Products.addStockDescription',
    weight: 'Products.addStockDescriptionWeight',
    label: 'Products.quantityToAdjust',
  },
  remove: {
    title: 'Products.removeStock',
    units: 'Products.removeStockDescription',
    weight: 'Products.removeStockDescriptionWeight',
    label: 'Products.quantityToAdjust',
  },
  take: {
    title: 'Products.takeFromStockroom',
    units: 'Products.takeFromStockroomDescription',
    weight: 'Products.takeFromStockroomDescriptionWeight',
    label: 'Products.quantityToRemove',
  },
} as const;

export type StockAdjustMode = keyof typeof TEXTS;

/** What is added; less than nothing when it is taken away. */
export type StockChange = { writeId: string; delta: number };

type StockAdjustDialogProps = {
  mode: StockAdjustMode;
  article: { name: string; stock: number; isSoldByWeight?: boolean };
  isSaving: boolean;
  onConfirm: (change: StockChange) => void;
  onClose: () => void;
};

/** Stock that arrives, or that is gone, outside of the sales. Stays until it is recorded. */
export function StockAdjustDialog({
  mode,
  article,
  isSaving,
  onConfirm,
  onClose,
}: StockAdjustDialogProps) {
  const translator = useTranslator();
  const texts = TEXTS[mode];
  // Read again after a lost answer, the stock has the change in it, and "Confirm" would seem to repeat it.
  const [{ name, stock, isSoldByWeight = false }] = useState(article);
  const writeIdOf = useWriteId();
  const sign = mode === 'add' ? 1 : -1;
  const written = (amount: number) => formatQuantityOrWeight(roundKg(amount), isSoldByWeight);

  return (
    <AmountDialog
      title={translator(texts.title)}
      description={translator(isSoldByWeight ? texts.weight : texts.units, { productName: name })}
      label={translator(texts.label)}
      isSoldByWeight={isSoldByWeight}
      most={mode === 'add' ? undefined : stock}
      note={(amount) => (
        <>
          <span>
            {translator('Products.currentStock')}: {written(stock)}
          </span>
          <span className="text-foreground">
            {translator('Products.newStockPreview', {
              newStock: written(Math.max(0, stock + sign * amount)),
            })}
          </span>
        </>
      )}
      isSaving={isSaving}
      onConfirm={(amount) => onConfirm({ writeId: writeIdOf(amount), delta: sign * amount })}
      onClose={onClose}
    />
  );
}
