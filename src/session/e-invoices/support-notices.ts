import { getDefaultBackendConfig } from '../../platform/known-backends';
import type { InvoiceType } from './e-invoice-records';

type FailureNotice = {
  organizationId?: string;
  organizationName?: string;
  organizationSlug?: string;
  invoiceType: InvoiceType;
  message: string;
};

type SupportReport = {
  subject: string;
  message: string;
  source: string;
  level: string;
  error?: unknown;
  metadata: Record<string, unknown>;
  timestamp?: string;
};

/** Signed in or not: support must hear of it. */
async function notify(name: string, body: object, fallback: string): Promise<unknown> {
  const { url, anonKey } = getDefaultBackendConfig();
  const answer = await fetch(`${url}/functions/v1/${name}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${anonKey}` },
    body: JSON.stringify(body),
  });
  const said = await answer.json().catch(() => ({}));
  if (!answer.ok) throw new Error(said?.error || fallback);
  return said;
}

export const notifyHaciendaInvoiceFailure = (notice: FailureNotice) =>
  notify('notify-hacienda-invoice-failure', notice, 'Error notifying Hacienda invoice failure');

export const sendSupportEmail = (report: SupportReport) =>
  notify(
    'send-support-email',
    { timestamp: new Date().toISOString(), ...report },
    'Error sending support email',
  );
