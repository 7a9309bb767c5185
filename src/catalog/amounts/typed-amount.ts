import { parseMoney } from '../../ui/input-number';
import { roundMoney } from './prices';

/** The number in a field of a form; NaN while there is none. */
export const readTypedAmount = (text: string) => parseMoney(text) ?? Number.NaN;

/** For amounts with 2 decimals at most; 0 when the text is none. */
export const parseDecimalInput = (text: string) => roundMoney(readTypedAmount(text));

/** Blank, or a number that isn't negative. */
export const isNonNegativeNumberText = (text: string) => !text.trim() || readTypedAmount(text) >= 0;
