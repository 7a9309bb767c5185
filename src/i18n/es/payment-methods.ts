import type { paymentMethods as english } from '../en/payment-methods';

export const paymentMethods: typeof english = {
  Cash: 'Efectivo',
  CreditCard: 'Tarjeta de crédito',
  DebitCard: 'Tarjeta de débito',
  SinpeMovil: 'Sinpe Móvil',
  Bitcoin: 'Bitcoin',
};
