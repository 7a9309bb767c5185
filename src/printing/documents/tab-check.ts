/*
 * Lays out the guest's check from amounts that are mostly worked out beforehand; only the discount
 * amount and the line totals are computed on the way to paper. buildTabCheckTemplate makes one
 * layout and one `row` helper and hands them to the functions for letterhead, references, items,
 * amounts and payment. Their nested results may hold false for what doesn't apply, and
 * createTemplate drops it. Two facts shape the document: whether it is a pre-bill, and whether
 * there is an electronic invoice key.
 */
import { format } from 'date-fns';
import { orderNumber } from '../../kitchen/order-number';
import {
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_DOLLARS,
  type PaymentMethod,
} from '../../tabs/payments/payment-method';
import type { CashPaymentDetails } from '../../tabs/payments/payments';
import { getTabDiscountAmount } from '../../tabs/tab-totals';
import type { TicketPrintSettings } from '../printers/printers-here';
import {
  align,
  bold,
  closingFeed,
  createTemplate,
  feed,
  font,
  line,
  lines,
  openDrawer,
  size,
  text,
} from './print-template';
import {
  createReceiptLayout,
  formatPrintedAmount,
  type PrintedItem,
  type ReceiptLayout,
  withRate,
} from './receipt-layout';

/** What a guest's check says: a pre-bill, a receipt, or a receipt printed again. */
export type InvoicePrintData = {
  /** Printed as "Factura: …". */
  id: string;
  /**
   * Adds "Cuenta Pendiente", leaves out the order number and keeps the drawer shut, even with a
   * cash method set.
   */
  forPreview?: boolean;
  organizationName: string;
  organizationSlogan?: string;
  organizationAddress?: string;
  organizationPhone?: string;
  organizationLegalName?: string;
  organizationLegalId?: string;
  /** The key of an electronic invoice, 50 digits. */
  electronicInvoiceClave?: string;
  createdAt: Date;
  tableName?: string;
  customerName: string;
  serverName?: string;
  tabId: string;
  items: PrintedItem[];
  subtotal: number;
  /** The tab's, in percent. */
  discount?: number;
  serviceCharge: number;
  /**
   * Only for the label, as is ivaRate; the charges themselves are printed as given.
   */
  serviceChargeRate?: number;
  ivaCharge: number;
  ivaRate?: number;
  tip: number;
  total: number;
  /**
   * Adds a second total in USD; absent or 0 leaves it out.
   */
  totalInDollars?: number;
  paymentMethod?: Pick<PaymentMethod, 'name' | 'defaultPaymentMethodId'>;
  cashPaymentDetails?: CashPaymentDetails;
};

const TAX_RESOLUTION_LEGEND =
  'Autorizada mediante resolución No.MH-DGT-RES-0027-2024 del 19 de noviembre de 2024';

/** "ORDEN: #A3F": enough for guests and waiters to tell tabs apart. */
export const orderLabel = (tabId: string, word = 'ORDEN') => `${word}: #${orderNumber(tabId)}`;

export function buildTabCheckTemplate(
  data: InvoicePrintData,
  { paperWidth, currency }: TicketPrintSettings,
) {
  const layout = createReceiptLayout(paperWidth);
  const hasElectronicInvoice = !!data.electronicInvoiceClave;
  // Ends each amount at the same column, short of the right margin. The currency is that of the
  // settings unless a caller names another, as the dollar total does.
  const row = (label: string, amount: number, code = currency) =>
    line(layout.padAmountLine(label, formatPrintedAmount(amount, code)));
  // Bold stays on until switched off, hence the pair around the invoice heading. The closing texts
  // carry no line end, so the first line of each feed finishes the text and the rest are blank:
  // feed(2) leaves one blank line after the thanks. The drawer pulse comes last, after everything
  // is printed.
  return createTemplate(
    'tab_check',
    letterhead(data, layout),
    hasElectronicInvoice && [bold(true), line('FACTURA ELECTRÓNICA'), bold(false), feed(1)],
    references(data, layout),
    layout.separator,
    data.items.map((item) => orderedLine(item, layout, currency)),
    layout.dashLine,
    align('left'),
    amounts(data, row),
    layout.dashLine,
    payment(data, layout, row),
    layout.separator,
    feed(1),
    align('center'),
    hasElectronicInvoice && [...lines(layout.wrap(TAX_RESOLUTION_LEGEND)), feed(1)],
    text('Gracias por su visita!'),
    feed(2),
    font('font_b'),
    text('Powered by Velmora Software'),
    closingFeed,
    !data.forPreview && isPaidInCash(data) && openDrawer,
  );
}

