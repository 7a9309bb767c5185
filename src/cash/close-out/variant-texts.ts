/** A day and a shift are counted alike; only the words differ. */
export const VARIANT_TEXTS = {
  day: {
    openingCash: 'Cash.openingCash',
    withdrawals: 'Cash.dailyWithdrawals',
    title: 'Cash.closeOutTheDay',
    left: 'Cash.startingCashNextDay',
    leftHelp: 'Cash.startingCashNextDayHelp',
    person: 'Cash.balanceBy',
    submit: 'Cash.recordBalance',
    topUp: 'Cash.contributionNotice',
  },
  shift: {
    openingCash: 'Cash.shiftOpeningCash',
    withdrawals: 'Cash.shiftWithdrawals',
    title: 'Cash.closeOutTheShift',
    left: 'Cash.startingCashNextShift',
    leftHelp: 'Cash.startingCashNextShiftHelp',
    person: 'Cash.closedBy',
    submit: 'Cash.recordShiftClosure',
    topUp: 'Cash.contributionNoticeShift',
  },
} as const;

export type Variant = keyof typeof VARIANT_TEXTS;
