export const CODE_PAGE_OPTIONS = ['cp858', 'cp437', 'utf8'] as const;

/** The characters that a printer knows. */
export type EscPosCodePage = (typeof CODE_PAGE_OPTIONS)[number];

/** The bytes 80 to FF, in rows of 16. A blank is a byte that is never sent: frames, blocks, rare signs. */
const UPPER_HALVES = {
  cp858: [
    'ÇüéâäàåçêëèïîìÄÅ',
    'ÉæÆôöòûùÿÖÜø£Ø×ƒ',
    'áíóúñÑªº¿®¬½¼¡«»',
    '     ÁÂÀ©    ¢¥ ',
    '      ãÃ        ',
    'ðÐÊËÈ€ÍÎÏ       ',
    'ÓßÔÒõÕµþÞÚÛÙýÝ¯´',
    ' ± ¾¶§÷¸°¨·¹³²  ',
  ].join(''),
  cp437: [
    'ÇüéâäàåçêëèïîìÄÅ',
    'ÉæÆôöòûùÿÖÜ¢£¥ ƒ',
    'áíóúñÑªº¿ ¬½¼¡«»',
    ' '.repeat(48),
    ' ß    µ         ',
    ' ±    ÷ ° ·  ²  ',
  ].join(''),
};

const tableOf = (upperHalf: string) =>
  new Map([...upperHalf].map((char, index) => [char, 0x80 + index]));

const TABLES = { cp858: tableOf(UPPER_HALVES.cp858), cp437: tableOf(UPPER_HALVES.cp437) };

const spread = (entries: Record<string, string>) =>
  new Map(Object.entries(entries).flatMap(([to, from]) => [...from].map((char) => [char, to])));

/** What word processors and phones put in place of plain signs. */
const PLAIN_SIGNS = spread({
  ' ': '\u00A0\u202F\u2007\u2009\u200A',
  '': '\u200B',
  '-': '\u2010\u2011\u2012\u2013\u2014\u2212',
  "'": '\u2018\u2019\u201A',
  '"': '\u201C\u201D\u201E',
  '...': '\u2026',
  '*': '\u25CF',
  // No printer has the sign of the colón; the cent's looks like it.
  '¢': '₡',
});

/** For letters that a code page lacks. */
const PLAIN_LETTERS = spread({
  A: 'ÁÂÀÃ',
  E: 'ÉÊÈ',
  I: 'ÍÎÌ',
  O: 'ÓÔÒÕ',
  U: 'ÚÛÙ',
  EUR: '€',
});

const utf8 = new TextEncoder();

export function encodeEscPosText(text: string, codePage: EscPosCodePage): number[] {
  if (codePage === 'utf8') return [...utf8.encode(text)];
  const table = TABLES[codePage] ?? TABLES.cp858;
  const bytes: number[] = [];
  for (const char of text) {
    for (const plain of PLAIN_SIGNS.get(char) ?? char) {
      const byte = plain < '\u0080' ? plain.charCodeAt(0) : table.get(plain);
      if (byte === undefined) bytes.push(...utf8.encode(PLAIN_LETTERS.get(plain) ?? '?'));
      else bytes.push(byte);
    }
  }
  return bytes;
}
