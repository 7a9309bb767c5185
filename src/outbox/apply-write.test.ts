import { expect, test } from 'vitest';
import type { Product } from '../catalog/products/product';
import { byOrderTime } from '../tabs/line-order';
import { buildTab } from '../tabs/tabs-service';
import { applyWrite } from './apply-write';

test('the lines of an order are listed as they were tapped, before the backend has them', () => {
  const tab = buildTab({
    tabId: 'tab',
    organizationId: 'soda',
    customerName: 'Ana',
    userId: 'ana',
  });
  const tapped = ['c', 'a', 'b'];
  const items = tapped.map((id) => ({
    id,
    quantity: 1,
    product: { id, name: id, price: 1 } as Product,
  }));
  const variables = { tabId: 'tab', organizationId: 'soda', createKitchenTickets: true, items };
  const write = { kind: 'addItemsToTab' as const, variables, submittedAt: 0 };
  const [ordered] = applyWrite([tab], write, { choices: [], products: [], ingredients: [] });
  expect(ordered?.items.toSorted(byOrderTime).map(({ id }) => id)).toEqual(tapped);
});
