import { itemQuantityOrWeight } from '../catalog/amounts/weights';
import { writeToRegister } from '../data/register-write';
import type { TabItem } from '../tabs/tab';
import type { SaleSeller } from '../tabs/tab-server';
import type { SalePaymentMethodsJson } from './sale';
import type { StoredSale } from './sale-rows';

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
  /** When it was made. The backend gives it another date if that day was closed by then. */
  saleDateIso?: string;
  /** An electronic ticket or invoice: until there is one, the sale stands among what is missing. */
  needsDocument?: boolean;
  /** The lines on the bill. What another register has added since then stays open, in a new tab. */
  paidItems?: Pick<TabItem, 'id' | 'productId' | 'quantity' | 'weightKg'>[];
};

/** Apart from the reading of sales, which the first screen does without. */
export const recordSaleService = {
  /** Fails with 23505 when the tab already has another sale, whose id is then in `details`. */
  createSale: (sale: NewSale) => recordSale(sale, false),

  /** Both or neither. Repeated, it changes nothing. */
  recordSaleAndCloseTab: (sale: NewSale) => recordSale(sale, true),
};

async function recordSale(sale: NewSale, closesTab: boolean) {
  const stored = await writeToRegister('record_sale', {
    ...saleValues(sale),
    p_closes_tab: closesTab,
  });
  return stored as unknown as StoredSale & { unpaid_tab_id: string | null };
}

/** A sale as the database functions take it. */
export function saleValues(sale: NewSale) {
  return {
    p_organization_id: sale.organizationId,
    p_paid: sale.paidItems?.map((item) => ({
      line_id: item.id,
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
      // Where the day begins at four in the morning.
      utc_offset_minutes: -new Date(sale.saleDateIso ?? Date.now()).getTimezoneOffset(),
      needs_document: sale.needsDocument,
    },
  };
}
