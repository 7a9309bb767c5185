import { buildCashBalanceTemplate } from '../../printing/documents/cash-balance';
import { printThermalTicket } from '../../printing/printers/print-thermal-ticket';
import { getIvaTotal, getServiceChargeTotal } from '../../sales/reports/sales-totals';
import type { Organization } from '../../session/organization';
import type { CashBalance } from '../cash-day';
import { toLocalDate } from '../close-out-dates';
import { type CashDay, type CashSummary, computeDaySummary } from '../summary/cash-summary';
import { expectedLocalOf } from '../summary/dollar-cash';

/**
 * Prints how a day closed. Counts and differences are those that were recorded; how they came about is
 * added up anew. Whether a printer took it.
 */
export function printCloseOut(
  balance: CashBalance,
  organization: Organization,
  day: CashDay,
  userName: string,
  summary = computeDaySummary(day),
) {
  const date = toLocalDate(balance.date);
  return printThermalTicket(
    (settings) =>
      buildCashBalanceTemplate(
        {
          ...balance,
          ...buildDollarPrintExtras(balance, summary, organization),
          organizationName: organization.name,
          userName: userName || balance.balancedByName || balance.balancedBy,
          withdrawals: summary.withdrawalsTotal,
          openingCash: summary.openingCash,
          cashSales: summary.cashSales,
          referencePayments: summary.referencePayments,
          dayOpening: summary.dayOpening ?? undefined,
          changeSinceClose: summary.changeSinceClose ?? undefined,
          shifts: summary.countedShifts,
          serviceChargeTotal: getServiceChargeTotal(day.sales, date, date),
          serviceChargeRate: organization.serviceChargeRate,
          ivaTotal: getIvaTotal(day.sales, date, date),
          ivaRate: organization.ivaRate,
          showExpectedCash: organization.settings.showExpectedCash !== false,
        },
        settings,
      ),
    organization.currency,
  );
}

/** Two piles on paper only where two were counted. */
export function buildDollarPrintExtras(
  balance: CashBalance,
  summary: CashSummary,
  organization: Pick<Organization, 'exchangeRate' | 'currency'>,
) {
  const { actualCashLocal, actualCashUsd, expectedCashUsd } = balance;
  const exchangeRate = balance.exchangeRate ?? organization.exchangeRate;
  const { dollarCashReceived, changeOnDollarPayments } = summary;
  if (actualCashUsd === null || actualCashLocal === null || !expectedCashUsd) {
    return {
      dollarCashReceived,
      exchangeRate: organization.exchangeRate,
      currencyCode: organization.currency,
      actualCashLocal: undefined,
      actualCashUsd: undefined,
      expectedCashUsd: undefined,
    };
  }
  return {
    dollarCashReceived,
    exchangeRate,
    currencyCode: balance.currency ?? organization.currency,
    actualCashLocal,
    actualCashUsd,
    expectedCashUsd,
    expectedCashLocal: expectedLocalOf(balance, exchangeRate),
    changeOnDollarPayments,
  };
}
