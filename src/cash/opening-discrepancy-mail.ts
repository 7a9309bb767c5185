import { getBackendClient, tenantService } from '../data/tenant-service';
import type { CashBalance, CashDayOpening } from './cash-day';

/** The admins who have confirmed their address. */
async function getVerifiedCashBalanceAdminEmails(organizationId: string) {
  const { data } = await getBackendClient()
    .rpc('get_verified_cash_balance_admin_emails', { p_organization_id: organizationId })
    .throwOnError();
  return (Array.isArray(data) ? data : []).filter(Boolean);
}

/** Tells the admins that the drawer held something else than the last close left in it. */
export async function sendOpeningDiscrepancyEmail(
  opening: CashDayOpening,
  organization: { id: string; name: string },
  previousClose: CashBalance | null,
) {
  const recipientEmails = await getVerifiedCashBalanceAdminEmails(organization.id);
  if (recipientEmails.length === 0) return;
  const { error } = await tenantService
    .getMainClient()
    .functions.invoke('send-cash-balance-email', {
      body: {
        type: 'opening_float_discrepancy',
        date: opening.openedAt.toISOString(),
        organizationName: organization.name,
        recipientEmails,
        userName: opening.openedByName ?? '',
        previousCloseDate: previousClose?.date ?? null,
        previousClosedByName: previousClose?.balancedByName || null,
        expectedOpeningCash: opening.expectedCash,
        countedOpeningCash: opening.countedCash,
        openingCashDifference: opening.cashDifference,
        openingNotes: opening.notes,
      },
    });
  if (error) throw error;
}
