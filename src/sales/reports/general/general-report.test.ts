import { expect, test } from 'vitest';
import { type colones, dollars, line, sale } from '../../testing/sale';
import { pageButtons } from './page-buttons';
import { filterChoices, filterSales, NO_FILTERS, summarizeItem } from './sales-filters';

const pay = (paymentMethod: typeof colones) => [{ id: 'payment', paymentMethod, amount: 1000 }];
const sales = [
  sale({ id: 'iced', soldByName: 'Ana', items: [line('Iced Coffee')] }),
  sale({
    id: 'coffee',
    soldByName: 'bo',
    discount: 12.5,
    paymentMethods: pay(dollars),
    items: [line('Coffee', { quantity: 3, discount: 50 }), line('Cake')],
  }),
  sale({ id: 'free', discount: 100, paymentMethods: [] }),
];

test.each([
  [{ salesperson: 'bo' }, ['coffee']],
  [{ paymentMethodId: dollars.id }, ['coffee']],
  [{ itemName: 'Coffee' }, ['iced', 'coffee']],
  [{ minDiscount: '12,5' }, ['coffee', 'free']],
  [{ minDiscount: '-' }, ['iced', 'coffee', 'free']],
  [{ minDiscount: '10', maxDiscount: '5' }, []],
  [{ itemName: 'coffee', maxDiscount: '10abc' }, ['iced']],
])('%j finds %j', (filters, found) => {
  expect(filterSales(sales, { ...NO_FILTERS, ...filters }).map(({ id }) => id)).toEqual(found);
});

test('offers who sold and how it was paid, and adds up exactly one product', () => {
  expect(filterChoices(sales)).toMatchObject({
    uniqueSalespeople: ['Ana', 'bo'],
    uniquePaymentMethods: [{ name: 'Colones' }, { name: 'Dólares' }],
  });
  expect(summarizeItem(sales, 'Coffee')).toMatchObject({ quantity: 3, salesAmount: 1500 });
  expect(summarizeItem([sale({ items: [line('Queso', { weightKg: 0.75 })] })], 'Queso')).toEqual({
    productName: 'Queso',
    quantity: 0.75,
    salesAmount: 1000,
    soldByWeight: true,
  });
});

test.each([
  [6, '1 … 5 6 7 … 12'],
  [4, '1 3 4 5 … 12'],
  [9, '1 … 8 9 10 12'],
])('on page %i of 12 one can go to %s', (current, shown) => {
  const buttons = pageButtons(current, 12).map((page) => (page === 'gap' ? '…' : page));
  expect(buttons.join(' ')).toBe(shown);
});
