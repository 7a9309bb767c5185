/*
 * Holds what the sheets of the attendance workbook share: the input they are built from, the rows
 * for merged lines and headers, the link back, and the texts. The sheet builders call sheetTexts
 * with the same input and so arrive at equal names, which the links between sheets depend on.
 */
import { formatDateLocalized } from '../../../i18n/dates';
import type { Language } from '../../../i18n/languages';
import type { Translator } from '../../../i18n/translate';
import { buildSheetLink, sanitizeSheetName } from '../../../platform/workbook/sheet-names';
import type { Cell, Row } from '../../../platform/workbook/workbook';
import type { AttendanceDay, AttendanceReport } from '../attendance-report';
import { HEIGHTS, LINK_BACK, WRAPPED_HEADER } from './workbook-styles';

/**
 * The one input that passes unchanged from the button down to the cells.
 */
export interface AttendanceExport {
  report: AttendanceReport;
  from: Date;
  to: Date;
  organizationName: string;
  language: Language;
  translator: Translator;
}

/** A row whose cells are one: each needs the look, or the borders would have gaps. */
export const merged = (width: number, cell: Cell, height: number): Row => ({
  height,
  cells: [cell, ...Array.from({ length: width - 1 }, () => ({ s: cell.s }))],
});

/**
 * The number of titles sets the number of cells, so it has to match the widths of the sheet.
 */
export const headerRow = (titles: string[]): Row => ({
  height: HEIGHTS.header,
  cells: titles.map((v) => ({ v, s: WRAPPED_HEADER })),
});

/** What every sheet of the workbook needs to know. */
export function sheetTexts({ from, to, organizationName, language, translator }: AttendanceExport) {
  const write = (date: Date, pattern: string) => formatDateLocalized(date, pattern, language);
  const reportTitle = translator('Logs.attendanceReport');
  const summaryTitle = translator('Logs.excelEmployeeSummary');
  // Sheet names are sanitized, while the titles shown in cells keep their full text.
  return {
    write,
    reportTitle,
    summaryTitle,
    indexName: sanitizeSheetName(reportTitle),
    summaryName: sanitizeSheetName(summaryTitle),
    period: `${translator('Sales.excelPeriod')}: ${write(from, 'P')} - ${write(to, 'P')}`,
    ofOrganization: (title: string) => `${title} — ${organizationName}`,
    // Naming a sheet and linking to it both go through this function; a different pattern in one
    // place would break the link.
    dayName: ({ date }: AttendanceDay) => sanitizeSheetName(write(date, 'dd-MMM-yyyy')),
  };
}

/**
 * Takes the title and the sheet name apart, since sanitizing may make them differ.
 */
export const linkBack = (title: string, sheetName: string): Cell => ({
  v: `← ${title}`,
  s: LINK_BACK,
  link: buildSheetLink(sheetName),
});
