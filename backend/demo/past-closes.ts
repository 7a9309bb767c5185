import { format, set, subDays } from 'date-fns';
import { getTodayBusinessDate, toLocalDate } from '../../src/cash/close-out-dates';
import { computeDaySummary } from '../../src/cash/summary/cash-summary';
import type { BackendClient } from '../../src/data/backend-client';
import { generateUuid } from '../../src/platform/uuid';
import { mapSaleRow, type SaleRow } from '../../src/sales/sale-rows';
import { toPaymentMethod } from '../../src/tabs/payments/payment-methods-service';
import type { DemoPinUser } from './create-demo';
import { EXCHANGE_RATE, inserting } from './rows';

const FLOAT = 50_000;

/** Of yesterday and the evenings before it: what the drawer held too much or too little. */
const DIFFERENCES = [0, -500, 0, 0, 1_200, 0, -2_350, 0];

/** Taken out of the drawer on those evenings. */
const WITHDRAWALS = [
  { evening: 0, amount: 18_500, justification: 'Hielo y servilletas' },
  { evening: 1, amount: 42_000, justification: 'Pago a Verduras de Zarcero' },
  { evening: 4, amount: 12_000, justification: 'Taxi del cocinero' },
];

const NOTES: Record<number, string> = {
  [-500]: 'Faltó un vuelto de la mesa 4',
  [-2_350]: 'Se pagó el gas de la caja chica y no se anotó',
};

/** How the soda closed its last days, and that today is open. */
export async function addPastCloses(
  client: BackendClient,
  organization_id: string,
  userId: string,
  people: DemoPinUser[],
) {
  const ofSoda = { organization_id };
  const { data: methods } = await client
    .from('payment_methods')
    .select()
    .match(ofSoda)
    .throwOnError();
  const paymentMethods = new Map(methods.map((method) => [method.id, toPaymentMethod(method)]));
  const salesOf = async (day: Date) => {
    const { data } = await client
      .from('sales')
      .select()
      .match(ofSoda)
      .gte('sale_date', set(day, { hours: 4, minutes: 0 }).toISOString())
      .lt('sale_date', set(day, { hours: 28, minutes: 0 }).toISOString())
      .throwOnError();
    const names = { members: new Map(), simpleUsers: new Map(), paymentMethods };
    return data.map((row) => mapSaleRow(row as unknown as SaleRow, names));
  };

  // After midnight it is still last night.
  const today = toLocalDate(getTodayBusinessDate());
  const closes = DIFFERENCES.map(async (difference, index) => {
    const day = subDays(today, index + 1);
    const date = format(day, 'yyyy-MM-dd');
    const { cashSales, expectedCard } = computeDaySummary({
      date,
      sales: await salesOf(day),
      withdrawals: [],
      shifts: [],
      shiftBefore: null,
      balances: [],
      openings: [],
      currency: 'CRC',
      exchangeRate: EXCHANGE_RATE,
    });
    const taken = WITHDRAWALS.find(({ evening }) => evening === index)?.amount ?? 0;
    const expected_cash = FLOAT + cashSales - taken;
    return {
      ...ofSoda,
      id: generateUuid(),
      date,
      expected_cash,
      actual_cash: expected_cash + difference,
      expected_card: expectedCard,
      actual_card: expectedCard,
      opening_cash: FLOAT,
      starting_cash: FLOAT,
      notes: NOTES[difference] ?? '',
      balanced_by: userId,
      balanced_by_name: people[index % people.length]?.name,
      balanced_at: set(day, { hours: 22, minutes: 10 + index }).toISOString(),
    };
  });
  const rows = await Promise.all(closes);
  const insert = inserting(client);
  await insert('cash_balances', rows);
  await insert(
    'cash_withdrawals',
    WITHDRAWALS.map(({ evening, ...withdrawal }) => {
      const day = subDays(today, evening + 1);
      return {
        ...ofSoda,
        ...withdrawal,
        date: format(day, 'yyyy-MM-dd'),
        withdrawn_by: userId,
        withdrawn_at: set(day, { hours: 17, minutes: 20 }).toISOString(),
      };
    }),
  );
  await insert('cash_day_openings', [
    {
      ...ofSoda,
      previous_cash_balance_id: rows[0]?.id,
      expected_cash: FLOAT,
      counted_cash: FLOAT,
      opened_by: userId,
      opened_by_name: people[0]?.name,
    },
  ]);
}
