import type { BackendClient } from '../../src/data/backend-client';
import { generateUuid } from '../../src/platform/uuid';
import { inserting } from './rows';

const MINUTE_MS = 60_000;
const DAYS = 20;

/** When each of them comes and goes, in hours since midnight; the last one closes the kitchen. */
const SHIFTS = [
  [8, 16],
  [11, 19],
  [16, 24.4],
] as const;

interface PastMark {
  id: string;
  simple_user_id: string;
  event_type: 'clock_in' | 'clock_out';
  event_time: string;
  /** What the owner did about it since. */
  correction?: { edit_note: string; deleted_at?: string };
}

function pastMarks(people: { id: string }[]): PastMark[] {
  const today = new Date();
  today.setHours(0, 0, 0, 0);
  return people.flatMap(({ id: simple_user_id }, person) => {
    const [start, end] = SHIFTS[person % SHIFTS.length] ?? SHIFTS[0];
    const workdays = Array.from({ length: DAYS }, (_, index) => {
      const day = new Date(today);
      day.setDate(day.getDate() - index - 1);
      return day;
    }).filter((day) => day.getDay() !== (person + 1) % 7);
    return workdays.flatMap((day, index) => {
      // Nobody is punctual to the minute.
      const mark = (event_type: PastMark['event_type'], hour: number, minutes: number) => ({
        id: generateUuid(),
        simple_user_id,
        event_type,
        event_time: new Date(
          day.getTime() + (hour * 60 + ((minutes * 7) % 19)) * MINUTE_MS,
        ).toISOString(),
      });
      const clockIn = mark('clock_in', start, index + person);
      const clockOut = mark('clock_out', end, index * 3 + person);
      if (person === 1 && index === 2) return [clockIn];
      if (person === 0 && index === 1) {
        const twice = { edit_note: 'Marca doble', deleted_at: clockIn.event_time };
        return [clockIn, clockOut, { ...mark('clock_in', start, 0), correction: twice }];
      }
      const forgot = { edit_note: 'Olvidó marcar al salir' };
      return [
        clockIn,
        person === 2 && index === 0 ? { ...clockOut, correction: forgot } : clockOut,
      ];
    });
  });
}

/** The last weeks of the PIN users. Somebody forgot to clock out, and one mark was taken twice. */
export async function addAttendance(
  client: BackendClient,
  organization_id: string,
  edited_by: string,
) {
  const { data: people } = await client
    .from('simple_users')
    .select('id')
    .eq('organization_id', organization_id)
    .order('username')
    .throwOnError();
  const marks = pastMarks(people);
  await inserting(client)(
    'attendance_logs',
    marks.map(({ id, simple_user_id, event_type }) => ({
      id,
      organization_id,
      simple_user_id,
      event_type,
      verification_method: 'pin',
    })),
  );
  // Whatever a device says, a new mark gets the time of the backend.
  const change = (id: string, values: { event_time?: string }) =>
    client.from('attendance_logs').update(values).eq('id', id).throwOnError();
  await Promise.all(marks.map(({ id, event_time }) => change(id, { event_time })));
  for (const { id, correction } of marks) {
    if (correction) await change(id, { ...correction, edited_by } as object);
  }
}
