/*
 * Checks how missing sides of a session are found and timed, which mark is proposed next, and
 * which typed times are refused. Marks are written as short strings, which the helpers turn into
 * marks of one fixed day, and the suggestions are turned back into the same notation for
 * comparison. The present is passed in as an argument, so no result depends on the clock of the
 * machine.
 */
import { expect, test } from 'vitest';
import type { AttendanceEvent } from '../attendance-log';
import { checkMarks } from './check-marks';
import { newMark, parseStrictDateTime } from './editable-mark';
import { proposeMark, suggestMissingMarks } from './suggest-marks';

const at = (time: string) => new Date(`2026-12-21T${time}`);
/**
 * Three days after the marks, so that the cap at the present does not shorten any proposal in the
 * tables.
 */
const later = new Date('2026-12-24T12:00');

const marks = (text: string) =>
  text.split(' ').map((mark) => {
    const eventType: AttendanceEvent = mark.startsWith('+') ? 'clock_in' : 'clock_out';
    return { id: mark, eventType, time: at(mark.slice(1)) };
  });

// "+08:00" is a clock-in, "-17:00" a clock-out.
test.each([
  ['an hour before a lone clock-out', '-17:00', ['+16:00']],
  ['after the mark before it', '-16:30 -17:00', ['+15:30', '+16:31']],
  ['without room between, at the clock-out', '-16:59:30 -17:00', ['+15:59', '+17:00']],
  ['not past the end of the day', '+23:30', ['-23:59']],
  ['in the last minute, at the clock-in', '+23:59', ['-23:59']],
  ['before the next clock-in', '+08:00 +08:30 -12:00', ['-08:29']],
  ['nothing where nothing is missing', '+08:00 -12:00', []],
])('a missing mark: %s', (_, text, suggested) => {
  // The strings must list their marks in order of time, because suggestMissingMarks walks them as
  // given. Seconds are cut from the result: an hour before 16:59:30 is 15:59:30 and reads 15:59.
  const found = suggestMissingMarks(marks(text), later);
  expect(
    found.map(
      ({ missingType, suggestedTime }) =>
        `${missingType === 'clock_in' ? '+' : '-'}${suggestedTime.toTimeString().slice(0, 5)}`,
    ),
  ).toEqual(suggested);
});

test('nothing is proposed for later than now', () => {
  // An hour after 10:00 would be 11:00, but the present, 10:20, is earlier and wins.
  expect(suggestMissingMarks(marks('+10:00'), at('10:20'))[0]?.suggestedTime).toEqual(at('10:20'));
});

test.each([
  ['', '08:00'],
  ['-16:00', '17:00'],
  ['-23:30', '23:59'],
])('after "%s" another mark begins at %s', (text, time) => {
  // An empty text stands for a day without marks. From 23:30 an hour more would reach the next
  // day, so 23:59 is expected.
  const latest = text ? marks(text)[0] : undefined;
  expect(proposeMark(at('00:00'), latest, later)).toEqual({
    eventType: 'clock_in',
    time: at(time),
  });
});

test.each([
  ['2026-02-30', '08:00'],
  ['2026-13-01', '08:00'],
  ['2026-12-21', '24:00'],
  ['2026-12-21', '8:00'],
])('%s %s is no time', (date, time) => {
  expect(parseStrictDateTime(date, time)).toBeNull();
});

test('a clock-out that is added in the minute of the clock-in comes after it', () => {
  // Both times lie in the same minute, 33 seconds apart. In the reverse order each mark would lack
  // its partner and the suggestions would not be empty.
  const [came, now] = [at('08:42:17'), at('08:42:50')];
  const added = [newMark('clock_in', came), newMark('clock_out', now)];
  expect(checkMarks(added, now)).toMatchObject({ suggestions: [], isInFuture: false });
});

test('nobody clocks in later than now', () => {
  expect(checkMarks([newMark('clock_in', at('08:43'))], at('08:42')).isInFuture).toBe(true);
});
