import {
  PAYMENT_METHOD_CARD,
  PAYMENT_METHOD_COLONES,
  PAYMENT_METHOD_DOLLARS,
  PAYMENT_METHOD_EXTERNAL_APP,
  PAYMENT_METHOD_SINPE_MOVIL,
  PAYMENT_METHOD_TRANSFER,
} from '../../tabs/payments/payment-method';

/** The tax authority's codes for how something was paid. */
export const MEDIO_PAGO_CODES = {
  cash: '01',
  card: '02',
  transfer: '04',
  sinpe: '06',
  /** It has no code, so nothing can be issued for it. */
  none: 'NOT_SUPPORTED',
} as const;

export const PAYMENT_CONDITION_CASH = '01';

export const IDENTIFICATION_TYPES = [
  { id: '01', label: 'Cédula Física' },
  { id: '02', label: 'Cédula Jurídica' },
  { id: '03', label: 'DIMEX' },
];

/** What a credit note says it annuls. */
export const REFERENCE_DOCUMENT_TYPES: Record<string, string> = { FE: '01', NC: '03', TE: '04' };

export const DEFAULT_INVOICE_ADDRESS = {
  province: '7',
  canton: '03',
  district: '06',
  other: 'Costa Rica',
};

export const DEFAULT_INVOICE_PHONE = { country_code: '506', number: '88888888' };

const codes: Partial<Record<number, string>> = {
  [PAYMENT_METHOD_DOLLARS]: MEDIO_PAGO_CODES.cash,
  [PAYMENT_METHOD_COLONES]: MEDIO_PAGO_CODES.cash,
  [PAYMENT_METHOD_SINPE_MOVIL]: MEDIO_PAGO_CODES.sinpe,
  [PAYMENT_METHOD_CARD]: MEDIO_PAGO_CODES.card,
  [PAYMENT_METHOD_TRANSFER]: MEDIO_PAGO_CODES.transfer,
  [PAYMENT_METHOD_EXTERNAL_APP]: MEDIO_PAGO_CODES.transfer,
};

export const mapMedioPago = (defaultPaymentMethodId?: number) =>
  codes[defaultPaymentMethodId ?? 0] ?? MEDIO_PAGO_CODES.none;

/** Staff meals and methods that the restaurant added itself have no code. */
export const isMedioPagoSupported = (defaultPaymentMethodId?: number) =>
  mapMedioPago(defaultPaymentMethodId) !== MEDIO_PAGO_CODES.none;
