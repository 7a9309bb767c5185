/*
 * Lays out what a tab comes to as pairs of label and amount: the subtotal first, then the
 * discount, service charge and IVA where they apply, and the total last in heavier type. The
 * figures come ready from useTabTotals; here they are only chosen, labelled and formatted.
 */
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import type { Tab } from '../../tabs/tab';
import { useTabTotals } from '../workspace/use-tab-totals';

/** What the tab comes to, and why. */
export function TabTotalsTable({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const totals = useTabTotals().calculateTotals(tab);
  const { subtotal, discountAmount, serviceCharge, serviceChargeRate, iva, ivaRate } = totals;

  // The label is also the React key of its row, so no two rows may share one.
  const rows: [label: string, amount: string][] = [
    [`${translator('Global.subTotal')}:`, formatAmount(subtotal)],
  ];
  // This looks at the percentage, not the amount, so a tab with 10% off shows the row even when
  // nothing is taken off yet.
  if (tab.discount > 0) {
    const label = `${translator('Global.discount')} (${tab.discount}%):`;
    // The minus is put before the formatted text, so discountAmount has to be a positive number.
    rows.push([label, `-${formatAmount(discountAmount)}`]);
  }
  if (serviceCharge > 0) {
    rows.push([
      `${translator('Tabs.service')} (${serviceChargeRate}%):`,
      formatAmount(serviceCharge),
    ]);
  }
  if (iva > 0) rows.push([`IVA (${ivaRate}%):`, formatAmount(iva)]);

  return (
    <dl className="grid grid-cols-[1fr_auto] gap-x-6 gap-y-0.5 text-sm">
      {rows.map(([label, amount]) => (
        <Row key={label} label={label} amount={amount} />
      ))}
      <dt className="mt-1 font-semibold text-base">{translator('Global.total')}:</dt>
      <dd className="mt-1 text-right font-semibold text-base">{formatAmount(totals.total)}</dd>
    </dl>
  );
}

function Row({ label, amount }: { label: string; amount: string }) {
  return (
    <>
      <dt className="text-muted-foreground">{label}</dt>
      <dd className="text-right">{amount}</dd>
    </>
  );
}
