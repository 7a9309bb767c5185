import { set, subDays } from 'date-fns';
import { roundMoney } from '../../src/catalog/amounts/prices';
import type { BackendClient } from '../../src/data/backend-client';
import { generateUuid } from '../../src/platform/uuid';
import {
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_DOLLARS,
  PAYMENT_METHOD_SINPE_MOVIL,
  PAYMENT_METHOD_STAFF,
} from '../../src/tabs/payments/payment-method';
import { localToDollars } from '../../src/tabs/payments/payments';
import { calculateTabTotals } from '../../src/tabs/tab-totals';
import { EXCHANGE_RATE, inserting } from './rows';

const DAYS = 21;
/** Guests of each hour, from seven in the morning; Friday and Saturday bring half as many again. */
const GUESTS = [1, 2, 1, 1, 2, 5, 4, 2, 1, 1, 1, 3, 4, 3, 1];

const KINDS = [
  ...Array(6).fill(PAYMENT_METHOD_COLONES),
  ...Array(9).fill(PAYMENT_METHOD_CARD),
  ...Array(4).fill(PAYMENT_METHOD_SINPE_MOVIL),
  PAYMENT_METHOD_DOLLARS,
  PAYMENT_METHOD_STAFF,
];

const charges = {
  settings: { iva: { enabled: true }, serviceCharge: { enabled: true } },
  ivaRate: 13,
  serviceChargeRate: 10,
};

const names = [
  'Ana Lucía Mora Solano',
  'Barra',
  'Comercial Las Brumas S.A.',
  'Doña Elsa',
  'Familia Rojas',
  'Jorge Vargas Chaves',
  'Luis',
  'Mesa 4',
  'Oficina',
  'Terraza',
];

/** The same numbers for every demo, spread as if by chance. */
function dice(seed: number) {
  let state = seed;
  return (sides: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % sides;
  };
}

/** When somebody paid. Today is still to come. */
function paidAt(roll: (sides: number) => number) {
  const days = Array.from({ length: DAYS }, (_, index) => subDays(new Date(), index + 1));
  return days.flatMap((day) => {
    const rush = [5, 6].includes(day.getDay()) ? 1.5 : 1;
    return GUESTS.flatMap((guests, hour) =>
      Array.from({ length: Math.round(guests * rush) }, () =>
        set(day, { hours: 7 + hour, minutes: roll(60), seconds: 0, milliseconds: 0 }),
      ),
    );
  });
}

/** What the soda sold in the last weeks, for the reports. */
export async function addPastSales(
  client: BackendClient,
  organization_id: string,
  created_by: string,
) {
  const ofSoda = { organization_id };
  const [products, methods, sellers] = await Promise.all([
    client.from('products').select().match(ofSoda).order('name').throwOnError(),
    client.from('payment_methods').select().match(ofSoda).throwOnError(),
    client.from('simple_users').select('id, username').match(ofSoda).throwOnError(),
  ]);
  const dishes = products.data.filter((dish) => !dish.is_sold_by_weight && (dish.price ?? 0) > 0);
  const roll = dice(1987);
  const pick = <Item>(items: Item[]) => items[roll(items.length)] as Item;

  const sell = (date: Date) => {
    const tab_id = generateUuid();
    const created_at = date.toISOString();
    const customer_name = pick(names);
    const seller = pick(sellers.data);
    const lines = Array.from({ length: 1 + roll(4) }, () => {
      const dish = pick(dishes);
      return {
        ...ofSoda,
        tab_id,
        product_id: dish.id,
        product_name: dish.name,
        product_category: dish.category,
        category_id: dish.category_id,
        quantity: 1 + roll(2),
        unit_price: dish.price ?? 0,
        created_at,
      };
    });
    const items = lines.map(({ unit_price, quantity }) => ({ unitPrice: unit_price, quantity }));
    const discount = roll(15) === 0 ? 10 : 0;
    const totals = calculateTabTotals({ items, discount }, charges);
    const total = roundMoney(totals.total);
    const kind = pick(KINDS);
    const paid = kind === PAYMENT_METHOD_DOLLARS ? localToDollars(total, EXCHANGE_RATE) : total;
    const method = methods.data.find((each) => each.default_payment_method_id === kind);
    return {
      tab: {
        ...ofSoda,
        id: tab_id,
        created_by,
        customer_name,
        server_name: seller.username,
        is_open: false,
        created_at,
      },
      lines,
      sale: {
        ...ofSoda,
        tab_id,
        customer_name,
        subtotal: roundMoney(totals.subtotal),
        discount,
        service_charge: roundMoney(totals.serviceCharge),
        service_charge_rate: totals.serviceChargeRate,
        iva: roundMoney(totals.iva),
        iva_rate: totals.ivaRate,
        tip: kind === PAYMENT_METHOD_CARD && roll(4) === 0 ? 500 * (1 + roll(4)) : 0,
        total,
        payment_methods: [{ methodId: method?.id, amount: paid }],
        sold_by_simple_user_id: seller.id,
        sold_by_name: seller.username,
        sale_date: created_at,
      },
    };
  };

  const sales = paidAt(roll).map(sell);
  const insert = inserting(client);
  await insert(
    'tabs',
    sales.map(({ tab }) => tab),
  );
  await insert(
    'tab_items',
    sales.flatMap(({ lines }) => lines),
  );
  await insert(
    'sales',
    sales.map(({ sale }) => sale),
  );
}
