import { useTranslator } from '../../i18n/language-context';
import { convertToOtherCurrency } from '../../pos/payments';
import { formatCurrency } from '../../session/currency';
import { useOrganization } from '../../session/use-organization';
import type { PaymentState } from './use-payment';

/** What is to be paid, and why. */
export function BillSummary({ totals }: Pick<PaymentState, 'totals'>) {
  const translator = useTranslator();
  const { currentOrganization, formatAmount, getCurrentCurrency } = useOrganization();
  const other = convertToOtherCurrency(
    totals.total,
    getCurrentCurrency(),
    currentOrganization?.exchangeRate ?? 0,
  );
  const rows: [label: string, amount: number][] = [
    [translator('Global.subTotal'), totals.subtotal],
    [`${translator('Global.discount')} (${totals.discount}%):`, -totals.discountAmount],
    [`${translator('serviceCharge.label')} (${totals.serviceChargeRate}%):`, totals.serviceCharge],
    [`${translator('iva.label')} (${totals.ivaRate}%):`, totals.iva],
    [translator('Tabs.tip'), totals.tip],
  ];
  return (
    <section className="grid content-start gap-4">
      <div>
        <h3 className="text-muted-foreground text-sm">{translator('Tabs.amountToPay')}</h3>
        <p className="font-semibold text-4xl tracking-tight">{formatAmount(totals.total)}</p>
        {other && (
          <p className="mt-1 text-muted-foreground">
            ≈ {formatCurrency(other.amount, other.currency)}
          </p>
        )}
      </div>
      <dl className="grid grid-cols-[1fr_auto] gap-x-6 gap-y-1 text-sm">
        {rows.map(
          ([label, amount]) =>
            amount !== 0 && <Row key={label} label={label} amount={formatAmount(amount)} />,
        )}
      </dl>
    </section>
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
