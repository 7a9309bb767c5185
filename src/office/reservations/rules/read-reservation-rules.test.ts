/*
 * Checks which settings are refused before saving, and what the accepted ones turn into. Each case
 * changes a few fields of an empty form, which is valid by itself: no limit, no hours and no
 * closed days.
 */
import { expect, test } from 'vitest';
import { findProblem, type RulesForm, toOrganizationChanges } from './read-reservation-rules';

const form: RulesForm = {
  maxPax: '',
  opensAt: '',
  closesAt: '',
  closedWeekdays: [],
  closedDates: [],
  newDate: '',
  image: null,
};
/**
 * Only the type and the size matter to the check, so zero bytes do for a picture.
 */
const picture = (type: string, size: number) => new File([new Uint8Array(size)], 'soda', { type });
const MB = 1024 * 1024;

// Closing at 23:50 rounds to 00:00, minute 0 of the day, which is before the opening. Exactly 2 MB
// still fits; one byte more doesn't.
test.each([
  ['nothing set', {}, null],
  ['one time alone', { opensAt: '09:00' }, 'Reservations.hoursBothRequired'],
  ['no time between', { opensAt: '22:00', closesAt: '22:00' }, 'Reservations.hoursInvalidRange'],
  [
    'midnight by rounding',
    { opensAt: '9:00', closesAt: '23:50' },
    'Reservations.hoursInvalidRange',
  ],
  ['a picture that fits', { image: picture('image/png', 2 * MB) }, null],
  [
    'one that is too large',
    { image: picture('image/png', 2 * MB + 1) },
    'Reservations.imageSizeError',
  ],
  ['a moving one', { image: picture('image/gif', 9) }, 'Reservations.imageTypeError'],
])('%s', (_, changes, problem) => expect(findProblem({ ...form, ...changes })).toBe(problem));

test('times are saved to the half hour, and a chosen date counts though nobody added it', () => {
  const filled = {
    ...form,
    maxPax: '20',
    opensAt: '09:10',
    closesAt: '21:20',
    closedDates: ['2026-12-25'],
    newDate: '2026-04-11',
  };
  // 09:10 is nearer to 09:00, and 21:20 to 21:30. The chosen date is sorted in before the one
  // already listed.
  expect(toOrganizationChanges(filled)).toEqual({
    reservationMaxPaxPerHour: 20,
    reservationOpensAt: '09:00',
    reservationClosesAt: '21:30',
    reservationClosedWeekdays: [],
    reservationClosedDates: ['2026-04-11', '2026-12-25'],
  });
  // Null empties a column; a field left out would keep it.
  expect(toOrganizationChanges(form)).toMatchObject({
    reservationMaxPaxPerHour: null,
    reservationOpensAt: null,
  });
});
