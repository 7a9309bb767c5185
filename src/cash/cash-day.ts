/** The close-out of one business day. Amounts are in the organization's currency. */
export type CashBalance = {
  id: string;
  /** "yyyy-MM-dd" */
  date: string;
  /** Dollars included, at the rate of the day. */
  expectedCash: number;
  actualCash: number;
  cashDifference: number;
  expectedCard: number;
  actualCard: number;
  cardDifference: number;
  /** What was left in the drawer for the next day. */
  startingCash: number;
  /** What was in it when this day or shift began; null in older rows. */
  openingCash: number | null;
  /** These five are null when all cash was counted as one pile. */
  actualCashLocal: number | null;
  actualCashUsd: number | null;
  expectedCashUsd: number | null;
  exchangeRate: number | null;
  currency: string | null;
  notes: string;
  balancedBy: string;
  balancedByName: string;
  balancedAt: Date;
  organizationId: string;
};

/** The dollars of a count, when they were counted apart from the local cash. */
export type CurrencySplit = Pick<
  CashBalance,
  'actualCashLocal' | 'actualCashUsd' | 'expectedCashUsd' | 'exchangeRate' | 'currency'
>;

/** How a business day began after a close-out. */
export type CashDayOpening = {
  id: string;
  organizationId: string;
  /** The close-out that it follows; null for the very first day. */
  previousCashBalanceId: string | null;
  expectedCash: number;
  countedCash: number;
  cashDifference: number;
  notes: string | null;
  openedBy: string | null;
  openedByName: string | null;
  openedAt: Date;
};

/** A part of a business day that was counted on its own. */
export type ShiftClosure = CurrencySplit &
  Pick<
    CashBalance,
    | 'id'
    | 'date'
    | 'expectedCash'
    | 'actualCash'
    | 'cashDifference'
    | 'expectedCard'
    | 'actualCard'
    | 'cardDifference'
    | 'startingCash'
    | 'openingCash'
    | 'notes'
    | 'organizationId'
  > & {
    /** 1 for the first shift of the date. */
    shiftNumber: number;
    startTime: Date;
    endTime: Date;
    closedBy: string;
    closedByName: string;
    closedAt: Date;
    /** Null until its money was counted. */
    balancedAt: Date | null;
    cashBalanceId: string | null;
  };

/** Cash taken out of the drawer. */
export type CashWithdrawal = {
  id: string;
  amount: number;
  justification: string;
  withdrawnBy: string;
  withdrawnByName: string;
  withdrawnAt: Date;
  /** The business date that it counts for, "yyyy-MM-dd". */
  date: string;
  organizationId: string;
};

export type NewCashDayOpening = Pick<
  CashDayOpening,
  'id' | 'previousCashBalanceId' | 'expectedCash' | 'countedCash'
> & { notes: string; openedByName: string };

export type DayOpenStatus = {
  /** Nothing can be charged until somebody opens the day. */
  isDayClosed: boolean;
  isFirstOpening: boolean;
  latestCashBalance: CashBalance | null;
  /** The float that should be in the drawer. */
  expectedCash: number;
};

/** By its date, not by when it was written: a forgotten day may be closed later. */
export const getLatestCashBalance = (balances: readonly CashBalance[]): CashBalance | null =>
  balances.reduce<CashBalance | null>(
    (latest, balance) => (balance.date > (latest?.date ?? '') ? balance : latest),
    null,
  );

export function getDayOpenStatus(
  balances: readonly CashBalance[],
  openings: readonly CashDayOpening[],
): DayOpenStatus {
  const latest = getLatestCashBalance(balances);
  const isOpen = latest
    ? openings.some(({ previousCashBalanceId }) => previousCashBalanceId === latest.id)
    : openings.length > 0;
  return {
    isDayClosed: !isOpen,
    isFirstOpening: latest === null,
    latestCashBalance: latest,
    expectedCash: latest?.startingCash ?? 0,
  };
}

/** Nobody has opened the register again since this close-out. */
export function isLastClosed(
  { id }: CashBalance,
  balances: readonly CashBalance[],
  openings: readonly CashDayOpening[],
) {
  const { isDayClosed, latestCashBalance } = getDayOpenStatus(balances, openings);
  return isDayClosed && latestCashBalance?.id === id;
}
