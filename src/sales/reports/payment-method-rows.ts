import { sumBy } from '../../catalog/amounts/sum-by';
import { formatCurrency } from '../../session/currency';
import { PAYMENT_METHOD_DOLLARS } from '../../tabs/payments/payment-method';
import { colorAt, SALES_CHART_COLORS } from './chart-colors';
import type { SalesRangeSummary } from './sales-totals';

export type PaymentMethodBreakdownRow = {
  /** In upper case. */
  name: string;
  transactions: number;
  total: number;
  /** As it was paid: dollars stay dollars. */
  originalAmount: number;
  percentage: number;
  /** 0 when no payment tells. */
  defaultPaymentMethodId: number;
  color: string | undefined;
};

/** The methods of a period, each in the colour that it has everywhere on the page. */
export function getPaymentMethodRows({
  sales,
  paymentMethodBreakdown,
}: Pick<SalesRangeSummary, 'sales' | 'paymentMethodBreakdown'>): PaymentMethodBreakdownRow[] {
  const whole = sumBy([...paymentMethodBreakdown.values()], ({ total }) => total);
  const kinds = new Map<string, number>();
  for (const { paymentMethod } of sales.flatMap((sale) => sale.paymentMethods)) {
    const { name, defaultPaymentMethodId = 0 } = paymentMethod;
    if (!kinds.has(name)) kinds.set(name, defaultPaymentMethodId);
  }
  return [...paymentMethodBreakdown].map(([name, { count, total, originalAmount }], index) => ({
    name: name.toUpperCase(),
    transactions: count,
    total,
    originalAmount,
    percentage: whole === 0 ? 0 : (total / whole) * 100,
    defaultPaymentMethodId: kinds.get(name) ?? 0,
    color: colorAt(SALES_CHART_COLORS, index),
  }));
}

/** Dollars as they lie in the drawer, and what they are worth: "$12.50 (₡6,250.00)". */
export const describeMethodAmount = (
  { defaultPaymentMethodId, originalAmount, total }: PaymentMethodBreakdownRow,
  formatAmount: (amount: number) => string,
) =>
  defaultPaymentMethodId === PAYMENT_METHOD_DOLLARS
    ? `${formatCurrency(originalAmount, 'USD')} (${formatAmount(total)})`
    : formatAmount(total);
