import { roundMoney } from './prices';

// No amount of money has three decimals, so three digits after a mark are thousands: "30.000".
const THOUSANDS = /^([1-9]\d{0,2}(?:[.,]\d{3})+)(?:[.,](\d{1,2}))?$/;

/** The number that staff mean, with either mark for the decimals; NaN when the text is none. */
export function readTypedAmount(text: string) {
  const typed = text.trim();
  const [, whole, decimals = '0'] = THOUSANDS.exec(typed) ?? [];
  if (whole) return Number(`${whole.replace(/[.,]/g, '')}.${decimals}`);
  const plain = typed.includes('.') ? typed.replaceAll(',', '') : typed.replace(',', '.');
  return plain ? Number(plain) : Number.NaN;
}

/** For amounts with 2 decimals at most; 0 when the text is none. */
export const parseDecimalInput = (text: string) => roundMoney(readTypedAmount(text));

/** Blank, or a number that isn't negative. */
export const isNonNegativeNumberText = (text: string) => {
  const number = text.trim() ? readTypedAmount(text) : 0;
  return Number.isFinite(number) && number >= 0;
};
