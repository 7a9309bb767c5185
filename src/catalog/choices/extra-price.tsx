/*
 * Shows an extra price with a plus sign and, when showIvaPrice is set, a second amount with
 * charges and a note on what it includes.
 */
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { useChargeRates } from '../amounts/use-charge-rates';

/** What a wish adds to the price of its product, and to what the guest pays. */
export function ExtraPrice({ price }: { price: number }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  // With two amounts the first is muted and the second bold, so the charged one stands out; a
  // single amount is bold itself.
  const { showIvaPrice, includesService, getPriceWithIva } = useChargeRates();
  return (
    <p className="text-sm">
      <span className={showIvaPrice ? 'text-muted-foreground' : 'font-semibold'}>
        +{formatAmount(price)}
      </span>
      {showIvaPrice && (
        <>
          {' · '}
          <span className="font-semibold">+{formatAmount(getPriceWithIva(price))}</span>{' '}
          {translator(includesService ? 'Global.chargesIncluded' : 'Global.ivaIncluded')}
        </>
      )}
    </p>
  );
}
