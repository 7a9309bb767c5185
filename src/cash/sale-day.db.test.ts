import { randomUUID } from 'node:crypto';
import { addDays, addHours, compareAsc, format, subDays } from 'date-fns';
import { afterAll, afterEach, expect, test } from 'vitest';
import { recordSaleService } from '../sales/record-sale-service';
import { getBusinessDayKey, getNextBusinessDayStart } from '../tabs/business-day';
import { tabsService } from '../tabs/tabs-service';
import { openRestaurant } from '../tabs/testing/restaurant';

const restaurant = await openRestaurant();
const { organizationId, project } = restaurant;
afterAll(restaurant.close);
afterEach(() => project.sql('delete from cash_balances'));

/** Noon of a business day, counted from today. */
const noon = (days: number) =>
  addHours(getNextBusinessDayStart(getBusinessDayKey(subDays(new Date(), 1))), days * 24 + 8);
const dayOf = (days: number) => format(noon(days), 'yyyy-MM-dd');

const CLOSE = 'select record_cash_balance($1)';
const countOf = (days: number) => [
  {
    id: randomUUID(),
    organization_id: organizationId,
    date: dayOf(days),
    expected_cash: 0,
    actual_cash: 0,
    expected_card: 0,
    actual_card: 0,
  },
];

const userId = restaurant.waiter.id;
async function openTab() {
  const tabId = randomUUID();
  await tabsService.createTab({ tabId, organizationId, customerName: 'Ana', userId });
  return tabId;
}

async function sell(soldAt = new Date(), tabId?: string) {
  const { sale_date } = await recordSaleService.recordSaleAndCloseTab({
    saleId: randomUUID(),
    tabId: tabId ?? (await openTab()),
    organizationId,
    customerName: 'Ana',
    subtotal: 1000,
    discount: 0,
    total: 1000,
    paymentMethodsJson: [],
    seller: { type: 'member', userId },
    saleDateIso: soldAt.toISOString(),
  });
  return new Date(sale_date ?? '');
}

const fromDay = (days: number) => getNextBusinessDayStart(dayOf(days - 1));

test.each([
  ['offline yesterday', noon(-1), [-2], noon(-1)],
  ['offline before its day was closed, and the next one too', noon(-2), [-2, -1], noon(-2)],
  ['after today was closed', undefined, [0, -1], fromDay(1)],
  ['after two closes in one night', undefined, [0, 1], fromDay(2)],
  ['while somebody has closed next month by mistake', noon(-1), [30], noon(-1)],
])(
  'a sale made %s counts on the day that was still to be closed then',
  async (_, soldAt, closed, date) => {
    for (const days of closed) await project.sql(CLOSE, countOf(days));
    expect(await sell(soldAt)).toEqual(date);
  },
);

test.each([
  ['of a day that was closed before it was made', noon(-1), [-1]],
  ['of a forgotten day, after a later one was closed', noon(-3), [-1]],
  ['of a clock that is a month ahead', addDays(new Date(), 30), []],
])('a sale %s counts now', async (_, soldAt, closed) => {
  for (const days of closed) await project.sql(CLOSE, countOf(days));
  await project.sql('update cash_balances set balanced_at = date');
  const before = new Date();
  const date = await sell(soldAt);
  expect([before, date, new Date()].sort(compareAsc)).toEqual([before, date, expect.any(Date)]);
});

test('a sale that arrives while another register closes the day waits, and is not in that day', async () => {
  const tabId = await openTab();
  const closing = await project.project.owner.connect();
  await closing.query('begin');
  await closing.query(CLOSE, countOf(0));
  const sold = sell(new Date(), tabId);
  const waiting = 'select count(*)::int from pg_locks where not granted';
  await expect.poll(() => project.sql(waiting)).not.toEqual([{ count: 0 }]);
  await closing.query('commit');
  closing.release();
  expect(await sold).toEqual(fromDay(1));
});
