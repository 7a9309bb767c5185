import { errorMessage } from '../../platform/failures';
import { openPdfBlob } from '../../platform/open-pdf';
import { getCachedCurrentOrganization } from '../organization-cache';
import type {
  InvoiceCreateAnswer,
  InvoicePayload,
  InvoiceRecord,
  InvoicingPortalToken,
  LocationCatalog,
} from './e-invoice-records';
import {
  fieldOf,
  getHaciendaErrorMessage,
  HaciendaRefusal,
  haciendaClient,
} from './hacienda-client';
import { sendOnce } from './send-once';
import { notifyHaciendaInvoiceFailure } from './support-notices';

type Failed = { success: false; error: string };

const failed = (error: unknown): Failed => ({ success: false, error: error ? String(error) : '' });

/** Escaped: a slash in an id must not lead to another address. */
const pathOf = (id: string, action = '') => `/invoices/${encodeURIComponent(id)}${action}`;

async function tellSupport(payload: InvoicePayload, error: unknown) {
  const organization = getCachedCurrentOrganization();
  await notifyHaciendaInvoiceFailure({
    organizationId: organization?.id,
    organizationName: organization?.name,
    organizationSlug: organization?.slug,
    invoiceType: payload.invoice_type,
    message: getHaciendaErrorMessage(error),
  }).catch((failure) => {
    console.error('Failed to notify Hacienda invoice failure', errorMessage(failure));
  });
}

/**
 * `isUnclear` when nobody knows whether the document exists: the request left, and no answer of the
 * service itself came back.
 */
export type CreateInvoiceResult =
  { success: true; data: InvoiceCreateAnswer } | (Failed & { isUnclear: boolean });

/** Never throws. */
export async function createInvoice(payload: InvoicePayload): Promise<CreateInvoiceResult> {
  try {
    const { status, body } = await haciendaClient.ask<InvoiceCreateAnswer>(
      'POST',
      '/invoices',
      payload,
      sendOnce,
    );
    if (status === 201) return { success: true, data: body };
    return { ...failed('Unexpected response from Hacienda microservice'), isUnclear: true };
  } catch (error) {
    await tellSupport(payload, error);
    const refusal = error instanceof HaciendaRefusal ? error : undefined;
    const said = fieldOf(refusal?.body, 'message');
    return {
      ...failed(said || errorMessage(error) || 'An unexpected error occurred'),
      // A gateway in between says something too, but not in the service's own words. And a service
      // that breaks down may have issued the document before.
      isUnclear: !refusal || refusal.status >= 500 || typeof said !== 'string',
    };
  }
}

export async function getInvoice(id: string): Promise<InvoiceRecord> {
  return (await haciendaClient.ask<InvoiceRecord>('GET', pathOf(id))).body;
}

/** Never throws. */
export async function resendInvoiceEmail(id: string): Promise<{ success: true } | Failed> {
  try {
    const { status, body } = await haciendaClient.ask('POST', pathOf(id, '/resend-email'));
    return status === 200 ? { success: true } : failed(fieldOf(body, 'message'));
  } catch {
    return failed('An unexpected error occurred while resending invoice email');
  }
}

export type ForwardResult = { success: true; sent_to: string[] } | Failed;

/** Never throws. */
export async function forwardInvoiceEmail(id: string, emails: string[]): Promise<ForwardResult> {
  const reasonIn = (body: unknown) => fieldOf(body, 'error') || fieldOf(body, 'message');
  try {
    const path = pathOf(id, '/forward-email');
    const { status, body } = await haciendaClient.ask('POST', path, { emails });
    if (status !== 200) return failed(reasonIn(body));
    return { success: true, sent_to: (fieldOf(body, 'sent_to') as string[]) ?? emails };
  } catch (error) {
    if (error instanceof HaciendaRefusal) return failed(reasonIn(error.body) || error.message);
    return failed('An unexpected error occurred while forwarding invoice email');
  }
}

export async function openInvoicePdf(id: string) {
  const fetchPdf = async () => {
    const answer = await haciendaClient.request('GET', pathOf(id, '/pdf'));
    return new Blob([await answer.arrayBuffer()], { type: 'application/pdf' });
  };
  try {
    await openPdfBlob(fetchPdf, `invoice-${id}.pdf`);
  } catch (error) {
    console.error('Error opening invoice PDF:', errorMessage(error));
    throw error;
  }
}

const isSimplified = ({ body }: { body: unknown }) => Boolean(fieldOf(body, 'isSimplifiedRegime'));

/** Companies under the simplified regime issue no tickets. */
export const getSimplifiedRegime = async () =>
  isSimplified(await haciendaClient.ask('GET', '/companies/regime'));

export const setSimplifiedRegime = async (isSimplifiedRegime: boolean) =>
  isSimplified(await haciendaClient.ask('PUT', '/companies/regime', { isSimplifiedRegime }));

export async function getLocations(): Promise<LocationCatalog> {
  const { body } = await haciendaClient.ask('GET', '/locations/all');
  return (fieldOf(body, 'provincias') as LocationCatalog) ?? {};
}

export async function createInvoicingPortalToken(): Promise<InvoicingPortalToken> {
  try {
    const { body } = await haciendaClient.ask<InvoicingPortalToken>(
      'POST',
      '/invoices/create-token',
      {},
    );
    if (!fieldOf(body, 'token')) throw new Error('Token not received from API');
    const { token, expiresIn, refreshToken, refreshExpiresIn } = body;
    return { token, expiresIn, refreshToken, refreshExpiresIn };
  } catch (error) {
    console.error('Error calling Hacienda microservice:', errorMessage(error));
    throw error;
  }
}
