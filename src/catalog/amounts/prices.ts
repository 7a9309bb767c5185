/** Net prices keep 4 decimals, so that a final price typed in whole colones comes back exactly. */
export const PRICE_DECIMALS = 4;

/** Percentages added on top of a net price. */
export type ChargeRates = { ivaRate?: number; serviceChargeRate?: number };

const aboveZero = (rate: number | undefined) => (rate && rate > 0 ? rate : 0);

export const hasPriceSurcharges = (rates: ChargeRates) =>
  aboveZero(rates.ivaRate) > 0 || aboveZero(rates.serviceChargeRate) > 0;

export const getPriceMultiplier = (rates: ChargeRates) =>
  1 + aboveZero(rates.ivaRate) / 100 + aboveZero(rates.serviceChargeRate) / 100;

// `+ 0` turns the negative zero that rounding can leave into a plain 0.
export const roundPrice = (amount: number) =>
  Number.isFinite(amount)
    ? Math.round(amount * 10 ** PRICE_DECIMALS) / 10 ** PRICE_DECIMALS + 0
    : 0;

const twoDecimals = new Intl.NumberFormat('en-US', {
  useGrouping: false,
  minimumFractionDigits: 2,
  maximumFractionDigits: 2,
});

/** Whole cents. Read from the decimal text, since 1.005 × 100 is less than 100.5 in binary. */
export const toCents = (amount: number) =>
  Number.isFinite(amount) ? Number(twoDecimals.format(amount).replace('.', '')) + 0 : 0;

/** The one rounding of money that is shown, counted or stored. */
export const roundMoney = (amount: number) => toCents(amount) / 100;

export const formatMoneyTwoDecimals = (amount: number) => roundMoney(amount).toFixed(2);
export const formatPriceFourDecimals = (price: number) => roundPrice(price).toFixed(PRICE_DECIMALS);

/** What the customer pays for a net price, unrounded. */
export const applyPriceMultiplier = (netPrice: number, rates: ChargeRates) =>
  Number.isFinite(netPrice) ? netPrice * getPriceMultiplier(rates) : 0;

export function netPriceFromFinal(finalPrice: number, rates: ChargeRates) {
  const final = roundMoney(finalPrice);
  return hasPriceSurcharges(rates) ? roundPrice(final / getPriceMultiplier(rates)) : final;
}

/** The unit price of an order line. */
export function priceWithModifiers(
  product: { price: number },
  modifiers: readonly { price: number }[] = [],
) {
  const extra = modifiers.reduce((sum, modifier) => sum + (Number(modifier.price) || 0), 0);
  return roundPrice(product.price + roundPrice(extra));
}
