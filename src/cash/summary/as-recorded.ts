import { dollarsToLocal } from '../../tabs/payments/payments';
import type { CashBalance } from '../cash-day';
import { getDifference } from '../money';
import type { CashSummary } from './cash-summary';
import { expectedLocalOf, hasOtherDollars, type RecordedPiles } from './dollar-cash';

type Recorded = RecordedPiles & Pick<CashBalance, 'expectedCard'>;

/**
 * A closed day shows what was recorded, and adds up to it. What was voided, corrected or taken out since
 * then is told apart.
 */
export function asRecorded(summary: CashSummary, recorded: Recorded): CashSummary {
  const { exchangeRate } = summary;
  const cash = getDifference(summary.expectedCash, recorded.expectedCash);
  const card = getDifference(summary.expectedCard, recorded.expectedCard);
  // Earlier close-outs took the dollars at whole cents, and not at what the bills came to.
  const isCashUnchanged =
    summary.expectedCashUsd > 0 ? Math.abs(cash) < dollarsToLocal(0.01, exchangeRate) : cash === 0;
  const isUnchanged = isCashUnchanged && card === 0;
  // Corrected from dollars to colones, a payment is worth the same, and lies in the other pile.
  if (isUnchanged && !hasOtherDollars(recorded, summary)) return summary;

  const expectedCashLocal = expectedLocalOf(recorded, exchangeRate);
  const missingLocal = expectedCashLocal - summary.expectedCashLocal;
  // More was sold, and fewer colones were expected: a voided bill had got change for its dollars.
  const change = cash < 0 ? Math.max(0, -missingLocal) : 0;
  const { countedShifts, cashSales, shiftFloatAdjustment } = summary;
  return {
    ...summary,
    expectedCash: recorded.expectedCash,
    expectedCashLocal,
    expectedCashUsd: recorded.expectedCashUsd ?? 0,
    expectedCard: recorded.expectedCard,
    // After a shift, the drawer should hold what that one left, whatever was sold.
    ...(countedShifts.length > 0
      ? { shiftFloatAdjustment: shiftFloatAdjustment - cash }
      : { cashSales: cashSales - cash }),
    localCashSales: summary.localCashSales + missingLocal + change,
    changeOnDollarPayments: summary.changeOnDollarPayments + change,
    cardSales: summary.cardSales - card,
    totalCollected: summary.totalCollected - card - (countedShifts.length > 0 ? 0 : cash),
    changeSinceClose: isUnchanged ? null : { cash, card },
  };
}
