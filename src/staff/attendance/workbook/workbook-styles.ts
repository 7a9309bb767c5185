/*
 * Defines the looks and row heights of the attendance workbook. Shared pieces are spread into
 * finished styles once, when the module loads, and rows then pick theirs through stripeOf.
 */
import { HEADER, WHITE } from '../../../platform/workbook/report-look';
import type { CellStyle } from '../../../platform/workbook/workbook';

const softBorder = { style: 'thin', color: 'FFD1D5DB' } as const;

export const WRAPPED_HEADER: CellStyle = { ...HEADER, wrap: true };
export const CARD: CellStyle = {
  size: 14,
  bold: true,
  color: WHITE,
  fill: 'FF3B82F6',
  h: 'center',
  wrap: true,
  border: { style: 'medium', color: 'FF1E3A8A' },
};
/**
 * Font and indent of a link; each use adds its own alignment.
 */
const link = { color: 'FF0563C1', underline: true, indent: 1 };
export const LINK_BACK: CellStyle = { ...link, h: 'left' };
export const LINK_ON: CellStyle = { ...link, h: 'right' };

/** One object for each look: the writer knows them by identity. */
const stripe = (fill: string) => {
  const data = { fill, border: softBorder };
  return {
    text: { ...data, h: 'left', indent: 1 } as CellStyle,
    lines: { ...data, h: 'left', indent: 1, wrap: true } as CellStyle,
    centred: { ...data, h: 'center' } as CellStyle,
    centredLines: { ...data, h: 'center', wrap: true } as CellStyle,
    link: { ...data, ...link, h: 'left' } as CellStyle,
  };
};
/**
 * Built once for the whole workbook. Calling stripe for each row would create new objects and
 * defeat the recognition by identity.
 */
const STRIPES = [stripe('FFF9FAFB'), stripe('FFFFFFFF')] as const;
/**
 * Takes an index from zero: rows 0 and 2 get the first fill, row 1 the second.
 */
export const stripeOf = (row: number) => STRIPES[row % 2 === 0 ? 0 : 1];

/**
 * Belongs to neither stripe, so an edited mark stands out equally on both.
 */
export const EDITED: CellStyle = {
  bold: true,
  color: 'FF0369A1',
  fill: 'FFE0F2FE',
  border: softBorder,
  h: 'center',
  wrap: true,
};

export const HEIGHTS = { title: 30, period: 25, spacer: 10, header: 35, data: 20 };
/** Excel opens no workbook with a higher row. */
export const HIGHEST_ROW = 409;
