import { formatPriceFourDecimals } from './prices';

/** A price for a field: four decimals unless two are enough, since three would read as thousands. */
export const priceText = (price: number) =>
  Number(price.toFixed(2)) === price ? String(price) : formatPriceFourDecimals(price);
