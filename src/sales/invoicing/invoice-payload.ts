import { isWeighedItem } from '../../catalog/amounts/weights';
import type {
  InvoiceCustomer,
  InvoiceLine,
  InvoiceOtherCharge,
  InvoicePayload,
} from '../../session/e-invoices/e-invoice-records';
import type { InvoiceSale } from '../closed-sale';
import {
  DEFAULT_INVOICE_ADDRESS,
  DEFAULT_INVOICE_PHONE,
  isMedioPagoSupported,
  MEDIO_PAGO_CODES,
  mapMedioPago,
  PAYMENT_CONDITION_CASH,
} from './tax-codes';

const DESCRIPTION_LENGTH = 200;

type Currency = InvoicePayload['currency'];

export const invoiceCurrencyOf = (currency?: string): Currency =>
  currency === 'USD' ? 'USD' : 'CRC';

/** `documentDiscount` is the tab's, in percent: it reaches only lines without one of their own. */
export function buildInvoiceLine(
  line: InvoiceSale['items'][number],
  documentDiscount = 0,
  isTaxed = true,
): InvoiceLine {
  const { cabysCode, cabysTax, activityCode } = line.product.productCategory ?? {};
  const percent = Number(line.discount) > 0 ? line.discount : documentDiscount;
  const discount = (line.unitPrice * line.quantity * percent) / 100;
  const names = [line.product.name, ...(line.modifiers ?? []).map(({ name }) => name)];
  const isWeighed = isWeighedItem(line);
  return {
    ...(cabysCode && { codigo_cabys: cabysCode }),
    quantity: isWeighed ? line.weightKg : line.quantity,
    unit: isWeighed ? 'Kg' : 'Unid',
    description: names.join(' + ').slice(0, DESCRIPTION_LENGTH),
    // A weighed line has the price of its whole weight; a document wants that of one kilogram.
    unit_price: isWeighed ? toFiveDecimals(line.unitPrice / line.weightKg) : line.unitPrice,
    tax: isTaxed ? (cabysTax ?? 0) / 100 : 0,
    // The first digit of the code tells goods from services.
    type: /^[5-9]/.test(cabysCode ?? '') ? 'service' : 'product',
    ...(activityCode && { activity_code: activityCode }),
    ...(discount > 0 && {
      discount: {
        discount_amount: discount.toFixed(2),
        discount_code: '07',
        discount_nature: 'comercial',
      },
    }),
  };
}

const toFiveDecimals = (value: number) => Math.round(value * 100_000) / 100_000;

export function buildOtherCharges(serviceCharge = 0, serviceChargeRate = 0, tip = 0) {
  const charges: InvoiceOtherCharge[] = [];
  if (serviceCharge > 0 && serviceChargeRate > 0) {
    charges.push({
      document_type: '06',
      detail: 'Servicio de mesa',
      percentage: serviceChargeRate,
    });
  }
  if (tip > 0) {
    charges.push({
      document_type: '99',
      other_type_description: 'Propina Voluntaria',
      detail: 'Propina entregada por el cliente',
      amount: tip,
    });
  }
  return charges;
}

function billOf(sale: InvoiceSale, currency: Currency, medioPago: string) {
  // A document declares what the guest paid.
  const isTaxed = Boolean(sale.iva);
  const charges = buildOtherCharges(sale.serviceCharge, sale.serviceChargeRate, sale.tip);
  return {
    payment_condition: PAYMENT_CONDITION_CASH,
    currency,
    items: sale.items.map((line) => buildInvoiceLine(line, sale.discount, isTaxed)),
    medio_pago: medioPago,
    ...(charges.length > 0 && { other_charges: charges }),
  };
}

export const getSaleMedioPago = ({
  paymentMethods: [first],
}: Pick<InvoiceSale, 'paymentMethods'>) =>
  first ? mapMedioPago(first.paymentMethod.defaultPaymentMethodId) : MEDIO_PAGO_CODES.none;

export const buildElectronicTicketPayload = (
  sale: InvoiceSale,
  currency: Currency,
): InvoicePayload => ({ invoice_type: 'TE', ...billOf(sale, currency, getSaleMedioPago(sale)) });

export function buildElectronicInvoicePayload(
  sale: InvoiceSale,
  customer: InvoiceCustomer,
  currency: Currency,
  {
    isSimplifiedRegime,
    medioPago = getSaleMedioPago(sale),
  }: {
    isSimplifiedRegime?: boolean;
    medioPago?: string;
  } = {},
): InvoicePayload {
  const { name, tipo, identification, address, phone, email } = customer;
  const activityCode = customer.activityCode?.trim();
  return {
    invoice_type: 'FE',
    customer: {
      name,
      tipo,
      identification,
      address,
      phone: {
        country_code: phone.country_code.trim() || DEFAULT_INVOICE_PHONE.country_code,
        number: phone.number.trim() || DEFAULT_INVOICE_PHONE.number,
      },
      email,
      ...(activityCode && { activityCode }),
    },
    ...billOf(sale, currency, medioPago),
    ...(isSimplifiedRegime !== undefined && { isSimplifiedRegime }),
  };
}

/** Whether a tab that closes without an invoice gets a ticket by itself. */
export const shouldIssueElectronicTicket = (closed: {
  digitalInvoicesEnabled: boolean;
  ivaDisabled: boolean;
  defaultPaymentMethodId?: number;
}) =>
  closed.digitalInvoicesEnabled &&
  !closed.ivaDisabled &&
  isMedioPagoSupported(closed.defaultPaymentMethodId);

type Buyer = {
  name?: string | null;
  identificationType?: string | null;
  identification?: string | null;
  activityCode?: string | null;
  address?: Partial<Record<keyof InvoiceCustomer['address'], string | null>> | null;
  phone?: { countryCode?: string | null; number?: string | null } | null;
  email?: string | null;
};

/** Whoever ordered through another service, as a customer of an invoice. */
export function normalizeInvoiceCustomer(buyer: Buyer): InvoiceCustomer {
  const text = (value: string | null | undefined, otherwise = '') => value?.trim() || otherwise;
  const { province, canton, district, other } = buyer.address ?? {};
  return {
    name: text(buyer.name),
    tipo: text(buyer.identificationType, '01'),
    identification: text(buyer.identification),
    activityCode: text(buyer.activityCode),
    address: {
      province: text(province, DEFAULT_INVOICE_ADDRESS.province),
      canton: text(canton, DEFAULT_INVOICE_ADDRESS.canton),
      district: text(district, DEFAULT_INVOICE_ADDRESS.district),
      other: text(other, DEFAULT_INVOICE_ADDRESS.other),
    },
    phone: {
      country_code: text(buyer.phone?.countryCode, DEFAULT_INVOICE_PHONE.country_code),
      number: text(buyer.phone?.number, DEFAULT_INVOICE_PHONE.number),
    },
    email: text(buyer.email),
  };
}
