import { useTranslator } from '../../i18n/language-context';
import { formatQuantityOrWeight, roundKg } from '../amounts/weights';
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

type StockAdjustDialogProps = {
  mode: StockAdjustMode;
  article: { name: string; stock: number; isSoldByWeight?: boolean };
  /** Hears what is added; less than nothing when it is taken away. */
  onConfirm: (delta: number) => void;
  onClose: () => void;
};

/** Stock that arrives, or that is gone, outside of the sales. */
export function StockAdjustDialog({
  mode,
  article: { name, stock, isSoldByWeight = false },
  onConfirm,
  onClose,
}: StockAdjustDialogProps) {
  const translator = useTranslator();
  const texts = TEXTS[mode];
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
      onConfirm={(amount) => onConfirm(sign * amount)}
      onClose={onClose}
    />
  );
}
