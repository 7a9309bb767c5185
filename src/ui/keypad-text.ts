const withoutEmptyDecimals = (text: string) => text.replace(/\.0*$/, '');

const isZero = (text: string) => text === '0' || text === '-0';

/** What the display shows; a lone zero that the next key replaces stays unseen. */
export function shownKeypadText(text: string, allowLeadingZeroes: boolean) {
  if (!allowLeadingZeroes && (text === '' || text === '0')) return '';
  return withoutEmptyDecimals(text || '0');
}

type KeypadRules = { allowLeadingZeroes?: boolean; isMoney?: boolean };

export function pressKey(
  text: string,
  key: string,
  { allowLeadingZeroes = false, isMoney = false }: KeypadRules = {},
) {
  if (key === '.') return text.includes('.') ? text : `${text}.`;
  const hasTwoDecimals = /\..{2}/.test(text);
  // Whoever taps 30.000 means thirty thousand, and the point was none.
  if (hasTwoDecimals) return isMoney && !text.startsWith('0') ? text.replace('.', '') + key : text;
  if (!allowLeadingZeroes && isZero(text)) return text.replace('0', key);
  return text + key;
}

export function deleteLast(text: string, allowLeadingZeroes: boolean) {
  // The digits of a PIN are no number: a zero left behind would become its first digit.
  if (allowLeadingZeroes) return text.slice(0, -1);
  const shown = withoutEmptyDecimals(text || '0');
  return isZero(shown) ? text : shown.slice(0, -1) || '0';
}
