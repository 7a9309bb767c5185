import { useState } from 'react';
import { roundMoney } from '../../catalog/amounts/prices';
import { useOrganizationContext } from '../../session/organization-context';
import type { PaymentMethod } from '../../tabs/payments/payment-method';
import {
  PAYMENT_METHOD_SINPE_MOVIL,
  PAYMENT_METHOD_STAFF,
} from '../../tabs/payments/payment-method';
import { isFullyPaid, paymentRateOf } from '../../tabs/payments/payments';
import type { Tab } from '../../tabs/tab';
import { useTabTotals } from '../workspace/use-tab-totals';
import {
  isOfKind,
  isTipEligible,
  methodsToOffer,
  type PaymentRow,
  settle,
  startingRows,
} from './payment-rows';
import { useQuickSaleDiscount } from './use-quick-sale-discount';

/** A tab while it is paid: the bill, what covers it, and what is still missing. */
export function usePayment(tab: Tab, paymentMethods: PaymentMethod[]) {
  const { currentOrganization } = useOrganizationContext();
  const { calculateTotals } = useTabTotals();
  const money = { methods: paymentMethods, rate: paymentRateOf(currentOrganization) };
  const offered = methodsToOffer(paymentMethods);
  const [rows, setRows] = useState(() => startingRows(offered));
  const [tipText, setTipText] = useState<string | null>(null);
  const discount = useQuickSaleDiscount(tab);

  const isForStaff = rows.some((row) => isOfKind(row, money, PAYMENT_METHOD_STAFF));
  /**
   * What the staff consume bears no charges. The tab itself keeps them: a payment that was only tried
   * must not leave it untaxed.
   */
  const billedTab: Tab = {
    ...tab,
    discount: discount.percent,
    ivaDisabled: tab.ivaDisabled || isForStaff,
    serviceChargeDisabled: tab.serviceChargeDisabled || isForStaff,
  };
  const tip = Math.max(0, Number(tipText) || 0);
  const totals = calculateTotals({ ...billedTab, tip });
  const { payments, remaining } = settle(rows, roundMoney(totals.total), money);

  return {
    money,
    offered,
    billedTab,
    totals,
    tip,
    discount,
    isForStaff,
    payments,
    /** Below 0 it is the change. */
    remaining,
    isPaid: totals.total === 0 || isFullyPaid(payments, paymentMethods, totals.total, money.rate),
    takesSinpe: rows.some((row) => isOfKind(row, money, PAYMENT_METHOD_SINPE_MOVIL)),
    canTip: rows.some((row) => isTipEligible(row, money)),
    /** Null while nobody wants to give one. */
    tipText,
    setTipText,
    changeRows: (change: (rows: PaymentRow[]) => PaymentRow[]) => {
      const next = change(rows);
      setRows(next);
      if (!next.some((row) => isTipEligible(row, money))) setTipText(null);
    },
  };
}

export type PaymentState = ReturnType<typeof usePayment>;
