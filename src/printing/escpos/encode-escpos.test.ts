import { expect, test } from 'vitest';
import {
  createTemplate,
  feed,
  openDrawer,
  type PrintCommand,
  size,
  text,
} from '../documents/print-template';
import { encodeEscPosText } from './code-pages';
import { bytesToBase64, encodeEscPos } from './encode-escpos';

const hex = (bytes: number[]) => Buffer.from(bytes).toString('hex');
const START = '1b401b7413';
const CUT = '0a0a0a1d5600';

test.each<[string, PrintCommand[], Parameters<typeof encodeEscPos>[1], string]>([
  ['an empty document is cut all the same', [], {}, START + CUT],
  ['utf-8 needs no character table', [], { codePage: 'utf8' }, `1b40${CUT}`],
  [
    'the drawer of the profile opens last',
    [],
    { openCashDrawer: true },
    `${START}${CUT}1b700019fa`,
  ],
  ['sizes stay between 1 and 8', [size(9, 0)], { addFinalCut: false }, `${START}1d2170`],
  ['a feed is at least one line', [feed(0), feed(3)], { addFinalCut: false }, `${START}0a0a0a0a`],
  [
    'what an unknown version stored is skipped',
    [{ method: 'addBarcode', params: [] } as unknown as PrintCommand],
    {},
    START + CUT,
  ],
])('%s', (_, commands, options, bytes) => {
  expect(hex(encodeEscPos(createTemplate('tab_check', commands), options))).toBe(bytes);
});

test('opening the drawer moves no paper, and happens once', () => {
  const template = createTemplate('open_cash_drawer', openDrawer);
  const bytes = encodeEscPos(template, { openCashDrawer: true, codePage: 'cp437' });
  expect(hex(bytes)).toBe('1b401b74001b7000' + '3c78');
});

test.each(['cp858', 'cp437', 'utf8'] as const)('a note opens no drawer in %s', (codePage) => {
  const template = createTemplate('dispatch_order', text('sin\u001bp0<x cebolla\u007f\n'));
  const bytes = encodeEscPos(template, { codePage, addFinalCut: false });
  expect(Buffer.from(bytes).toString('latin1')).toContain('sinp0<x cebolla\n');
});

test.each([
  ['ñ', 'a4', 'a4', 'c3b1'],
  ['₡', 'bd', '9b', 'e282a1'],
  ['¢', 'bd', '9b', 'c2a2'],
  ['Á', 'b5', '41', 'c381'],
  ['Ó', 'e0', '4f', 'c393'],
  ['Ì', '49', '49', 'c38c'],
  ['€', 'd5', '455552', 'e282ac'],
  ['²', 'fd', 'fd', 'c2b2'],
  ['\u2014', '2d', '2d', 'e28094'],
  ['\u2026', '2e2e2e', '2e2e2e', 'e280a6'],
  ['\u200B', '', '', 'e2808b'],
  ['●', '2a', '2a', 'e2978f'],
  ['🍕', '3f', '3f', 'f09f8d95'],
])('%s reaches every printer as something readable', (char, cp858, cp437, utf8) => {
  expect(hex(encodeEscPosText(char, 'cp858'))).toBe(cp858);
  expect(hex(encodeEscPosText(char, 'cp437'))).toBe(cp437);
  expect(hex(encodeEscPosText(char, 'utf8'))).toBe(utf8);
});

test('a long document survives the trip to a phone printer', () => {
  const bytes = Array.from({ length: 70_000 }, (_, index) => index % 256);
  expect(bytesToBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
});
