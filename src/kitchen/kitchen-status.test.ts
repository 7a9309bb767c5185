import { expect, test } from 'vitest';
import {
  applyStatusToKitchenTicket,
  applyStatusToSelectedKitchenItems,
  deriveKitchenTicketStatus,
  isKitchenTicketActive,
  nextKitchenStatus,
  previousKitchenStatus,
} from './kitchen-status';
import type { KitchenItemStatus, KitchenTicket, KitchenTicketItem } from './kitchen-ticket';

const early = new Date(2024, 4, 1, 12);
const late = new Date(2024, 4, 1, 13);

const item = (id: string, status: KitchenItemStatus, cancelledQuantity = 0): KitchenTicketItem => ({
  id,
  productName: id,
  quantity: 1,
  cancelledQuantity,
  status,
  startedAt: early,
  readyAt: early,
  deliveredAt: null,
});

const ticket = (...items: KitchenTicketItem[]): KitchenTicket => ({
  id: 'ticket',
  tabId: 'tab',
  organizationId: 'soda',
  status: 'pending',
  customerName: 'Ana',
  isTakeaway: false,
  tableId: null,
  items,
  createdAt: early,
  updatedAt: early,
  startedAt: null,
  readyAt: null,
  deliveredAt: null,
  cancelledAt: null,
});

test.each([
  [['pending', 'ready'], 'preparing'],
  [['ready', 'delivered'], 'ready'],
  [['delivered', 'delivered'], 'delivered'],
  [[], 'pending'],
] as const)('a ticket of %j is %s', (statuses, status) => {
  const cancelled = item('cancelled', 'pending', 1);
  const items = statuses.map((itemStatus) => item(itemStatus, itemStatus));
  expect(deriveKitchenTicketStatus([...items, cancelled])).toBe(status);
});

test('a status moves one step, and nothing moves past the ends', () => {
  expect(nextKitchenStatus('ready')).toBe('delivered');
  expect(previousKitchenStatus('ready')).toBe('preparing');
  expect([nextKitchenStatus('delivered'), previousKitchenStatus('pending')]).toEqual([
    undefined,
    undefined,
  ]);
  expect([nextKitchenStatus('cancelled'), previousKitchenStatus('cancelled')]).toEqual([
    undefined,
    undefined,
  ]);
});

test('a ticket whose dishes are all served is done, whatever it says itself', () => {
  expect(isKitchenTicketActive(ticket(item('soup', 'delivered')))).toBe(false);
});

test('back to preparing keeps when it first began; the other dishes stay', () => {
  const before = ticket(item('soup', 'ready'), item('rice', 'ready'));
  const after = applyStatusToSelectedKitchenItems(before, ['soup'], 'preparing', late);
  expect(after).toMatchObject({ status: 'preparing', startedAt: late, updatedAt: late });
  expect(after.items).toMatchObject([
    { status: 'preparing', startedAt: early, readyAt: null },
    { status: 'ready', readyAt: early },
  ]);
});

test('a whole ticket takes along only what is still to be made', () => {
  const before = ticket(item('soup', 'pending'), item('rice', 'pending', 1));
  const served = applyStatusToKitchenTicket(before, 'delivered', late);
  expect(served.items.map(({ status }) => status)).toEqual(['delivered', 'pending']);
  const cleared = applyStatusToKitchenTicket(before, 'cancelled', late);
  expect(cleared).toMatchObject({ status: 'cancelled', cancelledAt: late, items: before.items });
});
