import { sendWrite } from '../outbox/send-write';
import { generateUuid } from '../platform/uuid';
import type { CashBalance, CashDayOpening } from './cash-day';
import type { CashSummary } from './summary/cash-summary';

type Recipient = { id: string; name: string };

/** The device keeps it until it is sent, whatever becomes of this page. */
const mailAdmins = ({ id, name }: Recipient, message: Record<string, unknown>) =>
  sendWrite('mailAdmins', {
    mailId: generateUuid(),
    organizationId: id,
    message: { ...message, organizationName: name },
  });

/** Tells the admins that the drawer held something else than the last close left in it. */
export const sendOpeningDiscrepancyEmail = (
  opening: CashDayOpening,
  organization: Recipient & { currency: string },
  previousClose: CashBalance | null,
) =>
  mailAdmins(organization, {
    type: 'opening_float_discrepancy',
    date: opening.openedAt.toISOString(),
    userName: opening.openedByName ?? '',
    previousCloseDate: previousClose?.date ?? null,
    previousClosedByName: previousClose?.balancedByName || null,
    expectedOpeningCash: opening.expectedCash,
    countedOpeningCash: opening.countedCash,
    openingCashDifference: opening.cashDifference,
    openingNotes: opening.notes,
    currency: organization.currency,
  });

/** Tells the admins how the day closed. */
export function sendCashBalanceEmail(
  balance: CashBalance,
  organization: Recipient & { exchangeRate: number; currency: string },
  summary: CashSummary,
) {
  const { dayOpening } = summary;
  return mailAdmins(organization, {
    date: balance.date,
    userName: balance.balancedByName,
    expectedCash: balance.expectedCash,
    actualCash: balance.actualCash,
    cashDifference: balance.cashDifference,
    expectedCard: balance.expectedCard,
    actualCard: balance.actualCard,
    cardDifference: balance.cardDifference,
    notes: balance.notes,
    withdrawals: summary.withdrawalsTotal,
    shiftFloatAdjustment: summary.shiftFloatAdjustment,
    dollarCashReceived: summary.dollarCashReceived,
    exchangeRate: balance.exchangeRate ?? organization.exchangeRate,
    referencePayments: summary.referencePayments,
    openingCash: summary.openingCash,
    cashSales: summary.cashSales,
    startingCash: balance.startingCash,
    actualCashLocal: balance.actualCashLocal,
    actualCashUsd: balance.actualCashUsd,
    expectedCashLocal: summary.expectedCashLocal,
    expectedCashUsd: balance.expectedCashUsd,
    changeOnDollarPayments: summary.changeOnDollarPayments,
    changeSinceClose: summary.changeSinceClose,
    shifts: summary.countedShifts,
    currency: balance.currency ?? organization.currency,
    dayOpening: dayOpening && {
      expectedCash: dayOpening.expectedCash,
      countedCash: dayOpening.countedCash,
      cashDifference: dayOpening.cashDifference,
      notes: dayOpening.notes,
      openedByName: dayOpening.openedByName,
    },
  });
}
