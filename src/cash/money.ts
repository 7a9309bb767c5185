import { roundMoney } from '../catalog/amounts/prices';

/** Above 0 there is more in the drawer than there should be. */
export const getDifference = (counted = 0, expected = 0) => roundMoney(counted - expected);

const VERDICTS = {
  balanced: { label: 'Cash.Balanced', tone: 'success', color: 'text-success' },
  overage: { label: 'Cash.Overage', tone: 'warning', color: 'text-warning' },
  shortage: { label: 'Cash.Shortage', tone: 'destructive', color: 'text-destructive' },
} as const;

/** What a difference is called, and how it looks. */
export function judgeDifference(difference: number) {
  const cents = roundMoney(difference);
  if (cents === 0) return VERDICTS.balanced;
  return cents > 0 ? VERDICTS.overage : VERDICTS.shortage;
}

export const getDifferenceColorClass = (difference: number) => judgeDifference(difference).color;

/** "+₡500.00". The sign stands first, where a thumb on the edge doesn't hide it. */
export const formatSigned = (amount: number, format: (amount: number) => string) =>
  `${amount > 0 ? '+' : amount < 0 ? '-' : ''}${format(Math.abs(amount))}`;
