import type { CellStyle } from './workbook';

/** What the head of every report has in common. */
export const WHITE = 'FFFFFFFF';
export const NAVY = 'FF020817';
export const onNavy: CellStyle = { bold: true, color: WHITE, fill: NAVY, h: 'center' };

export const TITLE: CellStyle = { ...onNavy, size: 16 };
export const PERIOD: CellStyle = { bold: true, fill: 'FFE5E7EB', h: 'center' };
export const HEADER: CellStyle = { ...onNavy, border: { style: 'thin', color: 'FF000000' } };
