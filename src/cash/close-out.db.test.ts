import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../tabs/testing/restaurant';
import { AlreadyRecordedError, cashBalancesService, SoldMeanwhileError } from './cash-day-service';
import { shiftClosuresService } from './shifts/shift-closures-service';
import { cashWithdrawalService } from './withdrawals/cash-withdrawal-service';

const restaurant = await openRestaurant();
const { organizationId, project, waiter } = restaurant;
afterAll(restaurant.close);

const count = (date: string, values = {}) => ({
  id: randomUUID(),
  organizationId,
  date,
  expectedCash: 100_000,
  actualCash: 99_500,
  expectedCard: 0,
  actualCard: 0,
  startingCash: 50_000,
  openingCash: 48_500,
  actualCashLocal: null,
  actualCashUsd: null,
  expectedCashUsd: null,
  currency: null,
  exchangeRate: null,
  notes: '',
  balancedBy: waiter.id,
  balancedByName: 'Ana',
  ...values,
});
const startShift = (date: string, id = randomUUID()) =>
  shiftClosuresService.createShiftClosure({
    id,
    organizationId,
    date,
    startTime: new Date(`${date}T10:00:00Z`),
    endTime: new Date(`${date}T20:00:00Z`),
    openingCash: 0,
    expectedCash: 0,
    expectedCard: 0,
    closedBy: waiter.id,
    closedByName: 'Ana',
  });
const lastClosedDate = async () => {
  const [row] = await project.sql<{ date: string }>(
    `select settings ->> 'lastCashBalanceDate' as date from organizations`,
  );
  return row?.date;
};

test('two devices close the same day, and one count stands', async () => {
  await startShift('2026-03-09');
  const [first, second] = [count('2026-03-09'), count('2026-03-09', { actualCash: 1 })];
  const outcomes = await Promise.allSettled(
    [first, second].map(cashBalancesService.recordCashBalance),
  );
  expect(outcomes.map(({ status }) => status).sort()).toEqual(['fulfilled', 'rejected']);
  expect(outcomes.find(({ status }) => status === 'rejected')).toMatchObject({
    reason: expect.any(AlreadyRecordedError),
  });
  const [balance, ...others] = await cashBalancesService.getCashBalances(organizationId);
  expect(others).toEqual([]);
  expect(await shiftClosuresService.getShiftClosures(organizationId, '2026-03-09')).toMatchObject([
    { shiftNumber: 1, cashBalanceId: balance?.id },
  ]);
});

test('a day is not closed over a sale that the count has not seen', async () => {
  await project.sql(
    `insert into sales (organization_id, customer_name, subtotal, total, sale_date)
     values ($1, 'Ana', 1, 1, $2), ($1, 'Ana', 1, 1, $3)`,
    [organizationId, new Date(2026, 2, 8, 4), new Date(2026, 2, 9, 3, 59)],
  );
  const close = (salesCount: number) =>
    cashBalancesService.recordCashBalance(count('2026-03-08', { salesCount }));
  await expect(close(1)).rejects.toThrow(SoldMeanwhileError);
  expect(await close(2)).toMatchObject({ date: '2026-03-08' });
});

test('an answer that is lost leaves one close-out, which the next try corrects', async () => {
  project.switches.set('/rest/v1/rpc/record_cash_balance', 'drop answer');
  const balance = count('2026-03-11');
  await cashBalancesService.recordCashBalance(balance);
  const corrected = await cashBalancesService.recordCashBalance({
    ...balance,
    actualCash: 100_000,
  });
  expect(corrected).toMatchObject({ id: balance.id, cashDifference: 0, openingCash: 48_500 });
  expect(await lastClosedDate()).toBe('2026-03-11');
  await cashBalancesService.recordCashBalance(count('2026-03-10'));
  expect(await lastClosedDate()).toBe('2026-03-11');
});

test('one shift is open at a time, and is counted once', async () => {
  const id = randomUUID();
  await startShift('2026-03-12', id);
  await startShift('2026-03-12', id);
  await expect(startShift('2026-03-12')).rejects.toThrow(AlreadyRecordedError);
  const [shift, ...others] = await shiftClosuresService.getShiftClosures(
    organizationId,
    '2026-03-12',
  );
  expect(others).toEqual([]);
  if (!shift) throw new Error('There is no shift');
  project.switches.set('/rest/v1/shift_closures', 'drop answer');
  const counted = { ...shift, actualCash: 500, startingCash: 300 };
  const saved = await shiftClosuresService.updateShiftClosure(counted);
  expect(saved).toMatchObject({ cashDifference: 500, balancedAt: expect.any(Date) });
  expect(await shiftClosuresService.getShiftBefore(organizationId, '2026-03-13')).toEqual({
    date: '2026-03-12',
    endTime: saved.endTime,
    startingCash: 300,
  });
  await expect(shiftClosuresService.updateShiftClosure(shift)).rejects.toThrow(
    AlreadyRecordedError,
  );
});

test('a withdrawal after midnight is listed with the evening it was taken from', async () => {
  const withdrawal = {
    id: randomUUID(),
    organizationId,
    amount: 50_000,
    justification: 'Banco',
    date: '2026-03-13',
    withdrawnBy: waiter.id,
  };
  await cashWithdrawalService.createCashWithdrawal(withdrawal);
  await cashWithdrawalService.createCashWithdrawal(withdrawal);
  await project.sql('update cash_withdrawals set withdrawn_at = $1', [
    new Date(2026, 2, 14, 0, 30),
  ]);
  const listed = await cashWithdrawalService.getCashWithdrawals(organizationId, '2026-03-13');
  expect(listed).toMatchObject([{ amount: 50_000, withdrawnByName: 'ana@example.com' }]);
});
