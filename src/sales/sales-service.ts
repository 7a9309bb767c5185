import { readNames } from '../data/read-names';
import { untilAnswered } from '../data/register-write';
import { getBackendClient } from '../data/tenant-service';
import { paymentMethodsService } from '../tabs/payments/payment-methods-service';
import type { Sale, SalePaymentMethodsJson } from './sale';
import { mapSaleRow, SALE_SELECT, type SaleRow } from './sale-rows';

export const SALES_PAGE_SIZE = 1000;

export const salesService = {
  /** Newest first, however many there are. */
  async getSales(organizationId: string, from: Date, to: Date): Promise<Sale[]> {
    return toSales(organizationId, await readRows(organizationId, from, to, SALE_SELECT));
  },

  /** The newest of those that should have an electronic document by now, and have none. */
  async getSalesWithoutDocument(organizationId: string): Promise<Sale[]> {
    const { data } = await getBackendClient()
      .from('sales')
      .select(SALE_SELECT)
      .eq('organization_id', organizationId)
      .is('invoice_id', null)
      .lt('document_due_at', 'now')
      .order('sale_date', { ascending: false })
      .limit(SALES_PAGE_SIZE)
      .throwOnError();
    return toSales(organizationId, data as unknown as SaleRow[]);
  },

  async getSale(organizationId: string, saleId: string): Promise<Sale | undefined> {
    const { data } = await getBackendClient()
      .from('sales')
      .select(SALE_SELECT)
      .match({ organization_id: organizationId, id: saleId })
      .throwOnError();
    const [sale] = await toSales(organizationId, data as unknown as SaleRow[]);
    return sale;
  },

  /** The same sales without their lines and the names of their sellers: a tenth of the size. */
  async getSalePayments(organizationId: string, from: Date, to: Date): Promise<Sale[]> {
    const [rows, paymentMethods] = await Promise.all([
      readRows(organizationId, from, to, '*'),
      readPaymentMethods(organizationId),
    ]);
    const names = { members: new Map(), simpleUsers: new Map(), paymentMethods };
    return rows.map((row) => mapSaleRow(row, names));
  },

  async updateSalePaymentMethods(saleId: string, payments: SalePaymentMethodsJson) {
    await untilAnswered(() =>
      getBackendClient()
        .from('sales')
        .update({ payment_methods: payments })
        .eq('id', saleId)
        .select('id')
        .single()
        .throwOnError(),
    );
  },
};

async function toSales(organizationId: string, rows: SaleRow[]) {
  if (rows.length === 0) return [];
  const [members, simpleUsers, paymentMethods] = await Promise.all([
    readNames(
      'profiles',
      'full_name',
      rows.map((row) => row.sold_by),
    ),
    readNames(
      'simple_users',
      'username',
      rows.map((row) => row.sold_by_simple_user_id),
    ),
    readPaymentMethods(organizationId),
  ]);
  return rows.map((row) => mapSaleRow(row, { members, simpleUsers, paymentMethods }));
}

async function readRows(organizationId: string, from: Date, to: Date, columns: string) {
  const rows: SaleRow[] = [];
  let page: SaleRow[];
  do {
    page = await readPage(organizationId, from, to, columns, rows.at(-1));
    rows.push(...page);
  } while (page.length === SALES_PAGE_SIZE);
  return rows;
}

/** Continues after the last sale read: counting rows would skip or repeat some when new ones arrive. */
async function readPage(
  organizationId: string,
  from: Date,
  to: Date,
  columns: string,
  last?: SaleRow,
) {
  let sales = getBackendClient()
    .from('sales')
    .select(columns)
    .eq('organization_id', organizationId)
    .gte('sale_date', from.toISOString())
    .lte('sale_date', to.toISOString());
  if (last) {
    // After the day's balance many sales carry the very same time.
    const { sale_date: time, id } = last;
    sales = sales.or(`sale_date.lt."${time}",and(sale_date.eq."${time}",id.lt.${id})`);
  }
  const { data } = await sales
    .order('sale_date', { ascending: false })
    .order('id', { ascending: false })
    .limit(SALES_PAGE_SIZE)
    .throwOnError();
  return data as unknown as SaleRow[];
}

/** Fails as a whole: without its kind, a cash payment would be missing in the cash count. */
async function readPaymentMethods(organizationId: string) {
  const methods = await paymentMethodsService.getPaymentMethods(organizationId);
  return new Map(methods.map((method) => [method.id, method]));
}
