import { useEffect, useRef, useState } from 'react';
import { queryClient } from '../../data/query-client';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { generateUuid } from '../../platform/uuid';
import { businessDayOf } from '../../sales/reports/sales-range';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { notify, untilClosed } from '../../ui/notify';
import { shiftClosuresQuery } from '../cash-count-queries';
import type { CashBalance } from '../cash-day';
import { cashBalancesQuery } from '../cash-day-queries';
import { AlreadyRecordedError, cashBalancesService, SoldMeanwhileError } from '../cash-day-service';
import { sendCashBalanceEmail } from '../cash-mails';
import { findCashBalanceForDate } from '../close-out-dates';
import { hasCashSinceLastCount } from '../shifts/shift-summaries';
import {
  type CashDay,
  type CashSummary,
  computeDaySummary,
  findCounted,
} from '../summary/cash-summary';
import { readCashDay } from '../use-cash-day';
import { useOperatorName } from '../use-operator-name';
import type { CountedAmounts } from './counted-amounts';
import { printCloseOut } from './print-close-out';

const FAILURE = 'day-not-closed';

/** Stays until the day is closed: nobody may go home before that is settled. */
export const tellNotClosed = (failure: string) =>
  notify.error(failure, { id: FAILURE, ...untilClosed });

/**
 * Records the close-out of the day on screen, prints it and mails it. The amounts were counted against
 * `expected`: when that has changed meanwhile, nothing is recorded and the new differences show. Whether
 * it is recorded; if not, the reason was shown.
 */
export function useRecordDay(shown: CashDay, failure: TranslationKey = 'Cash.recordBalanceError') {
  const translator = useTranslator();
  const { user } = useAuth();
  const { currentOrganization, invalidateOrganization } = useOrganizationContext();
  const balancedByName = useOperatorName();
  // Trying again after a lost answer finds what the first try has stored.
  const [newId] = useState(generateUuid);
  const shownId = findCashBalanceForDate(shown.date, shown.balances)?.id ?? newId;

  const tell = (balance: CashBalance, day: CashDay, summary = computeDaySummary(day)) => {
    if (!currentOrganization) return;
    notify.dismiss(FAILURE);
    invalidateOrganization();
    void printCloseOut(balance, currentOrganization, day, balancedByName, summary);
    sendCashBalanceEmail(balance, currentOrganization, summary).catch((error) => {
      console.error('Error sending cash balance email:', error);
      notify.warning(translator('Cash.closeEmailError'), {
        description: translator('Offline.notRecordedHint'),
      });
    });
  };

  // Only the answer may have been lost. The day then shows as recorded, and nobody presses again.
  const isUnanswered = useRef(false);
  useEffect(() => {
    const balance = shown.balances.find(({ id }) => id === newId);
    if (!balance || !isUnanswered.current) return;
    isUnanswered.current = false;
    tell(balance, shown);
  });

  const record = async (
    amounts: CountedAmounts,
    expected?: CashSummary,
    readings = 3,
  ): Promise<boolean> => {
    if (!user || !currentOrganization) return false;
    isUnanswered.current = false;
    const day = await readCashDay(currentOrganization, shown.date);
    const known = findCashBalanceForDate(day.date, day.balances);
    if (known && known.id !== shownId) throw new AlreadyRecordedError();
    const current = computeDaySummary(day);
    const summary = expected ? findCounted(current, expected) : current;
    // After a shift the day expects the same, whatever was sold since: the page has to say so first.
    const isNewSinceShift = hasCashSinceLastCount(day) && !hasCashSinceLastCount(shown);
    if (!summary || (expected && isNewSinceShift)) {
      notify.warning(translator('Cash.expectedChanged'));
      return false;
    }
    const sales = day.sales.filter((sale) => businessDayOf(sale) === day.date);
    const recorded = cashBalancesService.recordCashBalance({
      ...amounts,
      id: shownId,
      date: day.date,
      organizationId: currentOrganization.id,
      openingCash: summary.openingCash,
      expectedCash: summary.expectedCash,
      expectedCard: summary.expectedCard,
      balancedBy: user.id,
      balancedByName,
      // However busy the other registers are, the day can be closed.
      salesCount: readings > 1 ? sales.length : undefined,
    });
    const balance = await recorded.catch((error) => {
      if (error instanceof SoldMeanwhileError) return null;
      throw error;
    });
    if (!balance) return record(amounts, expected, readings - 1);
    showAsRecorded(balance);
    tell(balance, day, summary);
    return true;
  };

  return async (amounts: CountedAmounts, expected?: CashSummary) => {
    try {
      return await record(amounts, expected);
    } catch (error) {
      void queryClient.invalidateQueries(cashBalancesQuery(currentOrganization?.id ?? ''));
      if (error instanceof AlreadyRecordedError) {
        notify.dismiss(FAILURE);
        notify.info(translator('Cash.alreadyRecorded'));
        return false;
      }
      isUnanswered.current = !findCashBalanceForDate(shown.date, shown.balances);
      console.error('Error processing cash balance:', error);
      tellNotClosed(translator(failure));
      return false;
    }
  };
}

/** At once, not when the next read comes back: a recorded day must not look open. */
function showAsRecorded(balance: CashBalance) {
  const { organizationId, date } = balance;
  const list = cashBalancesQuery(organizationId);
  queryClient.setQueryData(list.queryKey, (known = []) =>
    [balance, ...known.filter(({ id }) => id !== balance.id)].sort((one, other) =>
      other.date.localeCompare(one.date),
    ),
  );
  void queryClient.invalidateQueries(list);
  void queryClient.invalidateQueries(shiftClosuresQuery(organizationId, date));
}
