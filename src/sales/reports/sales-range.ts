import { eachDayOfInterval, format } from 'date-fns';
import { getBusinessDayKey } from '../../tabs/business-day';
import { PAYMENT_METHOD_STAFF } from '../../tabs/payments/payment-method';
import { isCreditNoteId } from '../invoicing/credit-note-id';
import type { Sale } from '../sale';

/** A calendar day as "yyyy-MM-dd". */
export const toDayKey = (day: Date) => format(day, 'yyyy-MM-dd');

export const daysBetween = (from: Date, to: Date) =>
  eachDayOfInterval({ start: from, end: to }).map(toDayKey);

const knownDays = new WeakMap<object, string>();

/** Every figure asks for the day of every sale. */
export function businessDayOf(sale: Pick<Sale, 'saleDate'>) {
  const day = knownDays.get(sale) ?? getBusinessDayKey(sale.saleDate);
  knownDays.set(sale, day);
  return day;
}

/** Those whose document was not annulled. */
export const excludeCreditNotes = (sales: Sale[]) =>
  sales.filter(({ invoiceId }) => !isCreditNoteId(invoiceId));

/** The sales of these business days, the first and the last one included. */
export function filterSalesInRange(sales: Sale[], from: Date, to: Date, dropCreditNotes = true) {
  const [first, last] = [toDayKey(from), toDayKey(to)];
  const inRange = sales.filter((sale) => {
    const day = businessDayOf(sale);
    return day >= first && day <= last;
  });
  return dropCreditNotes ? excludeCreditNotes(inRange) : inRange;
}

const isStaffPayment = ({ paymentMethod }: Sale['paymentMethods'][number]) =>
  paymentMethod.defaultPaymentMethodId === PAYMENT_METHOD_STAFF;

export const hasStaffPayment = (sale: Sale) => sale.paymentMethods.some(isStaffPayment);

/** What the staff consumed is no revenue. */
export const getSaleRevenue = (sale: Sale) =>
  sale.paymentMethods
    .filter(isStaffPayment)
    .reduce((revenue, { amount }) => revenue - amount, sale.total);
