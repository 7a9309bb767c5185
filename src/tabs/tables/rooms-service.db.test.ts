import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import { tabsService } from '../tabs-service';
import { openRestaurant } from '../testing/restaurant';
import { roomsService } from './rooms-service';
import { tablesService } from './tables-service';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, waiter } = restaurant;

const addTable = (number: number, roomId: string | null = null) =>
  tablesService.createTable({
    id: randomUUID(),
    organizationId,
    name: `Mesa ${number}`,
    number,
    positionX: 12,
    positionY: 12,
    width: 100,
    height: 70,
    roomId,
  });

test('the first room takes in the loose tables; a deleted one takes its tables, not their tabs', async () => {
  const { id: tableId } = await addTable(1);
  const first = await roomsService.createRoom(organizationId, randomUUID(), 'Salón');
  await addTable(2);
  await roomsService.createRoom(organizationId, randomUUID(), 'Bar');
  const roomIds = async () =>
    (await tablesService.getTables(organizationId)).map(({ roomId }) => roomId);
  expect(await roomIds()).toEqual([first.id, null]);
  expect((await roomsService.getRooms(organizationId)).map(({ name }) => name)).toEqual([
    'Bar',
    'Salón',
  ]);

  const tabId = randomUUID();
  await tabsService.createTab({
    tabId,
    organizationId,
    customerName: 'Ana',
    userId: waiter.id,
    tableId,
  });
  await roomsService.deleteRoom(first.id);
  expect(await roomIds()).toEqual([null]);
  expect(await tabsService.getOpenTab(organizationId, tabId)).toMatchObject({ tableId: null });
});
