import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { getTabDiscountAmount } from '../../tabs/tab-totals';
import { cn } from '../../ui/cn';
import type { Sale } from '../sale';

/** The amounts that make up the total of a sale. */
export function SaleSummary({ sale }: { sale: Sale }) {
  const translator = useTranslator();
  const { serviceCharge = 0, iva = 0, tip = 0, discount } = sale;
  const withRate = (label: string, rate = 0) => `${label} (${rate}%)`;
  return (
    <dl className="grid gap-1.5 text-sm">
      <Row label={translator('Global.subTotal')} amount={sale.subtotal} />
      {discount > 0 && (
        <Row
          label={withRate(translator('Global.discount'), discount)}
          amount={getTabDiscountAmount(sale)}
          isTakenOff
        />
      )}
      {serviceCharge > 0 && (
        <Row
          label={withRate(translator('serviceCharge.label'), sale.serviceChargeRate)}
          amount={serviceCharge}
        />
      )}
      {iva > 0 && <Row label={withRate(translator('iva.label'), sale.ivaRate)} amount={iva} />}
      <Row label={translator('Global.total')} amount={sale.total} isTotal />
      {/* Below the total, which leaves it out like every figure of the sales. */}
      {tip > 0 && <Row label={translator('Tabs.tip')} amount={tip} />}
    </dl>
  );
}

type RowProps = { label: string; amount: number; isTotal?: boolean; isTakenOff?: boolean };

function Row({ label, amount, isTotal, isTakenOff }: RowProps) {
  const { formatAmount } = useCurrency();
  return (
    <div className={cn('flex justify-between gap-3', isTotal && 'border-t pt-2 font-semibold')}>
      <dt className={cn(!isTotal && 'text-muted-foreground')}>{label}:</dt>
      <dd className="whitespace-nowrap">
        {isTakenOff && '-'}
        {formatAmount(amount)}
      </dd>
    </div>
  );
}
