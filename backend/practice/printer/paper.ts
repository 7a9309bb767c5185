/**
 * Turns the bytes of a print job into lines of styled text, and those lines into plain text.
 * printOnPaper walks the bytes once: commands change the current look, alignment or code page, and
 * characters gather in runs until a line feed, a cut or a full line ends them. The two tables hold
 * the characters for bytes from 0x80 up, so byte 0x80 is index 0, and they apply once a job has
 * chosen a code page.
 */
const CP437 =
  'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜ¢£¥₧ƒáíóúñÑªº¿⌐¬½¼¡«»░▒▓│┤╡╢╖╕╣║╗╝╜╛┐└┴┬├─┼╞╟╚╔╩╦╠═╬╧╨╤╥╙╘╒╓╫╪┘┌█▄▌▐▀αßΓπΣσµτΦΘΩδ∞φε∩≡±≥≤⌠⌡÷≈°∙·√ⁿ²■\u00A0';
const CP858 =
  'ÇüéâäàåçêëèïîìÄÅÉæÆôöòûùÿÖÜø£Ø×ƒáíóúñÑªº¿®¬½¼¡«»░▒▓│┤ÁÂÀ©╣║╗╝¢¥┐└┴┬├─┼ãÃ╚╔╩╦╠═╬¤ðÐÊËÈ€ÍÎÏ┘┌█▄¦Ì▀ÓßÔÒõÕµþÞÚÛÙýÝ¯´\u00AD±‗¾¶§÷¸°¨·¹³²■\u00A0';

type Look = { width: number; height: number; bold: boolean; small: boolean };
export type Run = Look & { text: string };
export type PaperLine = { align: 'left' | 'center' | 'right'; runs: Run[] };
export type Paper = (PaperLine | 'cut' | 'drawer')[];

const PLAIN: Look = { width: 1, height: 1, bold: false, small: false };

/** Font B fits four characters where font A fits three. */
const columnsOf = (look: Look) => look.width * (look.small ? 3 / 4 : 1);

const isSameLook = (a: Look, b: Look) =>
  a.width === b.width && a.height === b.height && a.bold === b.bold && a.small === b.small;

/**
 * What a thermal printer would put on paper. It knows the commands that Mokara sends and refuses
 * all others: a real printer would print rubbish, or worse, obey.
 */
export function printOnPaper(bytes: Uint8Array, columns = 48): Paper {
  const paper: Paper = [];
  let page: string | undefined;
  let look = PLAIN;
  let align: PaperLine['align'] = 'left';
  let runs: Run[] = [];
  let used = 0;
  let at = 0;

  // Past the end this yields 0, so a job that stops after ESC a is read as left-aligned instead of
  // failing.
  const next = () => bytes[at++] ?? 0;
  // The alignment in force when the line ends holds for all of it. The line keeps the old runs
  // array, so a new one is needed here.
  const endLine = () => {
    paper.push({ align, runs });
    runs = [];
    used = 0;
  };
  const put = (char: string) => {
    // Wraps before the character that would not fit: at 48 columns, 24 double-width letters fill
    // the line and the 25th starts the next. Small ones count 0.75, so 64 fit.
    if (used + columnsOf(look) > columns) endLine();
    used += columnsOf(look);
    const last = runs.at(-1);
    if (last && isSameLook(last, look)) last.text += char;
    else runs.push({ text: char, ...look });
  };
  const commands: Record<string, () => void> = {
    'ESC @': () => {
      page = undefined;
      align = 'left';
      look = PLAIN;
    },
    'ESC t': () => {
      page = next() === 0x13 ? CP858 : CP437;
    },
    'ESC a': () => {
      align = (['left', 'center', 'right'] as const)[next()] ?? 'left';
    },
    'ESC E': () => {
      // Builds a new look, since changing it in place would alter the shared PLAIN.
      look = { ...look, bold: next() === 1 };
    },
    'ESC M': () => {
      look = { ...look, small: next() === 1 };
    },
    'GS !': () => {
      const both = next();
      // The high four bits give the width and the low four the height, each less one: 0x10 is
      // twice as wide and of normal height.
      look = { ...look, width: (both >> 4) + 1, height: (both & 15) + 1 };
    },
    'ESC p': () => {
      at += 3;
      paper.push('drawer');
    },
    'GS V': () => {
      at += 1;
      if (runs.length) endLine();
      paper.push('cut');
    },
  };

  while (at < bytes.length) {
    const start = at;
    const byte = next();
    if (byte === 0x1b || byte === 0x1d) {
      const name = `${byte === 0x1b ? 'ESC' : 'GS'} ${String.fromCharCode(next())}`;
      const obey = commands[name];
      if (!obey) throw new Error(`Byte ${start}: the printer was sent ${JSON.stringify(name)}`);
      obey();
    } else if (byte === 0x0a) endLine();
    else if (byte < 0x20) throw new Error(`Byte ${start}: stray control character ${byte}`);
    else if (byte < 0x80) put(String.fromCharCode(byte));
    else if (page) put(page[byte - 0x80] ?? '');
    else {
      // Without a code page the text is UTF-8, and the first byte tells the length: 0xe2 means
      // three bytes, counted from start because next() has already moved on. A broken or cut-off
      // sequence throws.
      at = start + (byte >= 0xf0 ? 4 : byte >= 0xe0 ? 3 : 2);
      put(new TextDecoder('utf-8', { fatal: true }).decode(bytes.subarray(start, at)));
    }
  }
  if (runs.length) endLine();
  return paper;
}

/** For tests and terminals: each line placed as on paper. */
export const paperText = (paper: Paper, columns = 48) =>
  paper
    .map((line) => {
      if (typeof line === 'string') return `[${line}]`;
      const width = line.runs.reduce((sum, run) => sum + run.text.length * columnsOf(run), 0);
      // Ten plain characters on 48 columns leave 38 free: 19 go in front when centred, 38 when
      // right-aligned. Double-width letters count twice here, though the text shows them once.
      const free = { left: 0, center: (columns - width) / 2, right: columns - width }[line.align];
      const text = line.runs.map((run) => run.text).join('');
      return (' '.repeat(Math.max(0, Math.floor(free))) + text).trimEnd();
    })
    .join('\n');
