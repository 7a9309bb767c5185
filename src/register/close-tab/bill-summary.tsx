/*
 * Shows what a bill comes to: the total in large type with its worth in another currency beside
 * it, and the list of amounts that lead up to it. Both parts only format figures that the caller
 * hands in, and keep no state.
 */
import { useTranslator } from '../../i18n/language-context';
import { formatCurrency } from '../../session/currency';
import { useOrganization } from '../../session/use-organization';
import { convertToOtherCurrency } from '../../tabs/payments/payments';
import type { TabTotals } from '../../tabs/tab-totals';

/** What is to be paid, readable from the other side of the counter. */
export function AmountToPay({ total }: { total: number }) {
  const translator = useTranslator();
  const { currentOrganization, formatAmount, getCurrentCurrency } = useOrganization();
  // Without an organization or a rate this is 0, and the second amount shows only if the
  // conversion still returns something.
  const rate = currentOrganization?.exchangeRate ?? 0;
  const other = convertToOtherCurrency(total, getCurrentCurrency(), rate);
  return (
    <div>
      <h3 className="text-muted-foreground text-sm">{translator('Tabs.amountToPay')}</h3>
      <p className="flex flex-wrap items-baseline gap-x-3 md:grid">
        <strong className="font-semibold text-4xl tracking-tight">{formatAmount(total)}</strong>
        {other && (
          <span className="text-muted-foreground">
            ≈ {formatCurrency(other.amount, other.currency)}
          </span>
        )}
      </p>
    </div>
  );
}

/** The amounts that make up the total. */
export function BillBreakdown({ totals }: { totals: TabTotals }) {
  const translator = useTranslator();
  const { formatAmount } = useOrganization();
  // Amounts carry no sign of their own here: a discountAmount of 1000 at 10% gets its minus from
  // the third element. The total has to stay last, because the bold type goes to the last row.
  const rows: [label: string, amount: number, sign?: string][] = [
    [translator('Global.subTotal'), totals.subtotal],
    [`${translator('Global.discount')} (${totals.discount}%):`, totals.discountAmount, '-'],
    [`${translator('serviceCharge.label')} (${totals.serviceChargeRate}%):`, totals.serviceCharge],
    [`${translator('iva.label')} (${totals.ivaRate}%):`, totals.iva],
    [translator('Tabs.tip'), totals.tip],
    [translator('Global.total'), totals.total],
  ];
  // Rows of 0 are left out, so a bill without tip or discount has no line for them. The label is
  // the key, so no two rows may share one.
  return (
    <dl className="grid gap-1 text-sm">
      {rows
        .filter(([, amount]) => amount !== 0)
        .map(([label, amount, sign]) => (
          <div key={label} className="flex justify-between gap-2 last:font-semibold">
            <dt>{label}</dt>
            <dd>
              {sign}
              {formatAmount(amount)}
            </dd>
          </div>
        ))}
    </dl>
  );
}
