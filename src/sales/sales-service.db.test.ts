import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import {
  PaymentMethodHasSales,
  paymentMethodsService,
} from '../tabs/payments/payment-methods-service';
import { tabItemsService } from '../tabs/tab-items-service';
import { tabsService } from '../tabs/tabs-service';
import { openRestaurant } from '../tabs/testing/restaurant';
import { type NewSale, recordSaleService } from './record-sale-service';
import { salesService } from './sales-service';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;

async function pay(values: Partial<NewSale> = {}) {
  const tabId = values.tabId ?? randomUUID();
  if (!values.tabId) {
    const userId = restaurant.waiter.id;
    await tabsService.createTab({ tabId, organizationId, customerName: 'Ana', userId });
  }
  const sale: NewSale = {
    saleId: randomUUID(),
    tabId,
    organizationId,
    customerName: 'Ana',
    subtotal: 1000,
    discount: 0,
    total: 1000,
    paymentMethodsJson: [],
    seller: { type: 'member', userId: restaurant.waiter.id },
    saleDateIso: '2024-05-02T10:00:00.000Z',
    ...values,
  };
  return recordSaleService.recordSaleAndCloseTab(sale);
}

test('a payment is recorded once, and a second one for the tab is refused with the first', async () => {
  project.switches.set('POST /rest/v1/rpc/record_sale', 'drop answer');
  const sale = await pay();
  const tabId = sale.tab_id ?? '';
  expect(await pay({ tabId, saleId: sale.id })).toEqual(sale);
  await expect(pay({ tabId })).rejects.toMatchObject({ code: '23505', details: sale.id });
  expect(await restaurant.count('sales')).toBe(1);
  expect(await tabsService.getOpenTab(organizationId, tabId)).toBeNull();
});

test('a tab that was closed unpaid can still be paid, but not one without lines', async () => {
  const [tabId, emptyTabId] = [randomUUID(), randomUUID()];
  for (const id of [tabId, emptyTabId]) {
    const userId = restaurant.waiter.id;
    await tabsService.createTab({ tabId: id, organizationId, customerName: 'Ana', userId });
  }
  await tabItemsService.addProductsToTabBulk({
    tabId,
    organizationId,
    createKitchenTickets: false,
    items: [{ id: randomUUID(), product: restaurant.product('Agua'), quantity: 1 }],
  });
  await Promise.all([tabsService.closeTab(tabId), tabsService.closeTab(emptyTabId)]);
  expect(await pay({ tabId })).toMatchObject({ tab_id: tabId });
  await expect(pay({ tabId: emptyTabId })).rejects.toMatchObject({ code: 'PT410' });
});

test('a sale reads back as it was paid', async () => {
  const [cash] = await project.sql<{ id: string }>(
    `insert into payment_methods (organization_id, name, icon, default_payment_method_id)
     values ($1, 'Dólares', 'dollar-sign', 1) returning id`,
    [organizationId],
  );
  const gone = randomUUID();
  await pay({
    saleDateIso: '2024-06-01T10:00:00.000Z',
    discount: 100,
    tip: 300,
    paymentMethodsJson: [
      { methodId: cash?.id ?? '', amount: 15 },
      { methodId: gone, amount: 200 },
      { totalDollarsReceived: 20 },
    ],
    seller: { type: 'simple_user', simpleUserId: randomUUID() },
  });
  const day = new Date('2024-06-01T10:00:00.000Z');
  const [sale] = await salesService.getSales(organizationId, day, day);
  expect(sale).toMatchObject({
    discount: 100,
    tip: 300,
    serviceCharge: undefined,
    totalDollarsReceived: 20,
    soldByProfile: null,
    paymentMethods: [
      { amount: 15, paymentMethod: { name: 'Dólares', defaultPaymentMethodId: 1 } },
      { amount: 200, paymentMethod: { name: 'Unknown', isActive: false } },
    ],
  });

  project.switches.set('GET /rest/v1/payment_methods', { status: 400, body: '{}' });
  await expect(salesService.getSales(organizationId, day, day)).rejects.toBeDefined();
});

test('a long period has every sale once, though a thousand share one time', async () => {
  await project.sql(
    `insert into sales (organization_id, customer_name, subtotal, total, sale_date)
     select $1, 'Ana', 1, 1, '2024-07-01 10:00:00.123456+00' from generate_series(1, 2500)`,
    [organizationId],
  );
  const from = new Date('2024-07-01T00:00:00Z');
  const sales = await salesService.getSales(organizationId, from, new Date('2024-07-02T00:00:00Z'));
  expect(new Set(sales.map(({ id }) => id)).size).toBe(2500);
  expect(sales).toHaveLength(2500);
});

test('a payment method with sales stays, for its money must keep its kind', async () => {
  const add = (name: string) =>
    paymentMethodsService.createPaymentMethod(
      { name, icon: 'colon', isActive: true },
      organizationId,
    );
  const [used, unused] = [await add('Vales'), await add('Fichas')];
  await pay({ paymentMethodsJson: [{ methodId: used.id, amount: 1000 }] });
  await expect(paymentMethodsService.deletePaymentMethod(used.id)).rejects.toBeInstanceOf(
    PaymentMethodHasSales,
  );
  await paymentMethodsService.deletePaymentMethod(unused.id);
  const left = await paymentMethodsService.getPaymentMethods(organizationId);
  expect(left.filter(({ name }) => ['Vales', 'Fichas'].includes(name))).toHaveLength(1);
});
