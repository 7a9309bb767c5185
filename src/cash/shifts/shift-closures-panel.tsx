import { useState } from 'react';
import { roundMoney } from '../../catalog/amounts/prices';
import { sumBy } from '../../catalog/amounts/sum-by';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { usePermissions } from '../../session/use-permissions';
import { Accordion } from '../../ui/accordion';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { notify } from '../../ui/notify';
import { Panel } from '../../ui/panel';
import { Spinner } from '../../ui/spinner';
import { StateMessage } from '../../ui/state-message';
import type { ShiftClosure } from '../cash-day';
import type { CountedAmounts } from '../close-out/counted-amounts';
import { useRecordDay } from '../close-out/use-record-day';
import { findCashBalanceForDate, hasBegun, toLocalDate } from '../close-out-dates';
import type { CashDay, CashSummary } from '../summary/cash-summary';
import { ShiftItem } from './shift-item';
import { canCloseDayWith, hasPendingShift, summarizeShifts } from './shift-summaries';
import { useShiftClosureActions } from './use-shift-closure-actions';

type ShiftClosuresPanelProps = {
  day: CashDay;
  openTabsCount: number;
  onWithdrawalsClick: () => void;
};

/** The shifts of a date, one after the other. The last one can close the day along with it. */
export function ShiftClosuresPanel({
  day,
  openTabsCount,
  onWithdrawalsClick,
}: ShiftClosuresPanelProps) {
  const translator = useTranslator();
  const { can } = usePermissions();
  const { isCreating, create, record } = useShiftClosureActions(day.date);
  const closeDay = useCloseDayWithShift(day);
  const [opened, setOpened] = useState<string[]>([]);
  const isDayClosed = findCashBalanceForDate(day.date, day.balances) !== null;
  const pending = day.shifts.filter(({ balancedAt }) => !balancedAt).map(({ id }) => id);

  const recordShift = async (
    shift: ShiftClosure,
    amounts: CountedAmounts,
    expected: CashSummary,
    closesDay: boolean,
  ) => {
    const saved = await record(shift, amounts, expected, closesDay);
    if (!saved) return false;
    if (closesDay) await closeDay(saved);
    else {
      notify.success(translator('Cash.shiftClosureUpdated'), {
        description: translator('Cash.shiftClosureUpdatedDesc'),
      });
    }
    return true;
  };

  return (
    <>
      <PanelHead day={day} onCreate={isDayClosed ? undefined : create} isCreating={isCreating} />
      {day.shifts.length === 0 && <StateMessage title={translator('Cash.noShiftClosures')} />}
      <Accordion
        type="multiple"
        // What waits to be counted stays open.
        value={[...pending, ...opened]}
        onValueChange={setOpened}
        className="grid gap-4"
      >
        {summarizeShifts(day).map((counted) => (
          <ShiftItem
            key={counted.shift.id}
            counted={counted}
            canEdit={can('editCashBalancing')}
            canCloseDay={!isDayClosed && hasBegun(day.date) && canCloseDayWith(counted.shift, day)}
            openTabsCount={openTabsCount}
            onRecord={recordShift}
            onWithdrawalsClick={onWithdrawalsClick}
          />
        ))}
      </Accordion>
    </>
  );
}

type PanelHeadProps = { day: CashDay; onCreate?: () => Promise<void>; isCreating: boolean };

function PanelHead({ day, onCreate, isCreating }: PanelHeadProps) {
  const translator = useTranslator();
  const { formatShortDate } = useDateFormatter();
  const [isAsking, setIsAsking] = useState(false);
  const isBlocked = hasPendingShift(day.shifts);
  return (
    <Panel
      title={`${translator('Cash.shiftClosuresFor')} ${formatShortDate(toLocalDate(day.date))}`}
      description={translator('Cash.shiftClosuresDesc')}
    >
      {onCreate && (
        <div className="flex flex-wrap items-center gap-3">
          <Button
            variant="secondary"
            disabled={isCreating || isBlocked}
            onClick={() => setIsAsking(true)}
          >
            {isCreating && <Spinner />}
            {translator(isCreating ? 'Global.loading' : 'Cash.shiftClosure')}
          </Button>
          {isBlocked && (
            <p className="text-muted-foreground text-sm">
              {translator('Cash.completeOpenShiftBeforeNew')}
            </p>
          )}
        </div>
      )}
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setIsAsking}
        title={translator('Cash.confirmCreateShiftClosureTitle')}
        description={translator('Cash.confirmCreateShiftClosureDesc')}
        confirmLabel={translator('Global.confirm')}
        cancelLabel={translator('Global.cancel')}
        isConfirming={isCreating}
        onConfirm={() => void onCreate?.().finally(() => setIsAsking(false))}
      />
    </Panel>
  );
}

/** The day keeps what the shift left, and its cards are those of all shifts. */
function useCloseDayWithShift(day: CashDay) {
  const translator = useTranslator();
  const recordDay = useRecordDay(day, 'Cash.shiftAndDayCloseError');
  return async (last: ShiftClosure) => {
    const counted = [
      ...day.shifts.filter(({ id, balancedAt }) => balancedAt && id !== last.id),
      last,
    ];
    const isClosed = await recordDay({
      actualCash: last.startingCash,
      actualCard: roundMoney(sumBy(counted, ({ actualCard }) => actualCard)),
      startingCash: last.startingCash,
      notes: last.notes,
      actualCashLocal: null,
      actualCashUsd: null,
      expectedCashUsd: null,
      currency: null,
      exchangeRate: null,
    });
    if (isClosed) notify.success(translator('Cash.shiftAndDayClosed'));
  };
}
