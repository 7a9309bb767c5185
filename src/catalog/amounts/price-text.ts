import {
  applyPriceMultiplier,
  type ChargeRates,
  formatMoneyTwoDecimals,
  formatPriceFourDecimals,
  netPriceFromFinal,
} from './prices';
import { readTypedAmount } from './typed-amount';

/** A price for a field: four decimals unless two are enough, since three would read as thousands. */
export const priceText = (price: number) =>
  Number(price.toFixed(2)) === price ? String(price) : formatPriceFourDecimals(price);

/** Undefined while the text is no price. */
export function netPriceText(final: string, rates: ChargeRates) {
  const amount = readTypedAmount(final);
  return amount >= 0 ? formatPriceFourDecimals(netPriceFromFinal(amount, rates)) : undefined;
}

export function finalPriceText(price: string, rates: ChargeRates) {
  const net = readTypedAmount(price);
  return Number.isFinite(net) ? formatMoneyTwoDecimals(applyPriceMultiplier(net, rates)) : '';
}
