/*
 * Runs logs through the report and the sheets, then writes a real workbook and reads it back, so
 * the first test compares what a spreadsheet would hold. The second looks at the sheets before
 * they are written.
 */
import { readSheet } from 'read-excel-file/node';
import { expect, test } from 'vitest';
import * as englishDictionary from '../../../i18n/english-dictionary';
import { addTexts, translatorOf } from '../../../i18n/translate';
import { writeWorkbook } from '../../../platform/workbook/write-workbook';
import type { AttendanceLog } from '../attendance-log';
import { buildAttendanceReport } from '../attendance-report';
import { markAt } from '../testing';
import { attendanceSheets } from './attendance-sheets';

const texts = new Map<string, string>();
addTexts(texts, englishDictionary);
/**
 * Months count from 0, so 11 is December.
 */
const day = new Date(2026, 11, 21);
const edited = { editedBy: 'luis', editedByName: 'Luis', editNote: 'Forgot it' };

function sheetsOf(...logs: AttendanceLog[]) {
  // The period starts and ends on the same day, yet a clock-out at 00:30 on the next day still
  // closes the session begun at 18:00.
  const report = buildAttendanceReport(logs, day, day, 'Unknown');
  const input = { report, from: day, to: day, organizationName: 'Soda', language: 'en' } as const;
  return [...attendanceSheets({ ...input, translator: translatorOf(texts) })];
}

test('the workbook tells who came when, what is missing, and who changed it', async () => {
  const sheets = sheetsOf(
    markAt('2026-12-21 08:00', 'clock_in', { verificationMethod: 'pin', ...edited }),
    markAt('2026-12-21 12:00', 'clock_out', edited),
    markAt('2026-12-21 18:00', 'clock_in'),
    markAt('2026-12-22 00:30', 'clock_out'),
    markAt('2026-12-21 17:00', 'clock_in', { deletedAt: day, ...edited, editNote: 'Twice' }),
  );
  const workbook = Buffer.from(await writeWorkbook('Soda', sheets).arrayBuffer());
  const total = await readSheet(workbook, 'Employee Summary');
  // 08:00 to 12:00 makes 4h and 18:00 to 00:30 makes 6h 30m, together 10h 30m. The deleted mark at
  // 17:00 adds nothing and opens no session.
  expect(total.at(-1)).toEqual(['Ana', '10h 30m', 0]);
  expect((await readSheet(workbook, '21-Dec-2026')).at(-1)).toEqual([
    'Ana',
    '10h 30m',
    '8:00 AM (PIN) (Edited)',
    '12:00 PM (Edited)',
    '6:00 PM',
    '12:30 AM (next day)',
    'No',
    'Clock in 1, Clock out 1 — Luis: Forgot it\nDeleted 5:00 PM — Luis: Twice',
  ]);
});

test('a day of twelve sessions reaches past column Z', () => {
  // Twelve clock-ins from 08:00 to 19:00 without a clock-out, so each is a session of its own. Two
  // columns for each session make 24, and with the four others seen in the first test that gives
  // 28, which is column AB.
  const marks = Array.from({ length: 12 }, (_, hour) =>
    markAt(`2026-12-21 ${String(hour + 8).padStart(2, '0')}:00`, 'clock_in'),
  );
  expect(sheetsOf(...marks)[2]?.merges?.[0]).toBe('A1:AB1');
});
