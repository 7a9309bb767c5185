/*
 * Times the reading of a month of sales and the working out of its reports, without a page,
 * against a plain reading of the same rows. SQL first puts 9,000 sales into a restaurant opened
 * for this. The test then measures the service's read, the first figures and the figures of the
 * other views, each next to `readRows`. The sales for the figures are read once, outside the
 * measured functions.
 */
import { addDays, subDays } from 'date-fns';
import { afterAll, test } from 'vitest';
import { getBackendClient } from '../src/data/tenant-service';
import { getHourlySales } from '../src/sales/reports/hourly-sales';
import { getCategorySales, getTopProductsByQuantity } from '../src/sales/reports/product-sales';
import { getDailyRevenue, summarizeSalesRange } from '../src/sales/reports/sales-totals';
import { getSellerStats } from '../src/sales/reports/seller-sales';
import { SALE_SELECT } from '../src/sales/sale-rows';
import { salesService } from '../src/sales/sales-service';
import { openRestaurant } from '../src/tabs/testing/restaurant';
import { compare } from './measure';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project, waiter } = restaurant;

const to = new Date();
/**
 * Both ends count, which makes 30 calendar days. The sales below lie 4 minutes 45 seconds apart,
 * so the 9,000th is 42,750 minutes back, or about 29.7 days.
 */
const from = subDays(to, 29);

/** A busy month: 9,000 sales of 8 lines. */
await project.sql(
  `with sold as (
     insert into tabs (organization_id, customer_name, created_by, is_open, created_at)
     select $1, 'Mesa ' || n, $2, false, now() - n * interval '4 minutes 45 seconds'
     from generate_series(1, 9000) n
     returning id, created_at
   ), lines as (
     insert into tab_items (tab_id, organization_id, product_id, product_name, product_category,
       quantity, unit_price, category_id)
     select sold.id, $1, p.id, p.name, p.category, 1 + n % 3, 1000, p.category_id
     from sold, generate_series(1, 8) n, products p where p.id = ($3::uuid[])[1 + n % 5]
   )
   insert into sales (tab_id, organization_id, customer_name, subtotal, total, sold_by, sale_date)
   select id, $1, 'Ana', 8000, 9840, $2, created_at from sold`,
  [
    organizationId,
    waiter.id,
    ['Empanada', 'Casado', 'Cerveza', 'Agua', 'Combo'].map(restaurant.id),
  ],
);

/** The same rows as the program reads them, and nothing else. */
async function readRows() {
  // Nine pages, one after the other. Both ends of `range` are included, so the first is 0 to 999
  // and the next starts at 1000; the fixed order keeps pages from depending on how the database
  // happens to return rows.
  for (let first = 0; first < 9000; first += 1000) {
    await getBackendClient()
      .from('sales')
      .select(SALE_SELECT)
      .order('sale_date')
      .range(first, first + 999)
      .throwOnError();
  }
}

test('a month of sales', async () => {
  const read = () => salesService.getSales(organizationId, from, addDays(to, 1));
  await compare('A month of sales, to reading its rows', read, readRows, 5);
  const sales = await read();
  const first = async () => {
    // New objects at each run, so that nothing remembered for a sale object can carry over from
    // the run before. The copying counts towards the time.
    const fresh = sales.map((sale) => ({ ...sale }));
    summarizeSalesRange(fresh, from, to, 508);
    getDailyRevenue(fresh, from, to);
  };
  await compare('Its first figures, to reading its rows', first, readRows, 5);
  // Here the same sale objects serve each run, unlike in `first`.
  const views = async () => {
    getHourlySales(sales, from, to);
    getTopProductsByQuantity(sales, from, to, 30);
    getSellerStats(sales, from, to);
    getCategorySales(sales, from, to);
  };
  await compare('The figures of every view, to reading its rows', views, readRows, 5);
}, 300_000);
