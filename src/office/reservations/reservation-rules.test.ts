/*
 * Checks the rules for when guests may come: refusals, closed days, rounding, the proposed start
 * and the guests of an hour. The cases share one set of rules, open from 12:00 to 22:00 and closed
 * on Sundays and on 25 December, and vary it by spreading.
 */
import { expect, test } from 'vitest';
import { refusalOf } from './check-start';
import { isClosedOn } from './closed-days';
import { groupByHour, paxOverLimit, sumPaxInHour } from './hour-load';
import { getNextBookableTime, getOpenHours, roundToHalfHour } from './opening-hours';
import type { Reservation, ReservationRules } from './reservation';

/**
 * Without a zone in the text, the time is local to the device. The rules below take the device's
 * zone as well, so the cases hold wherever they run.
 */
const at = (time: string, day = '2026-12-22') => new Date(`${day}T${time}`);
/**
 * The time doubles as the id, so expectations can name a reservation by its time; two at the same
 * time would share an id.
 */
const booking = (time: string, pax: number, day?: string): Reservation => ({
  id: time,
  customerName: 'Luis',
  phone: '',
  pax,
  startsAt: at(time, day),
  allergies: '',
});
const rules: ReservationRules = {
  timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  reservationOpensAt: '12:00',
  reservationClosesAt: '22:00',
  reservationClosedWeekdays: [0],
  reservationClosedDates: ['2026-12-25'],
};

test.each([
  ['at opening', at('12:00'), null],
  ['at closing', at('22:00'), null],
  ['before opening', at('11:30'), 'OUTSIDE_HOURS'],
  ['after closing', at('22:30'), 'OUTSIDE_HOURS'],
  ['on a closed date, too early as well', at('08:00', '2026-12-25'), 'CLOSED_DAY'],
  ['on a closed weekday', at('13:00', '2026-12-27'), 'CLOSED_DAY'],
])('guests %s', (_, start, refusal) => expect(refusalOf(start, rules)).toBe(refusal));

// The stored day is 25 December, a closed date. Another hour of that day is accepted, but 27
// December, a closed Sunday, is not.
test('a reservation may stay on a day that was closed since, and not move to another', () => {
  const stored = booking('19:00', 2, '2026-12-25');
  expect(refusalOf(at('20:00', '2026-12-25'), rules, stored)).toBeNull();
  expect(refusalOf(at('20:00', '2026-12-27'), rules, stored)).toBe('CLOSED_DAY');
});

test('with half of the opening hours, guests may come at any time', () => {
  expect(refusalOf(at('03:00'), { ...rules, reservationClosesAt: null })).toBeNull();
});

test('a day is closed by the restaurant’s date too, wherever the device is', () => {
  // Half past eleven on Saturday evening in San José, when it is Sunday in most places.
  const moment = new Date('2026-12-27T05:30:00Z');
  // In Costa Rica, six hours behind UTC, the moment is 23:30 on Saturday the 26th, hence weekday
  // 6.
  const closedSaturdays = { ...rules, reservationClosedWeekdays: [6], reservationClosedDates: [] };
  expect(isClosedOn(moment, { ...closedSaturdays, timezone: 'America/Costa_Rica' })).toBe(true);
  // No weekday is closed here, so the date alone must decide.
  const closedDate = { ...rules, reservationClosedWeekdays: [], timezone: 'America/Costa_Rica' };
  expect(isClosedOn(moment, { ...closedDate, reservationClosedDates: ['2026-12-26'] })).toBe(true);
});

// The 59 seconds show that they neither push a time up nor survive: 18:14:59 gives 18:00 sharp.
test.each([
  ['18:14', '18:00'],
  ['18:15', '18:30'],
  ['18:44', '18:30'],
  ['18:45', '19:00'],
])('%s is rounded to %s', (time, rounded) =>
  expect(roundToHalfHour(at(`${time}:59`))).toEqual(at(rounded)),
);

// Closing time itself can still be booked, so 21:50 gives 22:00, while 22:20 moves on to the next
// day's opening.
test.each([
  ['21:50', at('22:00')],
  ['22:20', at('12:00', '2026-12-23')],
  ['23:50', at('12:00', '2026-12-23')],
  ['07:05', at('12:00')],
])('at %s, a new reservation proposes the next open time', (time, proposed) =>
  expect(getNextBookableTime(at(time), rules)).toEqual(proposed),
);

test('an hour counts who comes in it, without the reservation that is being changed', () => {
  const booked = [
    booking('18:59', 9),
    booking('19:00', 4),
    booking('19:45', 14),
    booking('20:00', 5),
  ];
  // Only 19:00 and 19:45 fall into the hour of 19:30: 4 + 14 = 18.
  expect(sumPaxInHour(booked, at('19:30'))).toBe(18);
  expect(sumPaxInHour(booked, at('19:30'), '19:00')).toBe(14);
  // With 18 booked and a limit of 20, two more fit and three are one too many; without a limit
  // nothing is over.
  expect([
    paxOverLimit(18, 2, 20),
    paxOverLimit(18, 3, 20),
    paxOverLimit(18, 3, undefined),
  ]).toEqual([0, 1, 0]);
  // Handed over latest first, so the expected order has to come from groupByHour.
  const hours = groupByHour(booked.toReversed());
  expect(hours.map(({ reservations }) => reservations.map(({ id }) => id))).toEqual([
    ['18:59'],
    ['19:00', '19:45'],
    ['20:00'],
  ]);
});

test('the calendar shows the hours in which guests may come', () => {
  // The end is exclusive: guests may still come at 22:00, so the hour from 22 to 23 is shown.
  expect(getOpenHours(rules)).toEqual([12, 23]);
  expect(getOpenHours({ reservationOpensAt: '11:30', reservationClosesAt: '23:30' })).toEqual([
    11, 24,
  ]);
  expect(getOpenHours({ reservationOpensAt: null, reservationClosesAt: null })).toEqual([0, 24]);
});
