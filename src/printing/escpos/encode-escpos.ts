import type { PrintCommand, PrintTemplate } from '../documents/print-template';
import { type EscPosCodePage, encodeEscPosText } from './code-pages';

const ESC = 0x1b;
const GS = 0x1d;
const LF = 0x0a;

const CUT = [GS, 0x56, 0];
/** 120 ms on, 240 ms off. */
const DRAWER_PULSE = [ESC, 0x70, 0, 0x3c, 0x78];
/** 50 ms on, 500 ms off. */
const PROFILE_DRAWER_PULSE = [ESC, 0x70, 0, 0x19, 0xfa];
const CODE_TABLES: Partial<Record<EscPosCodePage, number>> = { cp858: 0x13, cp437: 0 };

type EncodeOptions = {
  /** Opens the drawer after the document, whatever it is. */
  openCashDrawer?: boolean;
  addFinalCut?: boolean;
  codePage?: EscPosCodePage;
};

export function encodeEscPos(template: PrintTemplate, options: EncodeOptions = {}): number[] {
  const isDrawerOnly = template.metadata.type === 'open_cash_drawer';
  const { openCashDrawer = false, addFinalCut = !isDrawerOnly, codePage = 'cp858' } = options;
  const bytes = [ESC, 0x40];
  if (codePage !== 'utf8') bytes.push(ESC, 0x74, CODE_TABLES[codePage] ?? 0x13);
  for (const command of template.commands) bytes.push(...encodeCommand(command, codePage));
  if (addFinalCut) bytes.push(LF, LF, LF, ...CUT);
  if (openCashDrawer && !isDrawerOnly) bytes.push(...PROFILE_DRAWER_PULSE);
  return bytes;
}

/** A template may have been stored by another version of the program: nothing in it is certain. */
function encodeCommand({ method, params }: PrintCommand, codePage: EscPosCodePage): number[] {
  switch (method) {
    case 'addTextAlign':
      return [ESC, 0x61, Math.max(0, ['left', 'center', 'right'].indexOf(params[0]))];
    case 'addTextSize':
      return [GS, 0x21, (clamp(params[0], 8) - 1) * 16 + clamp(params[1], 8) - 1];
    case 'addTextFont':
      return [ESC, 0x4d, params[0] === 'font_b' ? 1 : 0];
    case 'addTextStyle':
      return [ESC, 0x45, params[2] === true ? 1 : 0];
    case 'addText':
      return encodeEscPosText(withoutCommands(String(params[0] ?? '')), codePage);
    case 'addFeedLine':
      return Array(clamp(params[0], 255)).fill(LF);
    case 'addPulse':
      return DRAWER_PULSE;
    case 'addCut':
      return CUT;
    default:
      return [];
  }
}

const clamp = (value: unknown, most: number) =>
  Math.min(most, Math.max(1, Math.floor(Number(value)) || 1));

/** A guest's note could open the cash drawer otherwise. */
const withoutCommands = (text: string) =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: those are what a printer obeys
  text.replace(/[\u0000-\u0009\u000b-\u001f\u007f]/g, '');

const SLICE = 32_768;

/** In slices, since one call takes only so many values. */
export function bytesToBase64(bytes: readonly number[]) {
  let characters = '';
  for (let start = 0; start < bytes.length; start += SLICE) {
    characters += String.fromCharCode(...bytes.slice(start, start + SLICE));
  }
  return btoa(characters);
}
