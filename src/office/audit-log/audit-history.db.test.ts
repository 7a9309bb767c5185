/*
 * Runs the audit history service against a test project's database, with one organization, one
 * admin account and two PIN users. The first test fills the discount log with more rows than the
 * row limit and reads it back over two periods. The second goes through the tab and withdrawal
 * services, changing the operator between writes, and then checks which name each log gives. Both
 * share the signed-in device, so the account and its sign-in have to come before them.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { openTestProject } from '../../../backend/testing/project';
import { cashWithdrawalService } from '../../cash/withdrawals/cash-withdrawal-service';
import { useAuthStore } from '../../session/auth-store';
import { signIn } from '../../session/sign-in';
import { simpleUsersService } from '../../session/simple-users-service';
import { openOrganization, startDevice } from '../../session/testing/device';
import { tabsService } from '../../tabs/tabs-service';
import { auditHistoryService } from './audit-history-service';

startDevice();
const project = await openTestProject('organization', { rowLimit: 1000 });
afterAll(project.close);
const soda = await openOrganization(project);
const ana = await soda.addAccount('ana@example.com', 'admin');
await signIn('ana@example.com', 'gallo pinto', soda.slug);

/**
 * A fixed moment, so that the rows and both ends of the period can be counted exactly.
 */
const noon = new Date('2026-03-07T12:00:00Z');

test('a long log is read to its end, the newest first, between two moments', async () => {
  // The series gives 2101 rows, over twice the row limit of 1000. The whole division n / 2 puts
  // rows 0 and 1 at noon, 2 and 3 a minute earlier and so on, so the time alone does not settle
  // their order.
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
  // Counting distinct ids shows a skipped row even when another came twice, which the plain length
  // would hide.
  expect(new Set(all.map(({ id }) => id)).size).toBe(2101);
  expect(all[0]).toMatchObject({ at: noon, byName: 'ana@example.com', productName: 'Flan' });
  // Both ends count: minutes 0 to 60 are 61 moments of two rows each, which makes 122.
  expect(await read(hourBefore)).toHaveLength(122);
});

test('the log names the PIN user who did it, also when it was sent later', async () => {
  const [marta, jose] = await Promise.all(
    ['Marta', 'José'].map((username) =>
      simpleUsersService.createSimpleUser({
        organizationId: soda.id,
        username,
        pin: '1234',
      }),
    ),
  );
  if (!marta || !jose) throw new Error('Nobody works here');
  const opening = { customerName: 'Luis', userId: ana, organizationId: soda.id };
  const tabId = randomUUID();
  await tabsService.createTab({ ...opening, tabId });
  await tabsService.updateTab(tabId, { discount: 5 });

  // From here Marta operates the device while Ana's account stays signed in. The 5% above was
  // given before that, so it is Ana's.
  useAuthStore.getState().applySimpleUserOperator(marta);
  await tabsService.updateTab(tabId, { discount: 10 });
  // The third argument outweighs the current operator: José's id gives José, and null below gives
  // the account, although Marta is still operating.
  await tabsService.updateTab(tabId, { discount: 15 }, jose.id);
  await tabsService.updateTab(tabId, { discount: 20 }, null);
  await tabsService.deleteTab(tabId);
  const withdrawal = { amount: 500, justification: 'Hielo', date: '2026-03-07' };
  const [id, keptId] = [randomUUID(), randomUUID()];
  // One after the other, so that the kept withdrawal is the newer one and comes first in the list
  // below.
  for (const each of [id, keptId]) {
    await cashWithdrawalService.createCashWithdrawal({
      ...withdrawal,
      id: each,
      organizationId: soda.id,
      withdrawnBy: ana,
    });
  }
  useAuthStore.getState().applySimpleUserOperator(jose);
  await cashWithdrawalService.deleteCashWithdrawal(id);

  const today = [soda.id, new Date(Date.now() - 3_600_000), new Date(Date.now() + 60_000)] as const;
  const discounts = await auditHistoryService.getDiscountApplicationHistory(...today);
  expect(discounts.map(({ discountPercent, byName }) => [discountPercent, byName])).toEqual([
    [20, 'ana@example.com'],
    [15, 'José'],
    [10, 'Marta'],
    [5, 'ana@example.com'],
  ]);
  expect(await auditHistoryService.getTabDeletionHistory(...today)).toMatchObject([
    { byName: 'Marta' },
  ]);
  expect(await auditHistoryService.getCashWithdrawals(...today)).toMatchObject([
    { id: keptId, withdrawnByName: 'Marta' },
    { amount: 500, withdrawnByName: 'Marta', deletedByName: 'José' },
  ]);
});
