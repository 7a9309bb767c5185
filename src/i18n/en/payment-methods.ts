export const paymentMethods = {
  Cash: 'Cash',
  CreditCard: 'Credit Card',
  DebitCard: 'Debit Card',
  SinpeMovil: 'Sinpe Móvil',
  Bitcoin: 'Bitcoin',
};
