import { Eye, Printer } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { Panel } from '../../ui/panel';
import { type RecordColumn, RecordTable } from '../../ui/record-table';
import { Spinner } from '../../ui/spinner';
import { Status } from '../../ui/status';
import type { CashBalance } from '../cash-day';
import { toLocalDate } from '../close-out-dates';
import { formatSigned, judgeDifference } from '../money';
import { useCountSettings } from '../use-count-settings';

const RECENT_BALANCES_LIMIT = 10;

type RecentBalancesTableProps = {
  balances: CashBalance[];
  shownDate: string;
  reprintingId: string | null;
  onView: (date: string) => void;
  onReprint: (balance: CashBalance) => void;
};

/** The close-outs of the last days, to look at and to print again. */
export function RecentBalancesTable(props: RecentBalancesTableProps) {
  const { balances, shownDate, onView } = props;
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const { isExpectedShown } = useCountSettings();
  if (balances.length === 0) return null;

  const columns: (RecordColumn<CashBalance> | false)[] = [
    {
      id: 'date',
      header: translator('Cash.date'),
      cell: ({ date }) => formatShortDate(toLocalDate(date)),
    },
    {
      id: 'cash',
      header: translator(isExpectedShown ? 'Cash.cashExpAct' : 'Cash.cash'),
      align: 'right',
      cell: (balance) => <Amounts expected={balance.expectedCash} actual={balance.actualCash} />,
    },
    isExpectedShown && {
      id: 'cash-difference',
      header: translator('Cash.cashDiff'),
      align: 'right',
      cell: (balance) => <DifferenceBadge difference={balance.cashDifference} />,
    },
    {
      id: 'card',
      header: translator(isExpectedShown ? 'Cash.cardExpAct' : 'Cash.card'),
      align: 'right',
      cell: (balance) => <Amounts expected={balance.expectedCard} actual={balance.actualCard} />,
    },
    isExpectedShown && {
      id: 'card-difference',
      header: translator('Cash.cardDiff'),
      align: 'right',
      cell: (balance) => <DifferenceBadge difference={balance.cardDifference} />,
    },
    {
      id: 'person',
      header: translator('Cash.balanceBy'),
      cell: ({ balancedByName }) => balancedByName,
    },
    {
      id: 'actions',
      header: translator('Global.actions'),
      align: 'right',
      cell: (balance) => <Actions {...props} balance={balance} />,
    },
  ];
  return (
    <Panel
      flush
      title={translator('Cash.recentBalanceRecords')}
      description={translator('Cash.recentBalanceRecordsDesc')}
    >
      <RecordTable
        rows={balances.slice(0, RECENT_BALANCES_LIMIT)}
        getRowKey={({ id }) => id}
        columns={columns.filter((column) => column !== false)}
        renderNarrow={(balance) => <NarrowRow {...props} balance={balance} />}
        tableFrom={740}
        isRowChosen={({ date }) => date === shownDate}
        onRowClick={({ date }) => onView(date)}
      />
    </Panel>
  );
}

function NarrowRow(props: RecentBalancesTableProps & { balance: CashBalance }) {
  const { balance } = props;
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const { formatAmount } = useCurrency();
  const { isExpectedShown } = useCountSettings();
  const counts = [
    ['Cash.cash', balance.actualCash, balance.cashDifference],
    ['Cash.card', balance.actualCard, balance.cardDifference],
  ] as const;
  return (
    <div className="grid gap-1">
      <div className="flex items-center justify-between gap-3">
        <p className="min-w-0 break-words">
          <span className="font-medium text-base">
            {formatShortDate(toLocalDate(balance.date))}
          </span>
          <span className="ml-2 text-muted-foreground">{balance.balancedByName}</span>
        </p>
        <Actions {...props} />
      </div>
      {counts.map(([label, actual, difference]) => (
        <p key={label} className="flex items-center gap-2">
          <span className="grow text-muted-foreground">{translator(label)}</span>
          {isExpectedShown && difference !== 0 && <DifferenceBadge difference={difference} />}
          <span className="tabular-nums">{formatAmount(actual)}</span>
        </p>
      ))}
    </div>
  );
}

function Amounts({ expected, actual }: { expected: number; actual: number }) {
  const { formatAmount } = useCurrency();
  const { isExpectedShown } = useCountSettings();
  return (
    <span className="inline-grid whitespace-nowrap tabular-nums">
      {isExpectedShown && (
        <span className="text-muted-foreground text-xs">{formatAmount(expected)}</span>
      )}
      <span>{formatAmount(actual)}</span>
    </span>
  );
}

function DifferenceBadge({ difference }: { difference: number }) {
  const { formatAmount } = useCurrency();
  return (
    <Status tone={judgeDifference(difference).tone}>
      {formatSigned(difference, formatAmount)}
    </Status>
  );
}

function Actions({
  balance,
  reprintingId,
  onView,
  onReprint,
}: RecentBalancesTableProps & { balance: CashBalance }) {
  const translator = useTranslator();
  return (
    <span className="inline-flex">
      <Button
        variant="ghost"
        size="sm"
        className="max-xl:px-2"
        title={translator('Cash.viewBalanceDetails')}
        onClick={() => onView(balance.date)}
      >
        <Eye />
        <span className="max-xl:sr-only">{translator('Cash.viewBalanceDetails')}</span>
      </Button>
      <Button
        variant="ghost"
        size="sm"
        className="max-xl:px-2"
        title={translator('Cash.reprintBalance')}
        disabled={reprintingId !== null}
        onClick={() => onReprint(balance)}
      >
        {reprintingId === balance.id ? <Spinner /> : <Printer />}
        <span className="max-xl:sr-only">{translator('Cash.reprintBalance')}</span>
      </Button>
    </span>
  );
}
