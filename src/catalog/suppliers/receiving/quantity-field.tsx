import { useTranslator } from '../../../i18n/language-context';
import { cn } from '../../../ui/cn';
import { Input } from '../../../ui/input';
import { priceText } from '../../amounts/price-text';
import { unitName } from '../../ingredients/ingredient-units';
import type { CatalogKind } from './catalog-kind';
import type { ReceivedLine } from './use-received-lines';

type QuantityFieldProps = {
  catalog: CatalogKind;
  line: ReceivedLine;
  onCorrect: (line: ReceivedLine, values: { stock: number }) => void;
};

/** What goes into stock, counted like the article. Below it what the invoice says, where that differs. */
export function QuantityField({ catalog, line, onCorrect }: QuantityFieldProps) {
  const translator = useTranslator();
  const { item, name, stock } = line;
  const delivered = line.line;
  const isWeight = item?.unit === 'kg';
  // Of products that are sold by the piece there are no halves.
  const isWhole = catalog === 'products' && item?.unit === 'unit';
  const isConverted = stock !== delivered.stock && !delivered.corrected;
  const amount = `${delivered.stock} ${delivered.unit}`;
  return (
    <div className="ml-auto grid w-fit justify-items-end gap-1">
      <Input
        type="number"
        isMoney={!isWeight}
        min={0}
        aria-label={`${translator('ProductsXML.quantity')}: ${name}`}
        className="h-9 pointer-coarse:h-11 w-24 text-right"
        value={isWeight || stock === undefined ? (stock ?? '') : priceText(stock)}
        onValueChange={(typed) => onCorrect(line, { stock: isWhole ? Math.trunc(typed) : typed })}
      />
      {isConverted && item && (
        <span
          className={cn(
            'max-w-44 whitespace-normal text-muted-foreground text-xs',
            stock === undefined && 'font-medium text-warning',
          )}
        >
          {stock === undefined
            ? translator('ProductsXML.askAmount', { amount, unit: unitName(item.unit, translator) })
            : amount}
        </span>
      )}
    </div>
  );
}
