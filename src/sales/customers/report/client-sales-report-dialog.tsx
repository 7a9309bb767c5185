import { max, min } from 'date-fns';
import { sumBy } from '../../../catalog/amounts/sum-by';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { Button } from '../../../ui/button';
import { DateRangePicker } from '../../../ui/date-picker';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '../../../ui/dialog';
import { Figure } from '../../../ui/figure';
import { ClientSalesReportTable } from './client-sales-report-table';
import { useClientSalesReport } from './use-client-sales-report';

export type Period = { from: Date; to: Date };

type ClientSalesReportDialogProps = {
  period: Period;
  onPeriodChange: (period: Period) => void;
  onClose: () => void;
};

/** What the saved customers bought. */
export function ClientSalesReportDialog({
  period,
  onPeriodChange,
  onClose,
}: ClientSalesReportDialogProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const ends = [period.from, period.to];
  const { data: rows, error, refetch } = useClientSalesReport(min(ends), max(ends));
  const revenue = rows && sumBy(rows, ({ totalSales }) => totalSales);
  const transactions = rows && sumBy(rows, ({ transactionCount }) => transactionCount);
  // A figure that is not known is no zero.
  const show = (value: string | undefined) => (rows ? value : '—');

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="max-w-4xl max-md:h-dvh max-md:max-w-none max-md:rounded-none max-md:border-0">
        <DialogHeader>
          <DialogTitle>{translator('Clients.salesReportTitle')}</DialogTitle>
          <DialogDescription>{translator('Clients.salesReportDesc')}</DialogDescription>
        </DialogHeader>
        <fieldset
          aria-label={translator('Clients.dateRange')}
          className="flex flex-wrap items-center gap-2"
        >
          <DateRangePicker
            {...period}
            formatString="PP"
            setFrom={(from) => onPeriodChange({ ...period, from })}
            setTo={(to) => onPeriodChange({ ...period, to })}
          />
        </fieldset>
        <div className="grid gap-2 md:grid-cols-3 md:gap-4">
          <Figure
            label={translator('Clients.totalRevenue')}
            value={show(formatAmount(revenue ?? 0))}
          />
          <Figure
            label={translator('Clients.totalTransactions')}
            value={show(String(transactions))}
          />
          <Figure
            label={translator('Clients.averageTicket')}
            value={show(formatAmount(transactions ? (revenue ?? 0) / transactions : 0))}
          />
        </div>
        <ClientSalesReportTable rows={rows} error={error} onRetry={refetch} />
        <DialogFooter>
          <Button variant="outline" onClick={onClose}>
            {translator('Global.close')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}
