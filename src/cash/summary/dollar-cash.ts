import { roundMoney } from '../../catalog/amounts/prices';
import { sumBy } from '../../catalog/amounts/sum-by';
import type { Sale } from '../../sales/sale';
import { dollarsToLocal, isDollarPaymentMethod } from '../../tabs/payments/payments';
import type { CashBalance } from '../cash-day';
import { isCashPayment } from './counted-sales';

const dollarsPaid = ({ paymentMethods }: Sale) =>
  sumBy(paymentMethods, ({ paymentMethod, amount }) =>
    isDollarPaymentMethod(paymentMethod) ? amount : 0,
  );

const localCashPaid = ({ paymentMethods }: Sale) =>
  sumBy(paymentMethods, (payment) =>
    isCashPayment(payment) && !isDollarPaymentMethod(payment.paymentMethod) ? payment.amount : 0,
  );

/** A guest hands over 20 dollars for a bill of 18; the change comes out of the colones. */
export function summarizeDollarCash(sales: readonly Sale[], exchangeRate: number) {
  const inDollars = sales.filter((sale) => dollarsPaid(sale) > 0);
  const applied = sumBy(inDollars, dollarsPaid);
  const tendered = sumBy(inDollars, (sale) => sale.totalDollarsReceived || dollarsPaid(sale));
  return {
    localCashSales: roundMoney(sumBy(sales, localCashPaid)),
    dollarCashReceived: roundMoney(tendered),
    changeOnDollarPayments: roundMoney(
      dollarsToLocal(tendered, exchangeRate) - dollarsToLocal(applied, exchangeRate),
    ),
  };
}

type Drawer = {
  sales: readonly Sale[];
  exchangeRate: number;
  openingCash: number;
  withdrawals: number;
  combinedExpected: number;
  countDollarsSeparately: boolean;
};

/** What should lie in the drawer as local cash and as dollars. Together they are the combined amount. */
export function splitExpectedCashByCurrency(drawer: Drawer) {
  const received = summarizeDollarCash(drawer.sales, drawer.exchangeRate);
  if (!drawer.countDollarsSeparately || received.dollarCashReceived <= 0) {
    return {
      ...received,
      changeOnDollarPayments: 0,
      expectedCashLocal: roundMoney(drawer.combinedExpected),
      expectedCashUsd: 0,
    };
  }
  const { localCashSales, changeOnDollarPayments, dollarCashReceived } = received;
  return {
    ...received,
    expectedCashLocal: roundMoney(
      drawer.openingCash + localCashSales - drawer.withdrawals - changeOnDollarPayments,
    ),
    expectedCashUsd: dollarCashReceived,
  };
}

export type RecordedPiles = Pick<
  CashBalance,
  'expectedCash' | 'expectedCashUsd' | 'actualCashLocal' | 'actualCashUsd' | 'cashDifference'
>;

/**
 * The local cash that a recorded count was held against. It follows from the differences: the dollars of
 * the combined amount were taken at what the bills came to.
 */
export function expectedLocalOf(recorded: RecordedPiles, exchangeRate: number) {
  const { expectedCash, expectedCashUsd, actualCashLocal, actualCashUsd, cashDifference } =
    recorded;
  if (!expectedCashUsd || actualCashLocal === null || actualCashUsd === null) return expectedCash;
  const dollarsOver = dollarsToLocal(actualCashUsd - expectedCashUsd, exchangeRate);
  return roundMoney(actualCashLocal - cashDifference + dollarsOver);
}
