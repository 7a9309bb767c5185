/*
 * Pins down the pure rules behind the board: which change to a dish becomes a cancel alert, what a
 * deleted ticket still announces, and which dishes a group's button moves. Plain objects go in and
 * return values are compared; nothing is rendered.
 */
import { expect, test } from 'vitest';
import type { KitchenItemStatus, KitchenTicket } from '../kitchen-ticket';
import { toCancelAlert, toDeletionAlerts } from './cancel-alerts';
import { resolveGroupActionItems } from './group-actions';

const dish = { id: 'soup', product_name: 'Sopa', kitchen_ticket_id: 'gone' };
const change = (before: number, after: number, more = {}) => ({
  eventType: 'UPDATE' as const,
  old: { ...dish, cancelled_quantity: before },
  new: { ...dish, cancelled_quantity: after, ...more },
});

test('the kitchen hears how many more units are cancelled, once for each dish', () => {
  // The id ends in the new total, 3, not in the delta of 3 - 1 = 2. No tickets are passed, so
  // order number and customer stay empty.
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

test('of a deleted tab the kitchen hears what it would still have made', () => {
  const item = (id: string, status: KitchenItemStatus, cancelledQuantity = 0) => ({
    id,
    productName: id,
    quantity: 2,
    cancelledQuantity,
    status,
  });
  // One of the 2 soups is already cancelled, so 1 is left to announce. Rice is cancelled in full
  // and tea is delivered, so both drop out. Fish is ready but not served, so its 2 units count.
  const items = [
    item('soup', 'pending', 1),
    item('rice', 'preparing', 2),
    item('tea', 'delivered'),
    item('fish', 'ready'),
  ];
  const ticket = { tabId: 'tab-a1b', customerName: 'Ana', items } as KitchenTicket;
  expect(toDeletionAlerts(ticket)).toEqual([
    {
      id: 'soup-2',
      productName: 'soup',
      cancelledDelta: 1,
      orderNumber: 'A1B',
      customerName: 'Ana',
    },
    {
      id: 'fish-2',
      productName: 'fish',
      cancelledDelta: 2,
      orderNumber: 'A1B',
      customerName: 'Ana',
    },
  ]);
});

// Tea is selected but not in this group, so it counts as nothing selected and the whole group
// moves.
test.each([
  [[], ['soup', 'rice']],
  [['soup'], ['soup']],
  [['tea'], ['soup', 'rice']],
])('with %j selected, a button of soup and rice moves %j', (selected, moved) => {
  const items = [{ id: 'soup' }, { id: 'rice' }];
  expect(resolveGroupActionItems(items, new Set(selected))).toEqual(moved);
});