/**
 * Goes by the default method's id and not by the name, which is free text on the check.
 */
const isPaidInCash = ({ paymentMethod }: InvoicePrintData) =>
  [PAYMENT_METHOD_DOLLARS, PAYMENT_METHOD_COLONES].includes(
    paymentMethod?.defaultPaymentMethodId ?? 0,
  );

/**
 * Lets the helpers print amounts without knowing the layout or the default currency.
 */
type Row = (label: string, amount: number, currency?: string) => ReturnType<typeof line>;

/**
 * Sets font and size itself, so nothing carries over from an earlier document. The name is wrapped
 * to half the columns because it prints at double width.
 */
const letterhead = (data: InvoicePrintData, layout: ReceiptLayout) => [
  align('center'),
  font('font_a'),
  size(2, 2),
  ...lines(layout.wrapDoubleWidth(data.organizationName.toUpperCase())),
  size(1, 1),
  font('font_a'),
  ...lines(
    [data.organizationSlogan, data.organizationAddress].flatMap((it) => wrapped(it, layout)),
  ),
  !!data.organizationPhone && line(`Teléfono: ${data.organizationPhone}`),
  ...lines(wrapped(data.organizationLegalName, layout)),
  !!data.organizationLegalId && line(`Cedula: ${data.organizationLegalId}`),
  feed(2),
  !!data.forPreview && line('Cuenta Pendiente '),
];

/**
 * Missing or empty content must give no line at all; wrap would return one blank line for an empty
 * text.
 */
const wrapped = (content: string | undefined, layout: ReceiptLayout) =>
  content ? layout.wrap(content) : [];

function references(data: InvoicePrintData, layout: ReceiptLayout) {
  const { createdAt, tableName, customerName, serverName, tabId, electronicInvoiceClave } = data;
  // A blank id falls back to the last eight characters of the tab id, so "…00000000ab3f" prints as
  // "Factura: 0000ab3f".
  const invoice = data.id.trim() || tabId.slice(-8);
  return [
    size(1, 1),
    align('left'),
    line(`Fecha: ${format(createdAt, 'dd/MM/yyyy HH:mm')}`),
    !!tableName && line(`Mesa: ${tableName}`),
    line(`Cliente: ${customerName}`),
    !!serverName && line(`Salonero: ${serverName}`),
    !!invoice && line(`Factura: ${invoice}`),
    !data.forPreview && !!tabId && line(orderLabel(tabId, 'Orden')),
    !!electronicInvoiceClave && lines(['Clave:', ...layout.wrap(electronicInvoiceClave)]),
  ];
}

/**
 * The first line shows the total after the item's own discount: 2 at 4,500 less 10% print as
 * ¢8,100.00, with "Desc. 10%" below to explain it.
 */
const orderedLine = (item: PrintedItem, layout: ReceiptLayout, currency: string) => [
  line(layout.formatItem(item, currency)),
  ...lines((item.modifiers ?? []).map(({ name }) => `  + ${name}`)),
  item.discount > 0 && line(`  Desc. ${item.discount}% `),
];

/**
 * Charges of 0 get no row, while subtotal and total are always there. The total is doubled in
 * height alone, so its padding still ends at the same column, and size(1, 1) keeps the rows after
 * it small.
 */
function amounts(data: InvoicePrintData, row: Row) {
  const discount = getTabDiscountAmount(data);
  return [
    row('Subtotal', data.subtotal),
    discount > 0 && row(`Descuento ${data.discount}%`, discount),
    data.serviceCharge > 0 && row(withRate('Servicio', data.serviceChargeRate), data.serviceCharge),
    data.ivaCharge > 0 && row(withRate('IVA', data.ivaRate), data.ivaCharge),
    data.tip > 0 && row('Propina', data.tip),
    size(1, 2),
    row('Total', data.total),
    size(1, 1),
    !!data.totalInDollars && row('Total USD', data.totalInDollars, 'USD'),
  ];
}

/**
 * The method's name and the cash rows appear independently of each other. Received and change are
 * printed in the currency of the settings.
 */
const payment = (
  { paymentMethod, cashPaymentDetails: cash }: InvoicePrintData,
  layout: ReceiptLayout,
  row: Row,
) => [
  !!paymentMethod?.name && line(layout.padAmountLine('Método de pago', paymentMethod.name)),
  !!cash && [row('Recibido', cash.amountReceived), row('Cambio', cash.changeGiven)],
];
