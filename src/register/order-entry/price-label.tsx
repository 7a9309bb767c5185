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
};

/** A price, and what the customer pays for it where the organization shows that. */
export function PriceLabel({ price, className, per = '', isStacked }: PriceLabelProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { showIvaPrice, getPriceWithIva, includesService } = useChargeRates();
  return (
    <span className={cn('tabular-nums', className)}>
      {formatAmount(price)}
      {per}
      {showIvaPrice && price > 0 && (
        <small
          className={cn(
            'whitespace-nowrap font-normal text-xs opacity-75',
            isStacked ? 'block' : 'ml-1.5',
          )}
        >
          {formatAmount(getPriceWithIva(price))}
          {per} {translator(includesService ? 'Global.chargesIncluded' : 'Global.ivaIncluded')}
        </small>
      )}
    </span>
  );
}
