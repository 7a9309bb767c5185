import { parseMoney } from '../../ui/input-number';
import { roundMoney } from './prices';

/** The amount that a field of money holds; null while there is none. */
export function readMoney(text: string) {
  const amount = parseMoney(text);
  return amount === null || amount < 0 ? null : roundMoney(amount);
}
