import { expect, test } from 'vitest';
import type { Sale } from '../sale';
import { colones, dollars, line, sale, staff } from '../testing/sale';
import { getHourlySales } from './hourly-sales';
import {
  getCategorySales,
  getTopProductsByQuantity,
  getTopProductsByRevenue,
} from './product-sales';
import {
  getDailyRevenue,
  getIvaTotal,
  getSalesTotals,
  getServiceChargeTotal,
  summarizeSalesRange,
} from './sales-totals';
import { getSellerStats, getServiceChargeBySeller, getTipsBySeller } from './seller-sales';

const [friday, saturday, sunday] = [3, 4, 5].map((day) => new Date(2024, 4, day)) as [
  Date,
  Date,
  Date,
];
const oneDay = (sales: Sale[], day = saturday) => [sales, day, day] as const;

test('a sale at half past two belongs to the night before', () => {
  const late = [sale({ saleDate: new Date(2024, 4, 5, 2, 30) })];
  expect(getSalesTotals(...oneDay(late, saturday)).totalSales).toBe(1);
  expect(getSalesTotals(...oneDay(late, sunday)).totalSales).toBe(0);
  expect(getHourlySales(...oneDay(late), 22, 2).map((row) => [row.label, row.salesCount])).toEqual([
    ['22:00', 0],
    ['23:00', 0],
    ['00:00', 0],
    ['01:00', 0],
    ['02:00', 1],
  ]);
  expect(getHourlySales(...oneDay(late), 10, 9)).toEqual([]);
  expect(getHourlySales(...oneDay(late))).toHaveLength(24);
});

test('an annulled sale is listed, and counts nowhere', () => {
  const annulled = [
    sale({ invoiceId: 'NC-7', items: [line('Casado')], tip: 5, serviceCharge: 5, iva: 5 }),
  ];
  const summary = summarizeSalesRange(...oneDay(annulled), 500);
  expect(summary).toMatchObject({ sales: annulled, totalSales: 0, totalRevenue: 0 });
  expect(summary.paymentMethodBreakdown.size).toBe(0);
  expect(getDailyRevenue(...oneDay(annulled))).toEqual([{ date: '2024-05-04', revenue: 0 }]);
  expect(getIvaTotal(...oneDay(annulled)) + getServiceChargeTotal(...oneDay(annulled))).toBe(0);
  for (const figures of [
    getSellerStats,
    getTipsBySeller,
    getServiceChargeBySeller,
    getCategorySales,
  ]) {
    expect(figures(...oneDay(annulled))).toEqual([]);
  }
});

test('what the staff consumed is turnover but no revenue', () => {
  const shared = [
    sale({
      total: 10_000,
      items: [line('Casado')],
      paymentMethods: [
        { id: '1', paymentMethod: staff, amount: 4000 },
        { id: '2', paymentMethod: colones, amount: 6000 },
      ],
    }),
  ];
  expect(summarizeSalesRange(...oneDay(shared), 500).totalRevenue).toBe(6000);
  expect(getHourlySales(...oneDay(shared), 20, 20)[0]).toMatchObject({ avgTicket: 6000 });
  expect(getSellerStats(...oneDay(shared))).toMatchObject([
    {
      name: 'Unknown',
      totalRevenue: 6000,
      topPaymentMethod: 'Personal',
      topProduct: { id: 'Casado' },
    },
  ]);
  expect(getSalesTotals(shared, friday, sunday).averagePerDay).toBeCloseTo(3333.33);
  expect(getDailyRevenue(shared, friday, sunday).map(({ revenue }) => revenue)).toEqual([
    0, 10_000, 0,
  ]);
  expect(getTopProductsByQuantity(...oneDay(shared), 10)).toEqual([]);
});

test('methods add up in colones, in the order in which they were met', () => {
  const paid = (name: string, amount: number) => ({
    id: name,
    paymentMethod: { ...colones, name },
    amount,
  });
  const sales = [
    sale({ paymentMethods: [paid('2', 100), { id: 'usd', paymentMethod: dollars, amount: 20 }] }),
    sale({ paymentMethods: [paid('1', 50), paid('2', 25), paid('', 5)] }),
  ];
  expect([...summarizeSalesRange(...oneDay(sales), 500).paymentMethodBreakdown]).toEqual([
    ['2', { count: 2, total: 125, originalAmount: 125 }],
    ['Dólares', { count: 1, total: 10_000, originalAmount: 20 }],
    ['1', { count: 1, total: 50, originalAmount: 50 }],
    ['Unknown', { count: 1, total: 5, originalAmount: 5 }],
  ]);
});

test('pieces and kilograms of a product are one quantity', () => {
  const cheese = { unitPrice: 2000, discount: 10 };
  const sales = [
    sale({
      items: [line('Queso', { ...cheese, weightKg: 0.5 }), line('Café', { unitPrice: 9000 })],
    }),
    sale({ items: [line('Queso', { ...cheese, quantity: 2 })] }),
  ];
  const [queso, cafe] = [
    { id: 'Queso', quantitySold: 2.5, totalRevenue: 5400, soldByWeight: true },
    { id: 'Café', quantitySold: 1, totalRevenue: 9000, soldByWeight: false },
  ];
  expect(getTopProductsByQuantity(...oneDay(sales), 10)).toMatchObject([queso, cafe]);
  expect(getTopProductsByRevenue(...oneDay(sales), 1)).toMatchObject([cafe]);
  expect(getCategorySales(...oneDay(sales))).toMatchObject([
    {
      categoryName: 'Platos',
      quantitySold: 3.5,
      totalRevenue: 14_400,
      products: [{ id: 'Queso', quantity: 2.5, revenue: 5400 }, { id: 'Café' }],
    },
  ]);
});

test('a dish that was moved counts for its category of today, under the name of that', () => {
  const { product } = line('Gallo');
  const moved = { product: { ...product, category: 'Bocas', productCategory: { name: 'Platos' } } };
  const sales = [sale({ items: [line('Gallo', moved), line('Casado')] })];
  expect(getCategorySales(...oneDay(sales)).map((row) => row.categoryName)).toEqual(['Platos']);
});

test('a seller is one person, under whatever name a sale was stored', () => {
  const marcela = { soldBySimpleUserId: 'm', soldBySimpleUser: { id: 'm', username: 'Marcela' } };
  const sales = [
    sale({ ...marcela, soldByName: ' Marce ', tip: 100 }),
    sale({ soldByName: 'Marce', tip: 900 }),
    sale({ ...marcela, tip: 200 }),
    sale({ ...marcela, tip: 0 }),
  ];
  expect(getTipsBySeller(...oneDay(sales))).toEqual([
    { id: 'legacy-name:Marce', name: 'Marce', salesCount: 1, totalAmount: 900 },
    { id: 'simple:m', name: 'Marce', salesCount: 2, totalAmount: 300 },
  ]);
});
