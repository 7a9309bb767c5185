/*
 * Sums pieces and kilograms apart and joins the parts that have something to show.
 */
import { formatWeight, roundKg } from '../../catalog/amounts/weights';

/** "12 u / 1.5 kg" */
export function formatUnitsAndWeight(products: { quantity: number; soldByWeight: boolean }[]) {
  // Both kinds share the quantity field, so each pass takes only the products with the matching
  // flag.
  const sumOf = (weighed: boolean) =>
    products.reduce(
      (sum, { quantity, soldByWeight }) => (soldByWeight === weighed ? sum + quantity : sum),
      0,
    );
  const [units, kilograms] = [roundKg(sumOf(false)), sumOf(true)];
  // No pieces and 0.75 kg give only '750 g'. With nothing of either, the units stay, so the text
  // is '0 u' and not empty.
  return [units > 0 || kilograms <= 0 ? `${units} u` : '', kilograms > 0 && formatWeight(kilograms)]
    .filter(Boolean)
    .join(' / ');
}
