import { format } from 'date-fns';
import { describeFailure } from '../../../i18n/describe-failure';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { ReadFailure } from '../../../ui/read-failure';
import { RecordTable } from '../../../ui/record-table';
import { Skeleton } from '../../../ui/skeleton';
import { StateMessage } from '../../../ui/state-message';
import type { ClientSalesReportRow } from './client-sales';

type ClientSalesReportTableProps = {
  rows: ClientSalesReportRow[] | undefined;
  error: unknown;
  onRetry: () => void;
};

const dateOf = (row: ClientSalesReportRow) => format(row.lastPurchaseDate, 'dd-MM-yyyy');

export function ClientSalesReportTable({ rows, error, onRetry }: ClientSalesReportTableProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();

  const countOf = ({ transactionCount }: ClientSalesReportRow) =>
    `${transactionCount} ${translator(transactionCount === 1 ? 'Sales.transaction' : 'Sales.transactions')}`;

  if (!rows && error) {
    return (
      <ReadFailure
        title={translator('Global.error')}
        text={describeFailure(error, translator) || translator('Errors.unexpectedError')}
        onRetry={onRetry}
      />
    );
  }
  if (!rows) {
    return (
      <div className="grid gap-2" role="status" aria-label={translator('Global.loading')}>
        {['head', 1, 2, 3, 4, 5].map((bar) => (
          <Skeleton key={bar} className="h-9" />
        ))}
      </div>
    );
  }
  if (rows.length === 0) {
    return (
      <StateMessage
        title={translator('Clients.noSavedClientSalesFound')}
        text={translator('Clients.noSavedClientSalesDescription')}
      />
    );
  }
  return (
    <div className="max-h-[40dvh] overflow-y-auto rounded-lg border [--page-head:0px] max-md:max-h-none">
      <RecordTable
        rows={rows}
        getRowKey={(_, index) => index}
        columns={[
          { id: 'client', header: translator('Clients.client'), cell: (row) => row.clientName },
          {
            id: 'identification',
            header: translator('Clients.identification'),
            cell: (row) => row.identification || '—',
          },
          {
            id: 'count',
            header: translator('Clients.transactionCount'),
            cell: (row) => row.transactionCount,
            align: 'right',
          },
          {
            id: 'last',
            header: translator('Clients.lastPurchaseDate'),
            cell: dateOf,
            align: 'right',
          },
          {
            id: 'total',
            header: translator('Clients.totalPurchases'),
            cell: (row) => formatAmount(row.totalSales),
            align: 'right',
          },
        ]}
        renderNarrow={(row) => (
          <>
            <div className="flex justify-between gap-3 font-medium">
              <span className="min-w-0 break-words">{row.clientName}</span>
              <span className="whitespace-nowrap">{formatAmount(row.totalSales)}</span>
            </div>
            <div className="flex flex-wrap gap-x-2 text-muted-foreground text-xs *:whitespace-nowrap">
              {row.identification && <span>{row.identification}</span>}
              <span>{countOf(row)}</span>
              <span className="ml-auto">{dateOf(row)}</span>
            </div>
          </>
        )}
      />
    </div>
  );
}
