import { expect, test } from 'vitest';
import { itemFinder } from './order-lines';

const line = (providerCode: string, itemId?: string) => ({
  id: 'product-0',
  name: 'Arroz',
  cost: 1,
  stock: 1,
  providerCode,
  itemId,
});

test.each([
  ['a code with blanks around it', line(' A-1 '), 'rice'],
  ['another capital', line('a-1'), undefined],
  ['no code', line(''), undefined],
  ['no code, but linked by hand', line('', 'beans'), 'beans'],
  ['a code that two items have', line('B'), 'first'],
])('%s (%#)', (_, received, item) => {
  const find = itemFinder([
    { id: 'nameless', providerCode: ' ' },
    { id: 'rice', providerCode: 'A-1' },
    { id: 'first', providerCode: 'B' },
    { id: 'second', providerCode: 'B' },
  ]);
  expect(find(received)).toBe(item);
});
