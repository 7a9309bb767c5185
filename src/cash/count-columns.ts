import type { Row } from '../data/rows';
import type { CashBalance, CurrencySplit } from './cash-day';

/** What was expected and counted, which a closed day and a closed shift store alike. */
export const fromCountColumns = (row: Row<'cash_balances'> | Row<'shift_closures'>) => ({
  expectedCash: row.expected_cash ?? 0,
  actualCash: row.actual_cash ?? 0,
  cashDifference: row.cash_difference ?? 0,
  expectedCard: row.expected_card ?? 0,
  actualCard: row.actual_card ?? 0,
  cardDifference: row.card_difference ?? 0,
  startingCash: row.starting_cash ?? 0,
  openingCash: row.opening_cash,
  actualCashLocal: row.actual_cash_local,
  actualCashUsd: row.actual_cash_usd,
  expectedCashUsd: row.expected_cash_usd,
  exchangeRate: row.exchange_rate,
});

/** The amounts of a day or a shift as their tables hold them. */
export const toCountColumns = (
  count: CurrencySplit &
    Pick<
      CashBalance,
      'expectedCash' | 'actualCash' | 'expectedCard' | 'actualCard' | 'startingCash' | 'notes'
    >,
) => ({
  expected_cash: count.expectedCash,
  actual_cash: count.actualCash,
  expected_card: count.expectedCard,
  actual_card: count.actualCard,
  starting_cash: count.startingCash,
  actual_cash_local: count.actualCashLocal,
  actual_cash_usd: count.actualCashUsd,
  expected_cash_usd: count.expectedCashUsd,
  currency: count.currency,
  exchange_rate: count.exchangeRate,
  notes: count.notes,
});
