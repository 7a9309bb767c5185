import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { cn } from '../../../ui/cn';
import { Panel } from '../../../ui/panel';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';
import type { HourlySalesRow } from '../hourly-sales';

type HourlySalesTableProps = {
  rows: HourlySalesRow[];
  /** Of all 24 hours. */
  dayRevenue: number;
  showDailyAverage: boolean;
};

export function HourlySalesTable({ rows, dayRevenue, showDailyAverage }: HourlySalesTableProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const shareOf = ({ revenue }: HourlySalesRow) =>
    dayRevenue === 0 ? '0%' : `${((revenue / dayRevenue) * 100).toFixed(1)}%`;

  const columns: RecordColumn<HourlySalesRow>[] = [
    { id: 'hour', header: translator('Sales.hour'), cell: ({ label }) => label },
    {
      id: 'count',
      header: translator('Sales.salesCount'),
      cell: ({ salesCount }) => salesCount,
      align: 'right',
    },
    {
      id: 'revenue',
      header: translator('Sales.revenue'),
      cell: ({ revenue }) => (
        <span className={cn(revenue > 0 && 'font-semibold text-success')}>
          {formatAmount(revenue)}
        </span>
      ),
      align: 'right',
    },
    {
      id: 'average',
      header: translator('Sales.perDayAverage'),
      cell: ({ avgRevenuePerDay }) => formatAmount(avgRevenuePerDay),
      align: 'right',
    },
    {
      id: 'ticket',
      header: translator('Sales.avgTicket'),
      cell: ({ avgTicket }) => formatAmount(avgTicket),
      align: 'right',
    },
    {
      id: 'share',
      header: translator(showDailyAverage ? 'Sales.percentOfTotal' : 'Sales.percentOfDay'),
      cell: shareOf,
      align: 'right',
    },
  ];
  const muted = (column: RecordColumn<HourlySalesRow>): RecordColumn<HourlySalesRow> => ({
    ...column,
    cell: (row) => (
      <span className={cn(row.salesCount === 0 && 'text-muted-foreground')}>
        {column.cell(row)}
      </span>
    ),
  });

  return (
    <Panel flush>
      <RecordTable
        rows={rows}
        getRowKey={({ hour }) => hour}
        columns={columns.filter(({ id }) => showDailyAverage || id !== 'average').map(muted)}
        renderNarrow={(row) => (
          <div className={cn(row.salesCount === 0 && 'text-muted-foreground')}>
            <div className="flex justify-between gap-3 font-medium">
              <span>{row.label}</span>
              <span className={cn(row.revenue > 0 && 'text-success')}>
                {formatAmount(row.revenue)}
              </span>
            </div>
            <div className="flex justify-between gap-3 text-muted-foreground">
              <span>
                {row.salesCount} × {formatAmount(row.avgTicket)}
              </span>
              <span>{shareOf(row)}</span>
            </div>
          </div>
        )}
      />
    </Panel>
  );
}
