/*
 * Builds the workbook's content as plain sheet data; nothing here writes a file. The generator
 * yields the totals of each person, then the list of days, then the sheets that daySheet makes.
 * Titles, sheet names and the period come from sheetTexts, which both ends of a link use, so a
 * link's target matches the name its sheet carries. The two overview sheets link to each other,
 * and the list of days links on to each day.
 */
import { PERIOD, TITLE } from '../../../platform/workbook/report-look';
import { buildSheetLink } from '../../../platform/workbook/sheet-names';
import type { Row, Sheet } from '../../../platform/workbook/workbook';
import { formatMinutes } from '../format-minutes';
import { daySheet } from './day-sheet';
import { type AttendanceExport, headerRow, linkBack, merged, sheetTexts } from './sheet-parts';
import { CARD, HEIGHTS, LINK_ON, stripeOf } from './workbook-styles';

/**
 * Adds up minutes for the people of the whole report as well as those of one day. An empty list
 * gives 0, and 480 and 450 give 930.
 */
const sum = (people: { totalMinutes: number }[]) =>
  people.reduce((minutes, { totalMinutes }) => minutes + totalMinutes, 0);

/** The hours of each person, the days, and a sheet for each day. */
export function* attendanceSheets(input: AttendanceExport): Generator<Sheet> {
  // A generator builds a sheet when its consumer asks for the next one, so the day sheets need not
  // exist together.
  yield summarySheet(input);
  yield indexSheet(input);
  for (const day of input.report.days) yield daySheet(day, input);
}

function summarySheet(input: AttendanceExport): Sheet {
  const { translator, report } = input;
  const texts = sheetTexts(input);
  // The line break sets the label above the total; the CARD look wraps text, which a cell needs to
  // show two lines.
  const grandTotal = `${translator('Logs.excelGrandTotal')}\n${formatMinutes(sum(report.userTotals))}`;
  const people = report.userTotals.map(
    ({ userName, totalMinutes, incompleteSessions }, index): Row => {
      const { text, centred } = stripeOf(index);
      return {
        height: HEIGHTS.data,
        cells: [
          { v: userName, s: text },
          { v: formatMinutes(totalMinutes), s: centred },
          { v: incompleteSessions, s: centred },
        ],
      };
    },
  );
  const link = { v: `${texts.reportTitle} →`, s: LINK_ON, link: buildSheetLink(texts.indexName) };
  // The numbers here depend on the order of the rows. Three merged lines, a spacer, five card rows
  // (5 to 9), a spacer and the header make the 11 frozen rows, and A5:C9 joins the card. A row
  // added above the people shifts both.
  return {
    name: texts.summaryName,
    widths: [32, 18, 24],
    frozenRows: 11,
    merges: ['A1:C1', 'A2:C2', 'A3:C3', 'A5:C9'],
    rows: [
      merged(3, { v: texts.ofOrganization(texts.summaryTitle), s: TITLE }, HEIGHTS.title),
      merged(3, { v: texts.period, s: PERIOD }, HEIGHTS.period),
      merged(3, link, HEIGHTS.period),
      { height: HEIGHTS.spacer, cells: [] },
      merged(3, { v: grandTotal, s: CARD }, HEIGHTS.data),
      ...Array.from({ length: 4 }, () => merged(3, { s: CARD }, HEIGHTS.data)),
      { height: HEIGHTS.spacer, cells: [] },
      headerRow([
        translator('Logs.employee'),
        translator('Logs.totalHours'),
        translator('Logs.excelIncompleteRecords'),
      ]),
      ...people,
    ],
  };
}

function indexSheet(input: AttendanceExport): Sheet {
  const { translator, report } = input;
  const texts = sheetTexts(input);
  const days = report.days.map((day, index): Row => {
    // This link is the look of the cell; the target comes from buildSheetLink below.
    const { link, centred } = stripeOf(index);
    // The cell shows the long date, while its target is built from dayName, the name that the
    // day's sheet bears.
    const name = texts.write(day.date, 'PPPP');
    return {
      height: HEIGHTS.data,
      cells: [
        { v: name, s: link, link: buildSheetLink(texts.dayName(day)) },
        { v: formatMinutes(sum(day.users)), s: centred },
      ],
    };
  });
  // Three merged lines and the header make the 4 frozen rows.
  return {
    name: texts.indexName,
    widths: [38, 18],
    frozenRows: 4,
    merges: ['A1:B1', 'A2:B2', 'A3:B3'],
    rows: [
      merged(2, { v: texts.ofOrganization(texts.reportTitle), s: TITLE }, HEIGHTS.title),
      merged(2, { v: texts.period, s: PERIOD }, HEIGHTS.period),
      merged(2, linkBack(texts.summaryTitle, texts.summaryName), HEIGHTS.period),
      headerRow([translator('Sales.excelDay'), translator('Logs.totalHours')]),
      ...days,
    ],
  };
}
