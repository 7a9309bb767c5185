/** What a payment method is, whatever staff call it. Methods that staff add have no kind. */
export const PAYMENT_METHOD_DOLLARS = 1;
export const PAYMENT_METHOD_COLONES = 2;
export const PAYMENT_METHOD_SINPE_MOVIL = 3;
export const PAYMENT_METHOD_CARD = 4;
export const PAYMENT_METHOD_TRANSFER = 5;
export const PAYMENT_METHOD_STAFF = 6;
export const PAYMENT_METHOD_EXTERNAL_APP = 7;

export type PaymentMethod = {
  id: string;
  name: string;
  icon: string;
  isActive: boolean;
  createdAt: Date;
  organizationId: string;
  defaultPaymentMethodId?: number;
};

const LABELS: Record<number, string> = {
  [PAYMENT_METHOD_DOLLARS]: 'Dólares',
  [PAYMENT_METHOD_COLONES]: 'Colones',
  [PAYMENT_METHOD_SINPE_MOVIL]: 'Sinpe Móvil',
  [PAYMENT_METHOD_CARD]: 'Tarjeta',
  [PAYMENT_METHOD_TRANSFER]: 'Transferencia Bancaria',
  [PAYMENT_METHOD_STAFF]: 'Personal',
  [PAYMENT_METHOD_EXTERNAL_APP]: 'Aplicación externa',
};

/** For receipts and reports, whatever staff call the method. */
export const getPaymentMethodDisplayName = ({
  name,
  defaultPaymentMethodId,
}: Pick<PaymentMethod, 'name' | 'defaultPaymentMethodId'>) =>
  LABELS[Number(defaultPaymentMethodId)] ?? name;
