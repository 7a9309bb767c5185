import { ChevronRight, CircleCheck, CircleDashed } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import { Status } from '../../ui/status';
import type { CashBalance } from '../cash-day';
import { formatSigned } from '../money';
import type { CashSummary } from '../summary/cash-summary';

type CloseOutStatusCardProps = {
  balance: CashBalance | null;
  summary: CashSummary;
  onWithdrawalsClick: () => void;
};

/** Whether the date is closed and by whom, and what was taken out of its drawer. */
export function CloseOutStatusCard({
  balance,
  summary,
  onWithdrawalsClick,
}: CloseOutStatusCardProps) {
  const translator = useTranslator();
  const { formatDateTime } = useDateFormatter();
  const Icon = balance ? CircleCheck : CircleDashed;
  return (
    <section className="flex flex-wrap items-center justify-between gap-3 rounded-lg border bg-card px-4 py-3">
      <div className="flex min-w-0 flex-1 basis-64 items-center gap-3">
        <Icon
          aria-hidden
          className={`size-6 shrink-0 ${balance ? 'text-success' : 'text-muted-foreground'}`}
        />
        <div className="grid min-w-0 gap-1">
          <Status tone={balance ? 'success' : 'neutral'}>
            {translator(balance ? 'Cash.balanceRecorded' : 'Cash.notBalancedYet')}
          </Status>
          <p className="text-muted-foreground text-sm">
            {balance
              ? `${translator('Cash.balanceBy')} ${balance.balancedByName} · ${formatDateTime(balance.balancedAt)}`
              : translator('Cash.readyToBalanceDesc')}
          </p>
        </div>
      </div>
      <Withdrawals summary={summary} onClick={onWithdrawalsClick} />
    </section>
  );
}

function Withdrawals({ summary, onClick }: { summary: CashSummary; onClick: () => void }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { withdrawalsTotal, withdrawalsCount } = summary;
  return (
    <button
      type="button"
      className="-mx-2 ml-auto flex touch-area items-center gap-3 rounded-md px-2 py-1 text-right hover:bg-accent"
      onClick={onClick}
    >
      <span className="grid">
        <span className="text-muted-foreground text-sm">{translator('Cash.dailyWithdrawals')}</span>
        <span className="text-muted-foreground text-xs">
          {withdrawalsCount}{' '}
          {translator(withdrawalsCount === 1 ? 'Cash.withdrawal' : 'Cash.withdrawals')}
        </span>
      </span>
      <span
        className={cn(
          'whitespace-nowrap font-semibold text-lg tabular-nums',
          withdrawalsTotal > 0 && 'text-destructive',
        )}
      >
        {formatSigned(-withdrawalsTotal, formatAmount)}
      </span>
      <ChevronRight aria-hidden className="size-4 text-muted-foreground" />
    </button>
  );
}
