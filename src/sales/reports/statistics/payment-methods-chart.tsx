import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { Donut } from '../../../ui/charts/donut';
import { Panel } from '../../../ui/panel';
import { DownloadReportButton } from '../download-report-button';
import { describeMethodAmount, type PaymentMethodBreakdownRow } from '../payment-method-rows';
import type { SalesPeriod } from '../sales-period';
import { exportPaymentMethodsReport } from '../workbooks/payment-methods-report';

type PaymentMethodsChartProps = { methods: PaymentMethodBreakdownRow[]; period: SalesPeriod };

export function PaymentMethodsChart({ methods, period }: PaymentMethodsChartProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { from: startDate, to: endDate } = period;
  const amountOf = (row: PaymentMethodBreakdownRow | undefined) =>
    row && describeMethodAmount(row, formatAmount);

  return (
    <Panel
      title={translator('Sales.paymentMethodBreakdown')}
      actions={
        <DownloadReportButton
          report="payment methods report"
          isEmpty={methods.length === 0}
          done="Sales.paymentMethodsReportExported"
          failed="Sales.paymentMethodsExportError"
          write={(frame) =>
            exportPaymentMethodsReport({ data: methods, startDate, endDate }, frame)
          }
        />
      }
    >
      <div className="grid items-center gap-6 md:grid-cols-[minmax(0,1fr)_minmax(0,2fr)]">
        <Donut
          name={translator('Sales.paymentMethodBreakdown')}
          points={methods.map(({ name, total, color }) => ({ label: name, value: total, color }))}
          describe={(_, index) => amountOf(methods[index])}
        />
        <ul className="grid gap-3 text-sm">
          {methods.map((row) => (
            <li key={row.name} className="grid gap-1.5">
              <div className="flex flex-wrap justify-between gap-x-3">
                <span className="min-w-0 break-words">
                  {row.name}{' '}
                  <span className="text-muted-foreground">
                    ({row.transactions}{' '}
                    {translator(
                      row.transactions === 1 ? 'Sales.transaction' : 'Sales.transactions',
                    )}
                    )
                  </span>
                </span>
                <span className="ml-auto whitespace-nowrap font-semibold">{amountOf(row)}</span>
              </div>
              <div
                role="progressbar"
                aria-label={`${row.name} ${translator('Sales.excelPercentage')}`}
                aria-valuemin={0}
                aria-valuemax={100}
                aria-valuenow={Math.round(row.percentage)}
                className="h-1.5 overflow-hidden rounded-full bg-muted"
              >
                <div
                  className="h-full rounded-full"
                  style={{ width: `${row.percentage}%`, background: row.color }}
                />
              </div>
            </li>
          ))}
        </ul>
      </div>
    </Panel>
  );
}
