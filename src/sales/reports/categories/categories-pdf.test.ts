import { expect, test } from 'vitest';
import { formatCurrency } from '../../../session/currency';
import { categoriesPdf } from './categories-pdf';

const product = (name: string, quantity: number, soldByWeight = false) => ({
  id: name,
  name,
  quantity,
  soldByWeight,
  revenue: 12_500,
});

/** The texts of each page, as they were written. */
async function pagesOf(currency: string, productCount: number) {
  const day = new Date(2026, 11, 3);
  const products = [
    product('Queso 🧀', 0.75, true),
    ...Array.from({ length: productCount }, (_, index) => product(`Plato ${index}`, 1)),
  ];
  const category = {
    categoryId: 'a',
    categoryName: 'Platos',
    quantitySold: 1,
    totalRevenue: 50_000,
  };
  const file = await categoriesPdf({
    categories: [{ ...category, products }],
    formattedDates: '3 de diciembre',
    selectedDates: { from: day, to: day },
    formatAmount: (amount) => formatCurrency(amount, currency),
    translator: (key) => key,
  });
  const pages = (await file.text()).split('endstream').slice(0, -1);
  return pages.map((page) => [...page.matchAll(/\((.*)\) Tj/g)].map(([, text]) => text));
}

test('texts lose what the file cannot write, as the colón, and keep the dollar', async () => {
  const [colones] = await pagesOf('CRC', 3);
  expect(colones).toEqual(
    expect.arrayContaining(['Queso ', '3 u / 750 g', '12,500.00', '50,000.00', '1 / 1']),
  );
  const [dollars] = await pagesOf('USD', 3);
  expect(dollars).toContain('$12,500.00');
});

test('what has no room moves to the next page, and every page knows how many they are', async () => {
  const pages = await pagesOf('CRC', 40);
  expect(pages.map((page) => page.at(-1))).toEqual(['1 / 2', '2 / 2']);
  expect(pages.map((page) => page.filter((text) => text?.startsWith('Plato ')).length)).toEqual([
    27, 13,
  ]);
});
