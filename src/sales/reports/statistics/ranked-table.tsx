import type { ReactNode } from 'react';
import { useCurrency } from '../../../session/use-organization';
import { type RecordColumn, RecordTable } from '../../../ui/record-table';

type Ranked = { id: string; name: string; totalRevenue: number };

type RankedTableProps<Row extends Ranked> = {
  /** The best first. */
  rows: Row[];
  nameHeader: ReactNode;
  detail: Omit<RecordColumn<Row>, 'id'>;
  revenueHeader: ReactNode;
};

export function RankedTable<Row extends Ranked>({
  rows,
  nameHeader,
  detail,
  revenueHeader,
}: RankedTableProps<Row>) {
  const { formatAmount } = useCurrency();
  return (
    <RecordTable
      rows={rows.map((row, index) => ({ ...row, rank: index + 1 }))}
      getRowKey={({ id }) => id}
      tableFrom={540}
      columns={[
        { id: 'rank', header: '#', cell: ({ rank }) => rank },
        { id: 'name', header: nameHeader, cell: ({ name }) => name },
        { ...detail, id: 'detail' },
        {
          id: 'revenue',
          header: revenueHeader,
          cell: (row) => <b className="font-semibold">{formatAmount(row.totalRevenue)}</b>,
          align: 'right',
        },
      ]}
      renderNarrow={(row) => (
        <>
          <div className="flex justify-between gap-3 font-medium">
            <span className="min-w-0 break-words">
              {row.rank}. {row.name}
            </span>
            <span className="whitespace-nowrap">{formatAmount(row.totalRevenue)}</span>
          </div>
          <div className="text-muted-foreground">
            {detail.header}: {detail.cell(row)}
          </div>
        </>
      )}
    />
  );
}
