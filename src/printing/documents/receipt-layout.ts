import { formatWeight, isWeighedItem } from '../../catalog/amounts/weights';
import { installationSettings } from '../../platform/settings';
import { formatCurrency } from '../../session/currency';
import { useOrganizationStore } from '../../session/organization-store';
import type { TabItem } from '../../tabs/tab';
import { getLineTotal } from '../../tabs/tab-totals';
import { getCharsPerLine, normalizePaperWidth } from '../printers/printer-profile';
import { line } from './print-template';

/** ¢1,234.50: the sign of the colón is on no printer, and the cent's looks like it. */
export const formatPrintedAmount = (amount: number, currency: string) =>
  formatCurrency(amount, currency).replaceAll('₡', '¢');

export const formatSignedPrintedAmount = (amount: number, currency: string) =>
  (amount > 0 ? '+' : '') + formatPrintedAmount(amount, currency);

/** "IVA 13%"; a sale of long ago may not say at which rate. */
export const withRate = (label: string, rate: number | undefined) =>
  rate === undefined ? label : `${label} ${rate}%`;

// An emoji takes one column, like any character. Half of one can't be stored for a print station.
const widthOf = (text: string) => [...text].length;
const cut = (text: string, width: number) => [...text].slice(0, width).join('');
const fill = (text: string, width: number) => text + ' '.repeat(width - widthOf(text));

/** Breaks between words; only one that is too long is cut. Every line keeps the indentation. */
export function wrap(text: string, width: number): string[] {
  if (widthOf(text) <= width) return [text];
  const indentation = text.match(/^ */)?.[0] ?? '';
  const room = width - indentation.length;
  const lines: string[] = [];
  let current = '';
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const longer = current ? `${current} ${word}` : word;
    if (widthOf(longer) <= room) {
      current = longer;
      continue;
    }
    if (current) lines.push(current);
    const pieces = word.match(new RegExp(`.{1,${room}}`, 'gu')) ?? [];
    current = pieces.pop() ?? '';
    lines.push(...pieces);
  }
  return [...lines, current].map((line) => indentation + line);
}

const twoColumns = (width: number) => (left: string, right: string) => {
  const room = width - widthOf(right);
  return room > 0 ? fill(cut(left, room), room) + right : cut(right, width);
};

/** One restaurant has letterhead paper with a wider margin. */
const rightMargin = () => {
  const slug = useOrganizationStore.getState().currentOrganizationSlug;
  return slug && slug === installationSettings().wideReceiptMarginSlug ? 6 : 4;
};

export type ReceiptLayout = ReturnType<typeof createReceiptLayout>;

/** How text fits on a paper of 58 or 80 mm. */
export function createReceiptLayout(paperWidth: number) {
  const maxLineLength = getCharsPerLine(normalizePaperWidth(paperWidth));
  const amountColumnWidth = maxLineLength - rightMargin();

  return {
    maxLineLength,
    amountColumnWidth,
    wrap: (text: string) => wrap(text, maxLineLength),
    wrapDoubleWidth: (text: string) => wrap(text, Math.floor(maxLineLength / 2)),
    padLine: twoColumns(maxLineLength),
    /** Leaves the right margin free. */
    padAmountLine: twoColumns(amountColumnWidth),
    separator: line('='.repeat(amountColumnWidth)),
    dashLine: line('-'.repeat(amountColumnWidth)),

    /** "2  Casado            ¢9,000.00" */
    formatItem(item: PrintedItem, currency: string) {
      const amount = formatPrintedAmount(getLineTotal(item), currency);
      const quantity = isWeighedItem(item)
        ? `${formatWeight(item.weightKg)} `
        : String(item.quantity);
      const start = quantity.padEnd(3);
      const room = Math.max(1, amountColumnWidth - start.length - amount.length);
      const { name } = item.product;
      const fitting =
        widthOf(name) > room ? `${cut(name, Math.max(1, room - 3))}...` : fill(name, room);
      return start + fitting + amount;
    },
  };
}

export type PrintedItem = Pick<
  TabItem,
  'quantity' | 'unitPrice' | 'discount' | 'weightKg' | 'modifiers'
> & { product: { name: string } };
