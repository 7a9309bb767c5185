import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);

const logged = (table: string, columns: string, tabId: string) =>
  soda.sql(`select ${columns} from ${table} where tab_id = $1 order by 1 desc nulls last`, [tabId]);

test('a deleted tab is logged once, with the money it was worth', async () => {
  await soda.sql(`update organizations set settings =
    '{"iva": {"enabled": true}, "serviceCharge": {"enabled": true}}'`);
  const tab = await soda.addTab();
  await soda.addLine(tab, { quantity: 2 });
  await soda.addLine(tab, { product_name: 'Flan', unit_price: 500, discount: 10 });
  const cashier = soda.as(soda.cashier);
  await cashier.from('tabs').update({ discount: 10 }).eq('id', tab).throwOnError();
  // The line's own discount at its making, then the tab's over everything.
  expect(
    await logged('discount_application_history', 'product_name, discount_amount, applied_by', tab),
  ).toEqual([
    { product_name: 'Flan', discount_amount: '50.00', applied_by: null },
    { product_name: null, discount_amount: '245.00', applied_by: soda.cashier.id },
  ]);

  await cashier.rpc('delete_tab_with_audit', { p_tab_id: tab }).throwOnError();

  const columns = 'tab_customer_name, items_count, tab_total, items_snapshot, deleted_by';
  expect(await logged('tab_deletions_history', columns, tab)).toEqual([
    {
      tab_customer_name: 'Luis',
      items_count: 2,
      tab_total: '2767.50',
      deleted_by: soda.cashier.id,
      items_snapshot: {
        subtotal: 2450,
        discountPercent: 10,
        discountAmount: 200,
        serviceCharge: 225,
        iva: 292.5,
        total: 2767.5,
        items: [
          expect.objectContaining({ productName: 'Empanada', quantity: 2, lineTotal: 2000 }),
          expect.objectContaining({ productName: 'Flan', discount: 10, lineTotal: 450 }),
        ],
      },
    },
  ]);
  expect(await soda.sql('select * from tab_item_deletions_history')).toEqual([]);
});

test('a deleted tab is worth what its guests were asked for, to the céntimo', async () => {
  const tab = await soda.addTab();
  // 6000 with its charges.
  await soda.addLine(tab, { unit_price: 4878.0488 });
  await soda.as(soda.cashier).rpc('delete_tab_with_audit', { p_tab_id: tab }).throwOnError();
  expect(await logged('tab_deletions_history', 'tab_total', tab)).toEqual([
    { tab_total: '6000.00' },
  ]);
});

test('lines that shrink or go are logged with what they took along', async () => {
  const tab = await soda.addTab();
  const line = await soda.addLine(tab, { quantity: 5, unit_price: 1250, discount: 15 });
  const lines = soda.as(soda.cashier).from('tab_items');
  await lines.update({ quantity: 6 }).eq('id', line).throwOnError();
  await lines.update({ quantity: 3 }).eq('id', line).throwOnError();
  await lines.delete().eq('id', line).throwOnError();
  expect(
    await logged(
      'tab_item_deletions_history',
      'event_type, removed_quantity, removed_amount, deleted_by',
      tab,
    ),
  ).toEqual([
    {
      event_type: 'quantity_reduced',
      removed_quantity: 3,
      removed_amount: '3187.50',
      deleted_by: soda.cashier.id,
    },
    {
      event_type: 'item_deleted',
      removed_quantity: 3,
      removed_amount: '3187.50',
      deleted_by: soda.cashier.id,
    },
  ]);
});

test('an organization goes with everything it has', async () => {
  const tab = await soda.addTab();
  const bundle = await soda.addProduct({ name: 'Combo' });
  const line = await soda.addLine(tab, { product_id: bundle });
  await soda.sql(
    `insert into tab_item_promotion_components
     (tab_item_id, component_product_id, quantity, product_name) values ($1, $2, 1, 'Empanada')`,
    [line, await soda.addProduct()],
  );
  await soda.sql('delete from organizations where id = $1', [soda.organizationId]);
  expect(await soda.sql('select id from tabs')).toEqual([]);
});
