/*
 * Collects the translated texts of the general sales report into one plain object. The list of
 * names feeds both the type and the lookup, so a name added there is translated and typed at once.
 */
import type { Translator } from '../../../i18n/translate';

/**
 * Without as const the names would widen to string, and a mistyped key would go unnoticed.
 */
const NAMES = [
  ...(['salesReport', 'period', 'date', 'time', 'customer', 'paymentMethod'] as const),
  ...(['subtotal', 'serviceCharge', 'serviceChargeRate', 'tip', 'discount'] as const),
  ...(['iva', 'ivaRate', 'total', 'declaredSales', 'undeclaredSales'] as const),
  ...(['tableTotal', 'globalTotal', 'dailySummary', 'day'] as const),
  ...(['totalTaxesCollected', 'totalServiceChargeCollected', 'totalTipsCollected'] as const),
  ...(['totalDeclaredSales', 'totalUndeclaredSales', 'totalDailySales'] as const),
  ...(['grossSales', 'netSales', 'totalTaxes', 'totalServiceCharge'] as const),
];

export type GeneralSalesTexts = Record<(typeof NAMES)[number], string>;

/**
 * toUpperCase returns a plain string; the cast keeps the literal, so that 'tip' is known to give
 * 'Sales.excelTip'.
 */
const capitalize = <Name extends string>(name: Name) =>
  (name.charAt(0).toUpperCase() + name.slice(1)) as Capitalize<Name>;

/** A worker has no dictionaries of its own. */
export const generalSalesTexts = (translator: Translator) =>
  Object.fromEntries(
    NAMES.map((name) => [name, translator(`Sales.excel${capitalize(name)}`)]),
  ) as GeneralSalesTexts;
