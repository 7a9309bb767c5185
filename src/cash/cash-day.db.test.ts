import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../tabs/testing/restaurant';
import { getDayOpenStatus } from './cash-day';
import {
  cashBalancesService,
  cashDayOpeningsService,
  DayAlreadyOpenedError,
} from './cash-day-service';

const restaurant = await openRestaurant();
const { organizationId, project, waiter } = restaurant;
afterAll(restaurant.close);

const readStatus = async () =>
  getDayOpenStatus(
    await cashBalancesService.getCashBalances(organizationId),
    await cashDayOpeningsService.getCashDayOpenings(organizationId),
  );

test('two registers open the day after a close-out, and one of them does', async () => {
  await project.sql(
    `insert into cash_balances (organization_id, date, starting_cash, balanced_by)
     values ($1, '2026-03-09', 50000, $2)`,
    [organizationId, waiter.id],
  );
  const { isDayClosed, expectedCash, latestCashBalance } = await readStatus();
  expect({ isDayClosed, expectedCash }).toEqual({ isDayClosed: true, expectedCash: 50_000 });
  // Nobody is named on the close-out, so the account is.
  expect(latestCashBalance?.balancedByName).toBe('ana@example.com');

  const open = (id: string) =>
    cashDayOpeningsService.createCashDayOpening(
      {
        id,
        previousCashBalanceId: latestCashBalance?.id ?? null,
        expectedCash,
        countedCash: 48_500,
        notes: ' faltan monedas ',
        openedByName: 'Ana',
      },
      waiter.id,
      organizationId,
    );
  const id = randomUUID();
  await open(id);
  // Its answer was lost, and somebody pressed again.
  expect(await open(id)).toMatchObject({ cashDifference: -1500, notes: 'faltan monedas' });
  await expect(open(randomUUID())).rejects.toThrow(DayAlreadyOpenedError);
  expect(await readStatus()).toMatchObject({ isDayClosed: false });
});
