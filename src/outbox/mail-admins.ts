import { getBackendClient, tenantService } from '../data/tenant-service';
import type { MailAdminsVariables } from './writes';

/** The admins who have confirmed their address. */
async function getVerifiedCashBalanceAdminEmails(organizationId: string) {
  const { data } = await getBackendClient()
    .rpc('get_verified_cash_balance_admin_emails', { p_organization_id: organizationId })
    .throwOnError();
  return (Array.isArray(data) ? data : []).filter(Boolean);
}

/** Without any such admin there is nothing to send. */
export async function mailAdmins({ mailId, organizationId, message }: MailAdminsVariables) {
  const recipientEmails = await getVerifiedCashBalanceAdminEmails(organizationId);
  if (recipientEmails.length === 0) return;
  await tenantService.registry.sendCashMail({ ...message, id: mailId, recipientEmails });
}
