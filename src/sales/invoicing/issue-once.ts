import { translateNow } from '../../i18n/languages';
import type { TranslationKey } from '../../i18n/translate';
import { errorMessage } from '../../platform/failures';
import { delay } from '../../platform/patience';
import { generateUuid } from '../../platform/uuid';
import type { CreateInvoiceResult } from '../../session/e-invoices/e-invoice-service';
import { sendSupportEmail } from '../../session/e-invoices/support-notices';
import { getCachedCurrentOrganization } from '../../session/organization-cache';
import { notify, untilClosed } from '../../ui/notify';
import { type DocumentObstacle, documentAttemptsService } from './document-attempts-service';

type Refusal = DocumentObstacle | { reason: 'refused'; message: string };

export type IssueResult<Answer> =
  | {
      isIssued: true;
      answer: Answer;
      /** What the sale has now; undefined when the service did not say which document it issued. */
      invoiceId?: string | null;
      /** False when the sale could not be told; support then knows the id. */
      isStored: boolean;
    }
  | ({ isIssued: false } & Refusal);

type Answer = Extract<CreateInvoiceResult, { success: true }>['data'];

type OneDocument = {
  sale: { id: string; invoiceId?: string };
  /** What it is called in a message to support. */
  name?: 'document' | 'ticket';
  send: () => Promise<CreateInvoiceResult>;
  /** What the sale keeps of the new document's id; undefined when it can't do without one. */
  toInvoiceId?: (documentId?: string) => string | null | undefined;
  /** Somebody has looked: what was sent before was not issued. */
  takesOver?: boolean;
  attemptId?: string;
  /** Keeps the id on the device until the sale has it: a write that fails is then the caller's to repeat. */
  keepId?: (invoiceId: string) => Promise<unknown>;
};

const TRIES = 4;
const PAUSE_MS = 1_000;

/** For writes that may be repeated. */
async function persistently<T>(write: () => Promise<T>): Promise<T> {
  for (let tries = 1; ; tries++) {
    try {
      return await write();
    } catch (error) {
      if (tries === TRIES) throw error;
      await delay(PAUSE_MS);
    }
  }
}

/**
 * Issues one document for a sale, and never a second one: the sale is reserved for it first. Without an
 * answer the reservation stands, and whoever comes next is asked to look before.
 */
export async function issueOnce({
  sale,
  name = 'document',
  send,
  toInvoiceId = (id) => id,
  takesOver,
  attemptId = generateUuid(),
  keepId,
}: OneDocument): Promise<IssueResult<Answer>> {
  const obstacle = await reserve(sale, attemptId, takesOver);
  if (obstacle) return { isIssued: false, ...obstacle };

  const result = await send();
  if (!result.success) {
    if (result.isUnclear) return { isIssued: false, reason: 'unclear' };
    await persistently(() => documentAttemptsService.abandon(sale.id, attemptId)).catch(logFailure);
    return { isIssued: false, reason: 'refused', message: result.error };
  }

  const { data: answer } = result;
  const invoiceId = toInvoiceId(answer.invoice_id || undefined);
  if (invoiceId === undefined) {
    const message = `Electronic ${name} response missing invoice_id for sale ${sale.id}`;
    await tellSupport(sale.id, name, message);
    return { isIssued: true, answer, isStored: false };
  }
  if (answer.invoice_id) await keepId?.(answer.invoice_id);
  try {
    const current = await persistently(() =>
      documentAttemptsService.finish(sale.id, invoiceId, sale.invoiceId),
    );
    if (current !== invoiceId) warnOfSecondDocument(answer.invoice_id);
    return { isIssued: true, answer, invoiceId: current, isStored: true };
  } catch (error) {
    if (keepId) throw error;
    console.error('Failed to store invoice_id for sale', errorMessage(error));
    const message = `Failed to store invoice_id ${answer.invoice_id} for sale ${sale.id}`;
    await tellSupport(sale.id, name, message, error);
    return { isIssued: true, answer, invoiceId, isStored: false };
  }
}

/** A sale that was just paid may still be on its way, and so may the answer to its ticket. */
async function reserve(sale: OneDocument['sale'], attemptId: string, takesOver?: boolean) {
  for (let tries = 1; ; tries++) {
    const obstacle = await persistently(() =>
      documentAttemptsService.begin(sale.id, attemptId, sale.invoiceId, takesOver),
    );
    if (!obstacle || obstacle.reason === 'other document' || tries === TRIES) return obstacle;
    await delay(PAUSE_MS);
  }
}

const logFailure = (error: unknown) =>
  console.error('A document that was refused still counts as sent:', errorMessage(error));

/** Stays until it was read: nothing else names the document. */
const warnOf = (text: TranslationKey) => (number?: string | null) =>
  notify.warning(translateNow(text, { number: number ?? '' }), untilClosed);

/** Somebody took the sale over while this one was on its way. */
export const warnOfSecondDocument = warnOf('Invoices.secondDocument');

export const warnOfUnnotedDocument = warnOf('Invoices.documentNotNoted');

/** A document exists that the restaurant has lost sight of. */
async function tellSupport(saleId: string, name: string, message: string, error?: unknown) {
  const organization = getCachedCurrentOrganization();
  await sendSupportEmail({
    subject: `Error creating electronic ${name}`,
    message,
    source: 'sales.issueOnce',
    level: 'error',
    error: errorMessage(error),
    metadata: {
      saleId,
      organizationId: organization?.id,
      organizationName: organization?.name,
      organizationSlug: organization?.slug,
    },
  }).catch((failure) => {
    console.error('Failed to send electronic document support email', errorMessage(failure));
  });
}
