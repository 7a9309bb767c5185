import type { Row } from '../data/rows';

/** What was expected and counted, which a closed day and a closed shift store alike. */
export const readCount = (row: Row<'cash_balances'> | Row<'shift_closures'>) => ({
  expectedCash: row.expected_cash ?? 0,
  actualCash: row.actual_cash ?? 0,
  cashDifference: row.cash_difference ?? 0,
  expectedCard: row.expected_card ?? 0,
  actualCard: row.actual_card ?? 0,
  cardDifference: row.card_difference ?? 0,
  startingCash: row.starting_cash ?? 0,
  actualCashLocal: row.actual_cash_local,
  actualCashUsd: row.actual_cash_usd,
  expectedCashUsd: row.expected_cash_usd,
  exchangeRate: row.exchange_rate,
});
