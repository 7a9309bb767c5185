import { min } from 'date-fns';
import { roundMoney } from '../catalog/amounts/prices';
import type { Row } from '../data/rows';
import type { PaymentMethod } from '../tabs/payments/payment-method';
import { isDollarPaymentMethod } from '../tabs/payments/payments';
import {
  CONFIGURATION_COMPONENTS_EMBED,
  type LinePartRows,
  mapLineParts,
  PROMOTION_COMPONENTS_EMBED,
  TAB_ITEM_MODIFIERS_EMBED,
} from '../tabs/tab-line-rows';
import type { FilledLine } from '../tabs/tab-rows';
import type { Sale, SaleItem, SalePaymentMethodsJson } from './sale';

/** A sale with the lines of its tab. */
export const SALE_SELECT = `*, tab:tabs!tab_id (tab_items (id, product_id, product_name,
  product_category, quantity, unit_price, discount, weight_kg,
  product:products!product_id (category_id,
    category:product_categories!category_id (name, cabys_code, cabys_tax, activity_code)),
  ${PROMOTION_COMPONENTS_EMBED}, ${CONFIGURATION_COMPONENTS_EMBED}, ${TAB_ITEM_MODIFIERS_EMBED}))`;

export type StoredSale = Row<'sales'>;
export type SaleRow = Omit<StoredSale, 'payment_methods'> & {
  tab_id: string;
  organization_id: string;
  sale_date: string;
  payment_methods: SalePaymentMethodsJson | null;
  tab?: { tab_items: SaleLineRow[] } | null;
};

type SaleLineRow = FilledLine &
  LinePartRows & {
    product: {
      category_id: string | null;
      category: Pick<
        Row<'product_categories'>,
        'name' | 'cabys_code' | 'cabys_tax' | 'activity_code'
      > | null;
    } | null;
  };

/** Names that a sale refers to by id. */
export type SaleNames = {
  members: Map<string, string>;
  simpleUsers: Map<string, string>;
  paymentMethods: Map<string, PaymentMethod>;
};

const amount = (value: number | null) => Number(value ?? 0) || undefined;

export function mapSaleRow(row: SaleRow, names: SaleNames): Sale {
  const soldByName = row.sold_by_name || undefined;
  const hasName = Boolean(soldByName?.trim());
  const stored = Array.isArray(row.payment_methods) ? row.payment_methods : [];
  const last = stored.at(-1);
  const dollars = last && 'totalDollarsReceived' in last ? last.totalDollarsReceived : undefined;
  return {
    id: row.id,
    tabId: row.tab_id,
    customerName: row.customer_name,
    organizationId: row.organization_id,
    items: (row.tab?.tab_items ?? []).map((line) => mapSaleLine(line, row.organization_id)),
    subtotal: Number(row.subtotal),
    discount: Number(row.discount ?? 0),
    serviceCharge: amount(row.service_charge),
    serviceChargeRate: amount(row.service_charge_rate),
    iva: amount(row.iva),
    ivaRate: amount(row.iva_rate),
    tip: row.tip === null ? undefined : Number(row.tip),
    total: Number(row.total),
    paymentMethods: stored.flatMap((payment, index) => {
      if (!('methodId' in payment)) return [];
      const paymentMethod =
        names.paymentMethods.get(payment.methodId) ??
        unknownMethod(payment.methodId, row.organization_id);
      const amount = Number(payment.amount);
      return {
        id: `${row.id}-${payment.methodId}-${index}`,
        paymentMethod,
        // Stored with fractions of a cent, which add up over a day. Dollars need theirs: the rate
        // makes colones of them.
        amount: isDollarPaymentMethod(paymentMethod) ? amount : roundMoney(amount),
      };
    }),
    totalDollarsReceived: dollars === undefined ? undefined : Number(dollars),
    saleDate: new Date(row.sale_date),
    soldAt: min([row.sale_date, row.recorded_at ?? row.sale_date]),
    soldBy: row.sold_by ?? undefined,
    soldBySimpleUserId: row.sold_by_simple_user_id ?? undefined,
    soldByName,
    soldBySimpleUser:
      !hasName && row.sold_by_simple_user_id
        ? {
            id: row.sold_by_simple_user_id,
            username: names.simpleUsers.get(row.sold_by_simple_user_id) ?? 'Unknown',
          }
        : null,
    soldByProfile:
      !hasName && row.sold_by
        ? { id: row.sold_by, full_name: names.members.get(row.sold_by) ?? 'Unknown' }
        : null,
    sinpePhotoUrl: row.sinpe_photo_url || undefined,
    cardLastFourDigits: row.card_last_four_digits || undefined,
    invoiceId: row.invoice_id || undefined,
    needsDocument: row.document_due_at !== null,
    isDocumentUnclear: row.document_attempt !== null,
  };
}

const mapSaleLine = (row: SaleLineRow, organizationId: string): SaleItem => ({
  id: row.id,
  productId: row.product_id,
  quantity: row.quantity,
  unitPrice: Number(row.unit_price),
  discount: Number(row.discount ?? 0),
  weightKg: row.weight_kg === null ? undefined : Number(row.weight_kg),
  ...mapLineParts(row),
  product: {
    id: row.product_id,
    name: row.product_name,
    category: row.product_category,
    price: Number(row.unit_price),
    cost: 0,
    stock: 0,
    organizationId,
    categoryId: row.product?.category_id ?? '',
    productCategory: row.product?.category
      ? {
          name: row.product.category.name,
          cabysCode: row.product.category.cabys_code ?? undefined,
          cabysTax: row.product.category.cabys_tax ?? undefined,
          activityCode: row.product.category.activity_code ?? undefined,
        }
      : null,
  },
});

/** The method was deleted; its payments still count. */
const unknownMethod = (id: string, organizationId: string): PaymentMethod => ({
  id,
  name: 'Unknown',
  icon: '',
  isActive: false,
  organizationId,
  createdAt: new Date(),
});
