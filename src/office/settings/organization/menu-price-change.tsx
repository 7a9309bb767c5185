import {
  applyPriceMultiplier,
  type ChargeRates,
  roundMoney,
} from '../../../catalog/amounts/prices';
import { useChargeRates } from '../../../catalog/amounts/use-charge-rates';
import { useProducts } from '../../../catalog/use-catalog';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';

/**
 * What a new rate does to the prices that guests pay, by an example. The menu keeps them net: typed as
 * printed, before the charge was on, they would rise by it.
 */
export function MenuPriceChange({ rates }: { rates: ChargeRates }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { chargeRates } = useChargeRates();
  const example = useProducts().productsForSales.find(({ price }) => price > 0);
  if (!example) return null;

  const priceWith = (all: ChargeRates) => roundMoney(applyPriceMultiplier(example.price, all));
  const before = priceWith(chargeRates);
  const after = priceWith({ ...chargeRates, ...rates });
  if (after === before) return null;
  return (
    <output className="font-medium text-sm text-warning">
      {translator('Settings.menuPriceChange', {
        product: example.name,
        before: formatAmount(before),
        after: formatAmount(after),
      })}
    </output>
  );
}
