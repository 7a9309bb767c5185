import { expect, test } from 'vitest';
import { toCancelAlert } from './cancel-alerts';
import { resolveGroupActionItems } from './group-actions';

const dish = { id: 'soup', product_name: 'Sopa', kitchen_ticket_id: 'gone' };
const change = (before: number, after: number, more = {}) => ({
  eventType: 'UPDATE' as const,
  old: { ...dish, cancelled_quantity: before },
  new: { ...dish, cancelled_quantity: after, ...more },
});

test('the kitchen hears how many more units are cancelled, once for each dish', () => {
  expect(toCancelAlert(change(1, 3), [])).toEqual({
    id: 'soup-3',
    productName: 'Sopa',
    cancelledDelta: 2,
    orderNumber: '',
    customerName: '',
  });
  expect(toCancelAlert(change(1, 1, { status: 'ready' }), [])).toBeUndefined();
  expect(toCancelAlert(change(0, 1, { parent_kitchen_ticket_item_id: 'a' }), [])).toBeUndefined();
});

test.each([
  [[], ['soup', 'rice']],
  [['soup'], ['soup']],
  [['tea'], ['soup', 'rice']],
])('with %j selected, a button of soup and rice moves %j', (selected, moved) => {
  const items = [{ id: 'soup' }, { id: 'rice' }];
  expect(resolveGroupActionItems(items, new Set(selected))).toEqual(moved);
});
