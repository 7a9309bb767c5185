import { afterAll, expect, test } from 'vitest';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { resolveSellerByName } from './sellers-service';

const restaurant = await openRestaurant();
const { organizationId, project } = restaurant;
afterAll(restaurant.close);

test('a name on a tab is a member, or else a PIN user, those who still work first', async () => {
  await project.sql(`update profiles set full_name = 'Ana Vargas' where id = $1`, [
    restaurant.waiter.id,
  ]);
  const addPinUser = async (username: string, isActive: boolean) => {
    const [row] = await project.sql<{ id: string }>(
      `insert into simple_users (organization_id, username, pin, is_active, created_by)
       values ($1, $2, 'x', $3, $4) returning id`,
      [organizationId, username, isActive, restaurant.waiter.id],
    );
    return row?.id;
  };
  await addPinUser('ana vargas', true);
  await addPinUser('Beto', false);
  const beto = await addPinUser('beto', true);

  const resolve = (name: string) => resolveSellerByName(organizationId, name);
  expect(await resolve(' ANA VARGAS ')).toEqual({
    type: 'member',
    userId: restaurant.waiter.id,
  });
  expect(await resolve('Beto')).toEqual({ type: 'simple_user', simpleUserId: beto });
  expect(await resolve('Nadie')).toBeNull();
  expect(await resolve('  ')).toBeNull();
});
