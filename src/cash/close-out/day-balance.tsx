import { useMemo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { useOrganizationContext } from '../../session/organization-context';
import { useCurrency } from '../../session/use-organization';
import { usePermissions } from '../../session/use-permissions';
import {
  dayCountId,
  findCashBalanceForDate,
  getPreviousDay,
  hasBegun,
  toLocalDate,
} from '../close-out-dates';
import { Notice } from '../notice';
import { ShiftClosuresStatus } from '../shifts/shift-closures-status';
import { type CashDay, computeDaySummary } from '../summary/cash-summary';
import { useOperatorName } from '../use-operator-name';
import { BalanceForm } from './balance-form';
import { CloseOutStatusCard } from './close-out-status-card';
import { MissingPreviousDayBanner } from './missing-previous-day-banner';
import { getCashTakenSince, isPreviousDayUnbalanced } from './previous-day';
import { RecentBalancesTable } from './recent-balances-table';
import { useRecordDay } from './use-record-day';
import { useReprint } from './use-reprint';

type DayBalanceProps = {
  day: CashDay;
  /** Somebody chose to close this date first, though the one before is still open. */
  continuesWithToday: boolean;
  onContinueWithToday: () => void;
  onWithdrawalsClick: () => void;
  onGoToShiftClosures: () => void;
  onDate: (date: string) => void;
};

/** The close-out of a date: to be recorded, or to be read. */
export function DayBalance({
  day,
  continuesWithToday,
  onContinueWithToday,
  onWithdrawalsClick,
  onGoToShiftClosures,
  onDate,
}: DayBalanceProps) {
  const translator = useTranslator();
  const { formatLongDate } = useDateFormatter();
  const { formatAmount } = useCurrency();
  const { currentOrganization } = useOrganizationContext();
  const { can } = usePermissions();
  const operatorName = useOperatorName();
  const recordDay = useRecordDay(day);
  const { reprint, reprintingId } = useReprint(day, operatorName);
  const summary = useMemo(() => computeDaySummary(day), [day]);
  const balance = findCashBalanceForDate(day.date, day.balances);
  const isYesterdayMissing = isPreviousDayUnbalanced(day.date, day.balances, day.sales);
  const takenSince = getCashTakenSince(day);
  const date = formatLongDate(toLocalDate(day.date));
  const caution =
    balance || hasBegun(day.date)
      ? undefined
      : {
          question: translator('Cash.closeEarlyTitle', { date }),
          reason: translator('Cash.closeEarlyDesc', { date }),
        };

  return (
    <>
      <CloseOutStatusCard
        balance={balance}
        summary={summary}
        onWithdrawalsClick={onWithdrawalsClick}
      />
      {isYesterdayMissing && !continuesWithToday && (
        <MissingPreviousDayBanner
          previousDate={getPreviousDay(day.date)}
          onClosePreviousDay={onDate}
          onContinueCurrentDay={onContinueWithToday}
        />
      )}
      {caution && <Notice>{caution.reason}</Notice>}
      {takenSince !== 0 && (
        <Notice>
          {translator(takenSince > 0 ? 'Cash.cashTakenSince' : 'Cash.cashMissingSince', {
            amount: formatAmount(Math.abs(takenSince)),
          })}
        </Notice>
      )}
      {!balance && day.shifts.length > 0 && (
        <ShiftClosuresStatus day={day} onGoToShiftClosures={onGoToShiftClosures} />
      )}
      <BalanceForm
        key={balance?.id}
        id={dayCountId(currentOrganization?.id, day.date)}
        variant="day"
        subtitle={`${translator('Cash.closeOutTheDayDesc')} ${date}`}
        summary={summary}
        recorded={balance ?? undefined}
        personName={operatorName}
        canEdit={can('editCashBalancing')}
        caution={caution}
        onRecord={recordDay}
        onWithdrawalsClick={onWithdrawalsClick}
        onReprint={balance ? () => reprint(balance) : undefined}
      />
      <RecentBalancesTable
        balances={day.balances}
        shownDate={day.date}
        reprintingId={reprintingId}
        onView={onDate}
        onReprint={reprint}
      />
    </>
  );
}
