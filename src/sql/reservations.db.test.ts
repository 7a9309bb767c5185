/*
 * Tests how the public booking page books a table and learns when there is room, through two
 * functions that are called without signing in but with a shared secret. The setup stores that
 * secret and the opening hours before the first call. The availability test reads the one booking
 * that the tests before it leave behind, so the order matters.
 */
import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
await soda.sql(`select vault.create_secret('secreto', 'reservations_rpc_secret')`);
// Monday, 4 January 2100: closed on Tuesdays and on the 7th.
await soda.sql(`update organizations set reservation_opens_at = '11:00', reservation_closes_at = '21:00',
  reservation_closed_weekdays = '{2}', reservation_closed_dates = '{2100-01-07}'`);

/**
 * Books for two at a local time in Costa Rica, six hours behind UTC. The slug has spaces and
 * capitals on purpose and must still find `soda-tapia`. `changes` comes last and so replaces the
 * defaults.
 */
const book = (starts: string, changes = {}) =>
  soda.asAnyone().rpc('create_public_reservation', {
    p_secret: 'secreto',
    p_organization_slug: ' SODA-Tapia ',
    p_customer_name: 'Luis',
    p_pax: 2,
    p_starts_at: `${starts}-06:00`,
    ...changes,
  });

// An undefined refusal means that the booking is accepted. Two cases break two rules at once to
// pin down which is told: a closed day goes before the hours, and a missing secret before an
// unknown restaurant.
test.each([
  ['at closing time', '2100-01-04T21:00', {}, undefined],
  ['a minute later', '2100-01-04T21:01', {}, 'outside_hours'],
  ['on a closed weekday, before opening', '2100-01-05T08:00', {}, 'closed_day'],
  ['on a closed date', '2100-01-07T12:00', {}, 'closed_day'],
  ['in the past', '2020-01-04T12:00', {}, 'starts_at_in_the_past'],
  ['for nobody', '2100-01-04T12:00', { p_pax: 0 }, 'invalid_pax'],
  ['with a novel', '2100-01-04T12:00', { p_allergies: 'x'.repeat(1001) }, 'invalid_allergies'],
  ['elsewhere', '2100-01-04T12:00', { p_organization_slug: 'x' }, 'organization_not_found'],
  [
    'elsewhere, without the secret',
    '2100-01-04T12:00',
    { p_organization_slug: 'x', p_secret: '' },
    'unauthorized',
  ],
])('a booking %s', async (_, starts, changes, refusal) => {
  expect((await book(starts, changes)).error?.message).toBe(refusal);
});

test('the booking page learns which days are closed and which hours are taken', async () => {
  const { data } = await soda
    .asAnyone()
    .rpc('get_public_reservation_availability', {
      p_secret: 'secreto',
      p_organization_slug: 'soda-tapia',
      p_from: '2100-01-04T00:00-06:00',
      p_to: '2100-01-08T00:00-06:00',
    })
    .throwOnError();
  // The booking at 21:00 on the 4th is 03:00 UTC on the 5th. It is the only one that was accepted,
  // hence two guests.
  expect(data).toMatchObject({
    organization_name: 'Soda Tapia',
    timezone: 'America/Costa_Rica',
    opens_at: '11:00:00',
    closed_days: ['2100-01-05', '2100-01-07'],
    occupancy: [{ hour: '2100-01-05T03:00:00+00:00', booked_pax: 2 }],
  });
});
