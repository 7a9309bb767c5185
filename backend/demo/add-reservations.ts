import { addDays, addHours } from 'date-fns';
import type { BackendClient } from '../../src/data/backend-client';
import { toDateKeyInTimeZone } from '../../src/office/reservations/closed-days';
import { DEFAULT_TIME_ZONE } from '../../src/session/reservation-rules';
import { inserting } from './rows';

const OPENS = 11;
const CLOSES = 21;

/** Who calls a soda ahead: those who come with more than two. */
const guests = [
  { name: 'Familia Quesada', pax: 6, phone: '8811-2040' },
  { name: 'Oficina Rojas', pax: 9, phone: '2256-7781' },
  { name: 'Yorleny', pax: 2, allergies: 'Maní' },
  { name: 'Cumpleaños de don Álvaro', pax: 14, phone: '8390-1172' },
  { name: 'Pareja Solís', pax: 2, phone: '7014-5566' },
  { name: 'Coro de la parroquia', pax: 11, phone: '8742-0093' },
  { name: 'Mariela', pax: 4, allergies: 'Mariscos' },
];

/** Hours of the day, over and over. */
const times = [
  [12, 19, 19.5],
  [13],
  [12.5, 18, 20],
  [19],
  [12, 13, 18.5, 19, 20],
  [12],
  [19, 19.5],
];

const DAYS_BEFORE = 4;
const DAYS_AHEAD = 18;
const CLOSED_IN_DAYS = 9;

/** On the restaurant's day, wherever the server stands. Costa Rica never changes its clocks. */
const dayAt = (day: Date) => toDateKeyInTimeZone(day, DEFAULT_TIME_ZONE);
const timeAt = (day: Date, hour: number) => addHours(`${dayAt(day)}T00:00:00-06:00`, hour);

/** Who comes in the next weeks, and the rules by which tables are reserved. */
export async function addReservations(
  client: BackendClient,
  organization_id: string,
  created_by: string,
) {
  const today = new Date();
  const closed = dayAt(addDays(today, CLOSED_IN_DAYS));
  await client
    .from('organizations')
    .update({
      reservation_opens_at: `${OPENS}:00`,
      reservation_closes_at: `${CLOSES}:00`,
      reservation_max_pax_per_hour: 20,
      reservation_closed_dates: [closed],
    })
    .eq('id', organization_id)
    .throwOnError();

  const days = Array.from({ length: DAYS_BEFORE + DAYS_AHEAD }, (_, index) => index);
  const starts = days
    .filter((index) => index - DAYS_BEFORE !== CLOSED_IN_DAYS)
    .flatMap((index) =>
      (times[index % times.length] ?? []).map((hour) =>
        timeAt(addDays(today, index - DAYS_BEFORE), hour),
      ),
    );
  await inserting(client)(
    'reservations',
    starts.map((start, index) => {
      const { name, pax, ...others } = guests[index % guests.length] ?? { name: 'Luis', pax: 2 };
      return {
        ...others,
        organization_id,
        created_by,
        customer_name: name,
        pax,
        starts_at: start.toISOString(),
      };
    }),
  );
}
