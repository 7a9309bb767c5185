/*
 * Lays out one day as a sheet with a row for each person. The person with the most sessions
 * decides how many column pairs there are, and the headers made from that number are handed to
 * personRow, so that rows and titles keep the same columns. Each row joins the person's totals,
 * the cells of their sessions and a summary of edited marks. Texts and dates come from sheetTexts,
 * and looks from the stripe of the row's index.
 */
import { PERIOD, TITLE } from '../../../platform/workbook/report-look';
import { columnLetters } from '../../../platform/workbook/sheet-xml';
import type { Cell, Row, Sheet } from '../../../platform/workbook/workbook';
import type { AttendanceMark } from '../attendance-log';
import type { AttendanceDay, AttendanceDayUser, AttendanceSession } from '../attendance-report';
import { getMarkKind } from '../describe-mark';
import { formatMinutes } from '../format-minutes';
import { type AttendanceExport, headerRow, linkBack, merged, sheetTexts } from './sheet-parts';
import { summarizeMarkEdits } from './summarize-edits';
import { EDITED, HEIGHTS, HIGHEST_ROW, stripeOf } from './workbook-styles';

/** As many pairs of columns as somebody had sessions that day. */
export function daySheet(day: AttendanceDay, input: AttendanceExport): Sheet {
  const { translator } = input;
  const texts = sheetTexts(input);
  // The 1 keeps a clock-in and a clock-out column on a day without sessions or people, where the
  // list of lengths is empty or holds only zeros.
  const pairs = Math.max(1, ...day.users.map(({ sessions }) => sessions.length));
  // With one pair the title stands alone; with two, pair 0 gets " 1" and pair 1 gets " 2".
  const numbered = (title: string, pair: number) => (pairs === 1 ? title : `${title} ${pair + 1}`);
  const sessionHeaders = Array.from({ length: pairs }, (_, pair) => ({
    clockIn: numbered(translator('Logs.clockIn'), pair),
    clockOut: numbered(translator('Logs.clockOut'), pair),
  }));
  // Name, total, incomplete and edits take four columns, and each pair adds two: 2 pairs make 8
  // columns, and the last has index 7. The widths, the header and personRow must agree with this
  // count.
  const width = 4 + 2 * pairs;
  const last = columnLetters(width - 1);
  const title = texts.ofOrganization(texts.reportTitle);
  return {
    name: texts.dayName(day),
    landscape: true,
    widths: [26, 13, ...sessionHeaders.flatMap(() => [20, 24]), 15, 42],
    frozenRows: 4,
    merges: [1, 2, 3].map((row) => `A${row}:${last}${row}`),
    rows: [
      merged(width, { v: title, s: TITLE }, HEIGHTS.title),
      merged(width, { v: texts.write(day.date, 'PPPP'), s: PERIOD }, HEIGHTS.period),
      merged(width, linkBack(texts.reportTitle, texts.indexName), HEIGHTS.period),
      headerRow([
        translator('Logs.employee'),
        translator('Logs.totalHours'),
        ...sessionHeaders.flatMap(({ clockIn, clockOut }) => [clockIn, clockOut]),
        translator('Logs.excelIncomplete'),
        translator('Logs.excelEditedBy'),
      ]),
      ...day.users.map((user, index) => personRow(user, index, sessionHeaders, input)),
    ],
  };
}

/**
 * The titles of each pair of columns; its length also tells personRow how many pairs to fill.
 */
type SessionHeaders = { clockIn: string; clockOut: string }[];

function personRow(
  user: AttendanceDayUser,
  index: number,
  headers: SessionHeaders,
  input: AttendanceExport,
): Row {
  const { translator } = input;
  const look = stripeOf(index);
  // Worked out before the row, because the number of lines sets its height.
  const edits = editsOf(user, headers, input);
  // One data height for each line of edits, with at least one: 3 lines give 60, while 21 would
  // give 420 and are held at 409.
  return {
    height: Math.min(HEIGHTS.data * Math.max(1, edits.length), HIGHEST_ROW),
    cells: [
      { v: user.userName, s: look.text },
      { v: formatMinutes(user.totalMinutes), s: look.centred },
      ...headers.flatMap((_, pair) => {
        const session = user.sessions[pair];
        // A person with fewer sessions still gets two empty cells for each remaining pair. Without
        // them the last two columns would slide to the left, and the stripe would have gaps.
        if (!session) return [{ s: look.centred }, { s: look.centred }];
        return sessionCells(session, index, input);
      }),
      {
        v: translator(user.incompleteCount > 0 ? 'Logs.excelYes' : 'Logs.excelNo'),
        s: look.centred,
      },
      { v: edits.join('\n'), s: look.lines },
    ],
  };
}

const writeTime = (time: Date, input: AttendanceExport) => sheetTexts(input).write(time, 'p');

function sessionCells(
  { clockIn, clockOut, isNextDay }: AttendanceSession,
  index: number,
  input: AttendanceExport,
): Cell[] {
  const { translator } = input;
  const look = stripeOf(index);
  // Writes one mark, or the reason for its absence in brackets. The addition is used for a
  // clock-out on the next day.
  const cell = (mark: AttendanceMark | null, missing: string, addition = ''): Cell => {
    if (!mark) return { v: `(${missing})`, s: look.centred };
    const isEdited = mark.editedBy !== null;
    // Parts that don't apply are false or an empty string; the filter below drops them, so no
    // stray spaces remain between the others.
    const text = [
      writeTime(mark.eventTime, input),
      addition,
      getMarkKind(mark) === 'pin' && `(${translator('Logs.pinMarkBadge')})`,
      isEdited && `(${translator('Logs.editedBadge')})`,
    ];
    // The addition makes the text longer, so that cell gets the look that wraps. An edited mark
    // takes EDITED instead, which wraps as well.
    const plain = addition ? look.centredLines : look.centred;
    return { v: text.filter(Boolean).join(' '), s: isEdited ? EDITED : plain };
  };
  return [
    cell(clockIn, translator('Logs.noClockIn')),
    cell(clockOut, translator('Logs.noClockOut'), isNextDay ? translator('Logs.nextDay') : ''),
  ];
}

function editsOf(user: AttendanceDayUser, headers: SessionHeaders, input: AttendanceExport) {
  const { translator } = input;
  // Sessions are labelled with the titles of their own columns, so the summary points to the cells
  // it speaks of. The headers cover the longest list of sessions, and the empty label only
  // satisfies the type.
  const sessions = user.sessions.flatMap(({ clockIn, clockOut }, pair) => [
    { label: headers[pair]?.clockIn ?? '', mark: clockIn },
    { label: headers[pair]?.clockOut ?? '', mark: clockOut },
  ]);
  // Deleted marks are listed apart from the sessions, so their label carries the time instead of a
  // column title.
  const deleted = user.deletedMarks.map((mark) => ({
    label: `${translator('Logs.deletedBadge')} ${writeTime(mark.eventTime, input)}`,
    mark,
  }));
  // Missing marks and marks without an editor are dropped there, a mark's id counts once, and
  // labels with the same editor and note share a line.
  return summarizeMarkEdits([...sessions, ...deleted], translator('Global.unknown'));
}
