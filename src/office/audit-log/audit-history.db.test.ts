import { afterAll, expect, test } from 'vitest';
import { openTestProject } from '../../../backend/testing/project';
import { signIn } from '../../session/sign-in';
import { openOrganization, startDevice } from '../../session/testing/device';
import { auditHistoryService } from './audit-history-service';

startDevice();
const project = await openTestProject('organization', { rowLimit: 1000 });
afterAll(project.close);
const soda = await openOrganization(project);
const ana = await soda.addAccount('ana@example.com', 'admin');
await signIn('ana@example.com', 'gallo pinto', soda.slug);

const noon = new Date('2026-03-07T12:00:00Z');

test('a long log is read to its end, the newest first, between two moments', async () => {
  await project.sql(
    `insert into discount_application_history
       (organization_id, discount_percent, discount_amount, product_name, applied_by, applied_at)
     select $1, 10, 50, 'Flan', $2, $3::timestamptz - make_interval(mins => n / 2)
     from generate_series(0, 2100) n`,
    [soda.id, ana, noon.toISOString()],
  );
  const hourBefore = new Date(+noon - 3_600_000);
  const read = (from: Date) =>
    auditHistoryService.getDiscountApplicationHistory(soda.id, from, noon);
  const all = await read(new Date(0));
  expect(new Set(all.map(({ id }) => id)).size).toBe(2101);
  expect(all[0]).toMatchObject({ at: noon, byName: 'ana@example.com', productName: 'Flan' });
  expect(await read(hourBefore)).toHaveLength(122);
});
