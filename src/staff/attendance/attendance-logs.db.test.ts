import { afterAll, expect, test } from 'vitest';
import { openTestProject } from '../../../backend/testing/project';
import { generateUuid } from '../../platform/uuid';
import { signIn } from '../../session/sign-in';
import { openOrganization, startDevice } from '../../session/testing/device';
import type { Account } from '../fast-switch/account';
import type { Person } from '../person';
import { attendanceLogsService } from './attendance-logs-service';
import { verifyCredential } from './clock/verify-credential';

const device = startDevice();
const project = await openTestProject('organization', { rowLimit: 1000 });
afterAll(project.close);
const soda = await openOrganization(project);
const ana = await soda.addAccount('ana@example.com', 'admin');
const luis: Person = { kind: 'member', id: await soda.addAccount('luis@example.com', 'cashier') };
await signIn('ana@example.com', 'gallo pinto', soda.slug);

const clockIn = (person = luis, id = generateUuid()) =>
  attendanceLogsService.logEvent(soda.id, {
    id,
    person,
    eventType: 'clock_in',
    verificationMethod: 'pin',
  });
const marksOf = async (person: Person) => {
  const logs = await attendanceLogsService.getLogs(soda.id, new Date(0), new Date(2100, 0));
  return logs.filter((log) => log.person.id === person.id);
};

test('a mark sent again after its answer was lost is one mark', async () => {
  const id = generateUuid();
  await clockIn(luis, id);
  await clockIn(luis, id);
  expect(await marksOf(luis)).toMatchObject([
    { id, eventType: 'clock_in', verificationMethod: 'pin', personName: 'luis@example.com' },
  ]);
});

test('a deleted mark is no longer the last one, and says who deleted it and why', async () => {
  const [mark] = await marksOf(luis);
  const deletion = { id: mark?.id ?? '', note: ' Twice ' };
  const deleted = await attendanceLogsService.deleteLog(soda.id, deletion);
  expect(deleted).toMatchObject({ editNote: 'Twice', editedByName: 'ana@example.com' });
  expect(await attendanceLogsService.getLastLog(soda.id, luis)).toBeNull();
  // The same once more, as after a lost answer; any other change of it is refused.
  await attendanceLogsService.deleteLog(soda.id, deletion);
  await expect(
    attendanceLogsService.deleteLog(soda.id, { ...deletion, note: 'Other' }),
  ).rejects.toMatchObject({ code: '42501' });
});

test('an admin enters a forgotten mark, once, and corrects its time', async () => {
  const eventTime = new Date('2026-12-01T08:00:00Z');
  const id = generateUuid();
  const mark = { id, person: luis, eventType: 'clock_out', eventTime, note: 'Forgot' } as const;
  await attendanceLogsService.addManualLog(soda.id, ana, mark);
  // The answer was lost, and the time looked wrong at the second try.
  const sooner = new Date('2026-12-01T07:45:00Z');
  const again = { ...mark, eventTime: sooner };
  const added = await attendanceLogsService.addManualLog(soda.id, ana, again);
  expect(added).toMatchObject({ eventTime: sooner, editedBy: ana, verificationMethod: null });

  const later = new Date('2026-12-01T08:30:00Z');
  const change = { id, eventType: 'clock_out', eventTime: later, note: 'Later' } as const;
  expect(await attendanceLogsService.updateLog(soda.id, change)).toMatchObject({
    eventTime: later,
    editNote: 'Later',
  });
});

test('a month of marks comes whole, whatever the backend gives at once', async () => {
  await project.sql('alter table attendance_logs disable trigger user');
  await project.sql(
    `insert into attendance_logs (organization_id, user_id, event_type, verification_method, event_time)
     select $1, $2, 'clock_in', 'pin', '2020-01-01'::timestamptz + n * interval '1 minute'
     from generate_series(1, 1500) n`,
    [soda.id, ana],
  );
  await project.sql('alter table attendance_logs enable trigger user');
  const logs = await marksOf({ kind: 'member', id: ana });
  expect(new Set(logs.map(({ id }) => id)).size).toBe(1500);
});

test('the hours of somebody who left keep their name', async () => {
  await project.sql('update organization_memberships set is_active = false where user_id = $1', [
    luis.id,
  ]);
  expect((await marksOf(luis))[0]?.personName).toBe('luis@example.com');
});

test('checking a password leaves the sign-in of the device alone', async () => {
  const account: Account = {
    kind: 'member',
    id: '1',
    name: 'Luis',
    email: 'luis@example.com',
    person: luis,
    hasBiometricsEnrolled: false,
  };
  const before = { ...device.stored };
  expect(await verifyCredential(account, 'gallo pinto')).toBe(true);
  expect(await verifyCredential(account, 'gallo pinto ')).toBe(false);
  expect(await verifyCredential({ ...account, email: 'ana@example.com' }, 'gallo pinto')).toBe(
    false,
  );
  expect(device.stored).toEqual(before);
  await project.sql('update auth.users set email_confirmed_at = null where id = $1', [luis.id]);
  await expect(verifyCredential(account, 'gallo pinto')).rejects.toThrow('Email not confirmed');
  project.switches.set('POST /auth/v1/token', 'refuse');
  await expect(verifyCredential(account, 'gallo pinto')).rejects.toThrow();
});
