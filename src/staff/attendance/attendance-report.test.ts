import { expect, test } from 'vitest';
import type { AttendanceLog } from './attendance-log';
import { buildAttendanceReport } from './attendance-report';
import { formatMinutes } from './format-minutes';
import { markAt } from './testing';

const day = (date: number) => new Date(2026, 11, date);
const report = (...logs: AttendanceLog[]) =>
  buildAttendanceReport(logs.toReversed(), day(21), day(22), 'Unknown');

/** Each session as "day: in-out minutes". */
const sessionsOf = (...logs: AttendanceLog[]) =>
  report(...logs).days.flatMap(({ date, users }) =>
    users.flatMap(({ sessions }) =>
      sessions.map(({ clockIn, clockOut, durationMinutes, isNextDay }) => {
        const hour = (mark: typeof clockIn) => mark?.eventTime.toTimeString().slice(0, 5) ?? '?';
        const next = isNextDay ? '+' : '';
        return `${date.getDate()}: ${hour(clockIn)}-${hour(clockOut)}${next} ${durationMinutes}`;
      }),
    ),
  );

test.each<[string, AttendanceLog[], string[]]>([
  [
    'a night shift belongs to the evening on which it began',
    [markAt('2026-12-22 22:00', 'clock_in'), markAt('2026-12-23 06:10', 'clock_out')],
    ['22: 22:00-06:10+ 490'],
  ],
  [
    'one that began before the period is no missing clock-in',
    [markAt('2026-12-20 22:00', 'clock_in'), markAt('2026-12-21 06:00', 'clock_out')],
    [],
  ],
  [
    'a forgotten clock-out costs the session, not the next one',
    [
      markAt('2026-12-21 08:00', 'clock_in'),
      markAt('2026-12-21 13:00', 'clock_in'),
      markAt('2026-12-21 17:00', 'clock_out'),
    ],
    ['21: 08:00-? 0', '21: 13:00-17:00 240'],
  ],
  ['a lone clock-out is shown', [markAt('2026-12-21 17:00', 'clock_out')], ['21: ?-17:00 0']],
  [
    'begun minutes do not count',
    [markAt('2026-12-21 08:00:50', 'clock_in'), markAt('2026-12-21 17:00:10', 'clock_out')],
    ['21: 08:00-17:00 539'],
  ],
])('%s', (_, logs, sessions) => {
  expect(sessionsOf(...logs)).toEqual(sessions);
});

test('a day with nothing but a deleted mark is listed, and adds no total', () => {
  const { days, userTotals } = report(
    markAt('2026-12-21 08:00', 'clock_in', { deletedAt: day(22) }),
  );
  expect(days[0]?.users[0]).toMatchObject({ sessions: [], totalMinutes: 0 });
  expect(days[0]?.users[0]?.deletedMarks).toHaveLength(1);
  expect(userTotals).toEqual([]);
});

test.each([
  [539, '8h 59m'],
  [45, '45m'],
  [0, '0m'],
])('%i minutes read %s', (minutes, text) => {
  expect(formatMinutes(minutes)).toBe(text);
});
