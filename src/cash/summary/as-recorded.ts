import type { CashBalance } from '../cash-day';
import { getDifference } from '../money';
import type { CashSummary } from './cash-summary';
import { expectedLocalOf, type RecordedPiles } from './dollar-cash';

type Recorded = RecordedPiles & Pick<CashBalance, 'expectedCard'>;

/**
 * A count keeps what it was held against. All else is as the records say now, and what was voided,
 * corrected or taken out since is told apart.
 */
export function asRecorded(now: CashSummary, recorded: Recorded): CashSummary {
  const isDollarsApart = recorded.actualCashUsd !== null;
  const expectedCashLocal = expectedLocalOf(recorded, now.exchangeRate);
  const expectedCashUsd = recorded.expectedCashUsd ?? 0;
  const { expectedCash, expectedCard } = recorded;
  const change = {
    cash: getDifference(
      isDollarsApart ? now.expectedCashLocal : now.expectedCash,
      expectedCashLocal,
    ),
    dollars: isDollarsApart ? getDifference(now.expectedCashUsd, expectedCashUsd) : 0,
    card: getDifference(now.expectedCard, expectedCard),
  };
  const hasChanged = Object.values(change).some((amount) => amount !== 0);
  return {
    ...now,
    expectedCash,
    expectedCashLocal,
    expectedCashUsd,
    expectedCard,
    changeSinceClose: hasChanged ? change : null,
    corrected: hasChanged ? now : null,
  };
}
