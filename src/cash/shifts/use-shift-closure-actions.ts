import { useState } from 'react';
import { queryClient } from '../../data/query-client';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { currentTime } from '../../platform/clock';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { notify } from '../../ui/notify';
import { shiftClosuresQuery } from '../cash-count-queries';
import type { ShiftClosure } from '../cash-day';
import { AlreadyRecordedError } from '../cash-day-service';
import type { CountedAmounts } from '../close-out/counted-amounts';
import { tellNotClosed } from '../close-out/use-record-day';
import { findCashBalanceForDate } from '../close-out-dates';
import { type CashSummary, findCounted } from '../summary/cash-summary';
import { readCashDay } from '../use-cash-day';
import { useOperatorName } from '../use-operator-name';
import { shiftClosuresService } from './shift-closures-service';
import { hasPendingShift, nextShift, summarizeShifts } from './shift-summaries';

/** Begins the shifts of a date, and records what was counted at their end. */
export function useShiftClosureActions(date: string) {
  const translator = useTranslator();
  const { user } = useAuth();
  const { currentOrganization } = useOrganizationContext();
  const closedByName = useOperatorName();
  const [isCreating, setIsCreating] = useState(false);

  const refresh = () =>
    queryClient.invalidateQueries(shiftClosuresQuery(currentOrganization?.id ?? '', date));
  const explain = (error: unknown) =>
    error instanceof AlreadyRecordedError
      ? notify.info(translator('Cash.alreadyRecorded'))
      : notify.error(translator('Cash.shiftClosureError'), {
          description:
            describeFailure(error, translator) ?? translator('Cash.shiftClosureErrorDesc'),
        });

  const create = async () => {
    if (!user || !currentOrganization || isCreating) return;
    setIsCreating(true);
    try {
      const end = currentTime();
      const day = await readCashDay(currentOrganization, date);
      if (hasPendingShift(day.shifts)) {
        notify.error(translator('Cash.shiftClosureError'), {
          description: translator('Cash.completeOpenShiftBeforeNew'),
        });
        return;
      }
      await shiftClosuresService.createShiftClosure({
        ...nextShift(day, end),
        id: generateUuid(),
        organizationId: currentOrganization.id,
        date,
        closedBy: user.id,
        closedByName,
      });
      await refresh();
      notify.success(translator('Cash.shiftClosureCreated'), {
        description: translator('Cash.shiftClosureCreatedEnterAmounts'),
      });
    } catch (error) {
      console.error('Error creating shift closure:', error);
      explain(error);
      void refresh();
    } finally {
      setIsCreating(false);
    }
  };

  const save = async (shift: ShiftClosure, amounts: CountedAmounts, expected: CashSummary) => {
    if (!currentOrganization) return null;
    // Before the read: a sale made during it belongs to the next shift.
    const now = currentTime();
    const day = await readCashDay(currentOrganization, date);
    const counted = summarizeShifts(day, now).find((known) => known.shift.id === shift.id);
    if (!counted || (!shift.balancedAt && counted.shift.balancedAt)) {
      throw new AlreadyRecordedError();
    }
    const summary = findCounted(counted.summary, expected);
    if (!summary) {
      notify.warning(translator('Cash.expectedChanged'));
      return null;
    }
    return shiftClosuresService.updateShiftClosure({
      ...counted.shift,
      ...amounts,
      expectedCash: summary.expectedCash,
      expectedCard: summary.expectedCard,
      endTime: counted.end,
      cashBalanceId:
        counted.shift.cashBalanceId ?? findCashBalanceForDate(date, day.balances)?.id ?? null,
    });
  };

  /** The recorded shift; null after the reason for having none was shown. */
  const record = async (
    shift: ShiftClosure,
    amounts: CountedAmounts,
    expected: CashSummary,
    closesDay: boolean,
  ) => {
    try {
      const saved = await save(shift, amounts, expected);
      if (saved) await refresh();
      return saved;
    } catch (error) {
      console.error('Error updating shift closure:', error);
      if (closesDay && !(error instanceof AlreadyRecordedError)) {
        tellNotClosed(translator('Cash.recordBalanceError'));
      } else explain(error);
      void refresh();
      return null;
    }
  };

  return { isCreating, create, record };
}
