/*
 * Compares building the hours report of one month with only reading its marks, for an organization
 * of 30 people filled by plain SQL. The report reads the same rows itself, so the ratio shows what
 * the building adds to the read: 1.2 would mean a fifth more.
 */
import { expect, test } from 'vitest';
import { openTestProject } from '../backend/testing/project';
import { signIn } from '../src/session/sign-in';
import { openOrganization, startDevice } from '../src/session/testing/device';
import { attendanceLogsService } from '../src/staff/attendance/attendance-logs-service';
import { buildAttendanceReport } from '../src/staff/attendance/attendance-report';
import { compare } from './measure';

test('the hours of a month', async () => {
  startDevice();
  const project = await openTestProject('organization');
  const soda = await openOrganization(project);
  const ana = await soda.addAccount('ana@example.com', 'admin');
  await signIn('ana@example.com', 'gallo pinto', soda.slug);
  await project.sql(
    `insert into simple_users (organization_id, username, pin, created_by)
     select $1, 'Persona ' || n, 'x', $2 from generate_series(1, 30) n`,
    [soda.id, ana],
  );
  await project.sql('alter table attendance_logs disable trigger user');
  // Marks 0 to 3 fall at 08:00, 11:00, 14:00 and 17:00 and alternate in and out, so a day has two
  // shifts of three hours. 30 people, 30 days and 4 marks make 3,600 rows.
  await project.sql(
    `insert into attendance_logs
       (organization_id, simple_user_id, event_type, verification_method, event_time)
     select $1, u.id, case when mark % 2 = 0 then 'clock_in' else 'clock_out' end, 'pin',
       '2026-01-01T08:00'::timestamptz + day * interval '1 day' + mark * interval '3 hours'
     from simple_users u, generate_series(0, 29) day, generate_series(0, 3) mark`,
    [soda.id],
  );
  const [from, to] = [new Date(2026, 0, 1), new Date(2026, 0, 31)];
  const readRows = () => attendanceLogsService.getLogs(soda.id, from, to);
  const report = async () => buildAttendanceReport(await readRows(), from, to, '');
  // A report that came out empty would be timed as a fast one, so its 30 people are checked first.
  expect((await report()).userTotals).toHaveLength(30);
  await compare('The hours of 30 people in a month, to reading their marks', report, readRows, 50);
  await project.close();
});
