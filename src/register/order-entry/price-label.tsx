import { useChargeRates } from '../../catalog/amounts/use-charge-rates';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';

type PriceLabelProps = {
  /** Net. */
  price: number;
  className?: string;
  /** After the price, as in "/ kg". */
  per?: string;
  /** What the customer pays stands below, not beside. */
  isStacked?: boolean;
  /** Without the words for what is included, where many prices stand together. */
  isBrief?: boolean;
  /** What the customer pays is the larger one, and on a phone the only one. */
  isOnBill?: boolean;
};

/**
 * A price, and what the customer pays for it where the organization shows that. In the catalog the net
 * price is a little larger, but the other is what everybody asks for: it is the one that stands out.
 */
export function PriceLabel({
  price,
  className,
  per = '',
  isStacked,
  isBrief,
  isOnBill,
}: PriceLabelProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { showIvaPrice, getPriceWithIva, includesService } = useChargeRates();
  const net = formatAmount(price) + per;
  if (!showIvaPrice || price <= 0) return <span className={className}>{net}</span>;
  return (
    <span className={className}>
      <span
        className={cn(
          'font-normal text-muted-foreground',
          isOnBill ? 'text-[max(0.75rem,0.85em)] max-sm:sr-only' : 'text-[max(0.75rem,0.875em)]',
        )}
      >
        {net}
      </span>{' '}
      <small
        className={cn(
          'font-semibold text-foreground',
          isOnBill ? 'text-[1em]' : 'text-[max(0.75rem,0.85em)]',
          isStacked ? 'block' : 'ml-0.5 whitespace-nowrap',
          isOnBill && 'max-sm:ml-0',
        )}
      >
        {formatAmount(getPriceWithIva(price))}
        {per}{' '}
        <span
          className={
            // The tile of a small phone has room for the amount alone.
            isBrief
              ? 'sr-only'
              : 'inline-block font-normal text-muted-foreground text-xs max-[389px]:sr-only'
          }
        >
          {translator(includesService ? 'Global.chargesIncluded' : 'Global.ivaIncluded')}
        </span>
      </small>
    </span>
  );
}
