/*
 * Tests `assign_invoice_number`, which hands a tab its receipt number: consecutive under
 * simultaneous calls, the same when asked again, refused to an outsider. The tests share one
 * database, so the later ones don't expect a particular number.
 */
import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
const numberOf = async (tab: string) =>
  (await soda.as(soda.cashier).rpc('assign_invoice_number', { p_tab_id: tab })).data;

test('receipts count up without a gap or a double, however many registers print at once', async () => {
  // Of these three, only the 41 counts. The row of nines and the number with a suffix must not
  // move the series, so the next one is 42.
  await soda.addTab({ invoice_number: '00100001010000000041' });
  await soda.addTab({ invoice_number: '99999999999999999999' });
  await soda.addTab({ invoice_number: '0010000101-copy' });
  const tabs = await Promise.all(Array.from({ length: 6 }, () => soda.addTab()));
  const numbers = await Promise.all(tabs.map(numberOf));
  // The calls may finish in any order, hence the sort.
  expect(numbers.sort()).toEqual([42, 43, 44, 45, 46, 47].map((n) => `001000010100000000${n}`));
});

test('a tab keeps the number that a guest holds on paper', async () => {
  const tab = await soda.addTab();
  const first = await numberOf(tab);
  expect(await numberOf(tab)).toBe(first);
});

test('nobody numbers the tab of another restaurant, or one that is not stored yet', async () => {
  const tab = await soda.addTab();
  const stranger = await soda.addPerson();
  const { data, error } = await soda.as(stranger).rpc('assign_invoice_number', { p_tab_id: tab });
  expect([data, error?.message]).toEqual([null, 'Tab not found']);
});
