import { dollarsToLocal } from '../../tabs/payments/payments';
import type { CashBalance } from '../cash-day';
import { getDifference } from '../money';
import type { CashSummary } from './cash-summary';

type Recorded = Pick<CashBalance, 'expectedCash' | 'expectedCashUsd' | 'expectedCard'>;

/**
 * A closed day shows what was recorded, and adds up to it. What was voided, corrected or taken out since
 * then is told apart.
 */
export function asRecorded(summary: CashSummary, recorded: Recorded): CashSummary {
  const { exchangeRate } = summary;
  const cash = getDifference(summary.expectedCash, recorded.expectedCash);
  const card = getDifference(summary.expectedCard, recorded.expectedCard);
  // Older close-outs expected parts of a dollar's cent.
  const isCashUnchanged =
    summary.expectedCashUsd > 0 ? Math.abs(cash) < dollarsToLocal(0.01, exchangeRate) : cash === 0;
  if (isCashUnchanged && card === 0) return summary;

  const expectedCashUsd = recorded.expectedCashUsd ?? 0;
  const expectedCashLocal = getDifference(
    recorded.expectedCash,
    dollarsToLocal(expectedCashUsd, exchangeRate),
  );
  const { countedShifts, cashSales, shiftFloatAdjustment } = summary;
  return {
    ...summary,
    expectedCash: recorded.expectedCash,
    expectedCashLocal,
    expectedCashUsd,
    expectedCard: recorded.expectedCard,
    // After a shift, the drawer should hold what that one left, whatever was sold.
    ...(countedShifts.length > 0
      ? { shiftFloatAdjustment: shiftFloatAdjustment - cash }
      : { cashSales: cashSales - cash }),
    localCashSales: summary.localCashSales + expectedCashLocal - summary.expectedCashLocal,
    cardSales: summary.cardSales - card,
    totalCollected: summary.totalCollected - card - (countedShifts.length > 0 ? 0 : cash),
    changeSinceClose: { cash, card },
  };
}
