import { roundMoney } from '../catalog/amounts/prices';

/** Above 0 there is more in the drawer than there should be. */
export const getDifference = (counted = 0, expected = 0) => roundMoney(counted - expected);

export function getDifferenceColorClass(difference: number) {
  const cents = roundMoney(difference);
  if (cents === 0) return 'text-success';
  return cents > 0 ? 'text-warning' : 'text-destructive';
}
