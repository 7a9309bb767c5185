import { itemQuantityOrWeight } from '../catalog/amounts/weights';
import type { Database } from '../data/database.types';
import { readNames } from '../data/read-names';
import { writeToRegister } from '../data/register-write';
import { getBackendClient } from '../data/tenant-service';
import { paymentMethodsService } from '../tabs/payments/payment-methods-service';
import type { TabItem } from '../tabs/tab';
import type { SaleSeller } from '../tabs/tab-server';
import type { Sale, SalePaymentMethodsJson } from './sale';
import { mapSaleRow, SALE_SELECT, type SaleRow, type StoredSale } from './sale-rows';

export const SALES_PAGE_SIZE = 1000;

export type NewSale = {
  saleId: string;
  tabId: string;
  customerName: string;
  subtotal: number;
  /** Percent. */
  discount: number;
  serviceCharge?: number;
  serviceChargeRate?: number;
  tip?: number;
  iva?: number;
  ivaRate?: number;
  /** Without the tip. */
  total: number;
  paymentMethodsJson: SalePaymentMethodsJson;
  sinpePhotoUrl?: string;
  cardLastFourDigits?: string;
  seller: SaleSeller;
  organizationId: string;
  saleDateIso?: string;
  /** The lines on the bill. What another register has added since then stays open, in a new tab. */
  paidItems?: Pick<TabItem, 'productId' | 'quantity' | 'weightKg'>[];
};

export const salesService = {
  /** Newest first, however many there are. Without their lines they are a tenth of the size. */
  async getSales(
    organizationId: string,
    from: Date,
    to: Date,
    { withItems = true } = {},
  ): Promise<Sale[]> {
    const rows: SaleRow[] = [];
    let page: SaleRow[];
    do {
      page = await readPage(organizationId, from, to, withItems, rows.at(-1));
      rows.push(...page);
    } while (page.length === SALES_PAGE_SIZE);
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
  },

  /** Fails with 23505 when the tab already has another sale, whose id is then in `details`. */
  createSale: (sale: NewSale) => recordSale(sale, false),

  /** Both or neither. Repeated, it changes nothing. */
  recordSaleAndCloseTab: (sale: NewSale) => recordSale(sale, true),

  updateSalePaymentMethods: (saleId: string, payments: SalePaymentMethodsJson) =>
    updateSale(saleId, { payment_methods: payments }),

  updateSaleInvoiceId: (saleId: string, invoiceId?: string | null) =>
    updateSale(saleId, { invoice_id: invoiceId || null }),
};

async function recordSale(sale: NewSale, closesTab: boolean) {
  const stored = await writeToRegister('record_sale', {
    p_organization_id: sale.organizationId,
    p_closes_tab: closesTab,
    p_paid: sale.paidItems?.map((item) => ({
      product_id: item.productId,
      amount: itemQuantityOrWeight(item),
    })),
    p_sale: {
      id: sale.saleId,
      tab_id: sale.tabId,
      customer_name: sale.customerName,
      subtotal: sale.subtotal,
      discount: sale.discount,
      service_charge: sale.serviceCharge,
      service_charge_rate: sale.serviceChargeRate,
      iva: sale.iva,
      iva_rate: sale.ivaRate,
      tip: sale.tip,
      total: sale.total,
      payment_methods: sale.paymentMethodsJson,
      sinpe_photo_url: sale.sinpePhotoUrl || null,
      card_last_four_digits: sale.cardLastFourDigits || null,
      sold_by: sale.seller.type === 'member' ? sale.seller.userId : null,
      sold_by_simple_user_id: sale.seller.type === 'simple_user' ? sale.seller.simpleUserId : null,
      sale_date: sale.saleDateIso,
    },
  });
  return stored as unknown as StoredSale & { unpaid_tab_id: string | null };
}

async function updateSale(
  saleId: string,
  changes: Database['public']['Tables']['sales']['Update'],
) {
  const { data } = await getBackendClient()
    .from('sales')
    .update(changes)
    .eq('id', saleId)
    .select()
    .single()
    .throwOnError();
  return data;
}

/** Continues after the last sale read: counting rows would skip or repeat some when new ones arrive. */
async function readPage(
  organizationId: string,
  from: Date,
  to: Date,
  withItems: boolean,
  last?: SaleRow,
) {
  let sales = getBackendClient()
    .from('sales')
    .select(withItems ? SALE_SELECT : '*')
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
