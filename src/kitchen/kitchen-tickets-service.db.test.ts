import { afterAll, beforeEach, expect, test } from 'vitest';
import { openRestaurant } from '../tabs/testing/restaurant';
import { kitchenTicketsService } from './kitchen-tickets-service';

const restaurant = await openRestaurant();
const { organizationId, project, waiter } = restaurant;
afterAll(restaurant.close);

const tabId = crypto.randomUUID();
const ticketId = crypto.randomUUID();
const [soup, rice, tea] = [1, 2, 3].map((n) => `00000000-0000-4000-8000-00000000000${n}`) as [
  string,
  string,
  string,
];

await project.sql(
  `insert into tabs (id, organization_id, customer_name, created_by) values ($1, $2, 'Ana', $3)`,
  [tabId, organizationId, waiter.id],
);

/** A ticket of soup and rice, and of a tea that was taken off the tab again. */
beforeEach(async () => {
  await project.sql('delete from kitchen_tickets');
  await project.sql(
    'insert into kitchen_tickets (id, organization_id, tab_id) values ($1, $2, $3)',
    [ticketId, organizationId, tabId],
  );
  await project.sql(
    `insert into kitchen_ticket_items
       (id, kitchen_ticket_id, organization_id, product_name, quantity, cancelled_quantity)
     values ($1, $4, $5, 'Sopa', 1, 0), ($2, $4, $5, 'Arroz', 2, 1), ($3, $4, $5, 'Té', 1, 1)`,
    [soup, rice, tea, ticketId, organizationId],
  );
});

const readTicket = async () => {
  const [ticket] = await kitchenTicketsService.getActiveTickets(organizationId);
  return ticket;
};
const statuses = async () => (await readTicket())?.items.map(({ status }) => status);

test('a ticket is as far as its dishes, and leaves the board with the last one', async () => {
  const advance = () => kitchenTicketsService.advanceSelectedItems(ticketId, [soup]);
  expect(await advance()).toEqual({ id: ticketId, status: 'preparing' });
  const started = (await readTicket())?.items[0]?.startedAt;
  await advance();
  expect(await kitchenTicketsService.revertSelectedItems(ticketId, [soup])).toMatchObject({
    status: 'preparing',
  });
  expect((await readTicket())?.items[0]).toMatchObject({ startedAt: started, readyAt: null });

  expect(await kitchenTicketsService.updateStatus(ticketId, 'ready')).toMatchObject({
    status: 'ready',
  });
  expect(await statuses()).toEqual(['ready', 'ready', 'pending']);
  await kitchenTicketsService.advanceSelectedItems(ticketId, [soup, rice]);
  expect(await readTicket()).toBeUndefined();
});

test('two displays pressed at once move a dish one step', async () => {
  const press = () => kitchenTicketsService.advanceSelectedItems(ticketId, [soup], 'pending');
  await Promise.all([press(), press()]);
  expect(await statuses()).toEqual(['preparing', 'pending', 'pending']);
});

test('a selection that makes no sense is refused', async () => {
  const advance = (...ids: string[]) => kitchenTicketsService.advanceSelectedItems(ticketId, ids);
  await expect(advance()).rejects.toThrow('No kitchen ticket items selected');
  await expect(advance(tea)).rejects.toThrow('No active kitchen ticket items to update');
  await advance(soup);
  await expect(advance(soup, rice)).rejects.toThrow(
    'Selected kitchen ticket items must share the same status',
  );
});

test('a cleared ticket leaves its dishes alone, and old ones are not read at all', async () => {
  await kitchenTicketsService.updateStatus(ticketId, 'cancelled');
  expect(await readTicket()).toBeUndefined();
  expect(await project.sql(`select distinct status from kitchen_ticket_items`)).toEqual([
    { status: 'pending' },
  ]);
  await project.sql(
    `update kitchen_tickets set cancelled_at = null, status = 'pending',
       created_at = now() - interval '3 days'`,
  );
  expect(await readTicket()).toBeUndefined();
});
