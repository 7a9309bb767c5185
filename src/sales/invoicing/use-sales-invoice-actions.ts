/*
 * Runs the whole conversation around issuing an invoice, a ticket or a credit note for one sale.
 * An attempt that ends unclear leads to a question, and the answer either repeats it with
 * takesOver or accepts the document that somebody found. An invoice that meets another valid
 * document first has that one annulled, after a question of its own. Successful results go through
 * takeNote, which informs the caller and refreshes the sales. The caller must render `question`,
 * since the actions wait for its answers.
 */
import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { knownReason } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import { generateUuid } from '../../platform/uuid';
import { HaciendaRefusal } from '../../session/e-invoices/hacienda-client';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import type { InvoiceSale } from '../closed-sale';
import { type ClientFormValues, hasDuplicateIdentification } from '../customers/client';
import { useClientMutations } from '../customers/use-client-mutations';
import { useClients } from '../customers/use-clients';
import { isCreditNoteId } from './credit-note-id';
import { type IssueResult, warnOfUnnotedDocument } from './issue-once';
import {
  acceptCreditNote,
  acceptDocument,
  annulDocument,
  DocumentOfOtherSale,
  issueInvoice,
  issueTicket,
  OtherCreditNote,
} from './sale-documents';
import { useQuestion } from './use-question';

/**
 * Narrows the result to its successful form, so the helpers below can't be handed a failure.
 */
type Issued = Extract<IssueResult<unknown>, { isIssued: true }>;

export type IssuedInvoice = {
  key: string | null;
  consecutive: string | null;
  customerName: string;
};

type SalesInvoiceActions = {
  /** With the document that it has now. */
  sale: InvoiceSale;
  /** Told after every change; the empty text when an annulled document makes room for a new one. */
  onInvoiceCreated?: (invoiceId: string) => void;
  /**
   * Called for invoices only, before onInvoiceCreated; tickets and credit notes don't reach it.
   */
  onInvoiceIssued?: (issued: IssuedInvoice) => void;
};

/** Issues and annuls the documents of a sale, and tells and asks whoever does it. */
export function useSalesInvoiceActions({
  sale,
  onInvoiceCreated,
  onInvoiceIssued,
}: SalesInvoiceActions) {
  const translator = useTranslator();
  const cache = useQueryClient();
  const { currentOrganization: organization } = useOrganizationContext();
  const { clients } = useClients();
  const { createClient } = useClientMutations();
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 0 });
  const { ask, question } = useQuestion();

  const refreshSales = () =>
    void cache.invalidateQueries({ queryKey: queryKeys.salesAll(sale.organizationId) });

  // Undefined means that there is nothing to tell about the id, while null is passed on as the
  // empty text. A plain truth test would mix up the two.
  const takeNote = ({ invoiceId }: Issued) => {
    if (invoiceId !== undefined) onInvoiceCreated?.(invoiceId ?? '');
    refreshSales();
  };

  // A document can be issued without being stored with the sale; then a warning takes the place of
  // the success message.
  const announce = ({ isStored, invoiceId }: Issued, title: string, description?: string) => {
    if (isStored) notify.success(title, { description });
    else warnOfUnnotedDocument(invoiceId);
  };

  // Only some failures carry a message of their own, hence the check before it is read.
  const explain = (result: Extract<IssueResult<unknown>, { isIssued: false }>, failed: string) => {
    if (result.reason === 'not recorded') notify.error(translator('Invoices.saleNotRecorded'));
    else notify.error(failed, { description: 'message' in result ? result.message : undefined });
  };

  // Puts an exception from accepting a found number into words. The particular cases come first,
  // and what remains falls back to a known reason or the general error.
  const whyNotAccepted = (error: unknown, number: string) => {
    if (error instanceof HaciendaRefusal && error.status === 404) {
      return translator('Invoices.documentNotFound', { number });
    }
    if (error instanceof DocumentOfOtherSale) {
      return translator('Invoices.documentOfOtherSale', { number, name: error.customerName });
    }
    if (error instanceof OtherCreditNote) return translator('Invoices.otherCreditNote', { number });
    return translator(knownReason(error) ?? 'Errors.unexpectedError');
  };

  /** Whether to issue it after all, or what somebody has found: asks until its number is right. */
  const askWhetherIssued = async <Found>(
    question: 'unclear' | 'unclear credit note',
    accept: (number: string) => Promise<Found>,
  ) => {
    // Left only by a plain yes or no, or by a number that is accepted. A wrong number shows why
    // and brings the same question back.
    for (;;) {
      const answer = await ask(question);
      if (typeof answer === 'boolean') return answer;
      try {
        // The await matters: without it a rejection would pass by the catch below and end the
        // whole action instead of asking again.
        return await accept(answer.exists);
      } catch (error) {
        notify.error(whyNotAccepted(error, answer.exists));
      }
    }
  };

  /** Whether the document is annulled. */
  const annul = async (invoiceId: string, isForNewInvoice: boolean): Promise<boolean> => {
    // Takes the id as an argument and not from the sale, because `issue` may have to annul a
    // document that it has only just learned of.
    const document = { id: sale.id, invoiceId };
    let result = await annulDocument(document, { isForNewInvoice });
    // A loop, since the repeated attempt may end unclear as well.
    while (!result.isIssued && result.reason === 'unclear') {
      const found = await askWhetherIssued('unclear credit note', (creditNoteId) =>
        acceptCreditNote(document, { isForNewInvoice, creditNoteId }),
      );
      // A no ends it without an error message.
      if (!found) return false;
      // True means to issue it after all, so the next attempt takes over the unclear one. Anything
      // else is the result of accepting the found credit note, and is judged like a first attempt.
      result =
        found === true
          ? await annulDocument(document, { isForNewInvoice, takesOver: true })
          : found;
    }
    if (!result.isIssued) {
      // Another device has changed it: this one now shows what there is.
      if (result.reason === 'other document') onInvoiceCreated?.(result.invoiceId);
      explain(result, translator('Invoices.creditNoteFailed'));
      return false;
    }
    // Comes before the messages, so the screen has the new state of the sale when they appear.
    takeNote(result);
    // The credit note exists even if the sale could not be updated, so this warning stands beside
    // the success message and the outcome is still true.
    if (!result.isStored) {
      notify.warning(translator('Invoices.invoiceIdClearFailed'), { duration: 20_000 });
    }
    notify.success(translator('Invoices.creditNoteSuccessTitle'), {
      description: translator('Invoices.creditNoteSuccessDescription'),
    });
    return true;
  };

  /** Asks until nothing stands in the way, or somebody says no. */
  const issue = async (values: ClientFormValues) => {
    // A local copy, because the id changes between attempts while the sale in this closure stays
    // as it was.
    let { invoiceId } = sale;
    let takesOver = false;
    for (;;) {
      const result = await issueInvoice({ ...sale, invoiceId }, values, {
        takesOver,
        currency: organization?.currency,
      });
      if (result.isIssued) return result;
      if (result.reason === 'unclear') {
        const found = await askWhetherIssued('unclear', (number) =>
          acceptDocument({ id: sale.id, invoiceId }, number),
        );
        // Undefined stands for an end that needs no further message.
        if (!found) return undefined;
        if (found !== true && found.isIssued) return found;
        // True takes over on the next turn. An accepted number that did not lead to an issued
        // result goes round without taking over, and the next attempt shows what is in the way.
        takesOver = found === true;
      } else if (result.reason === 'other document') {
        const found = result.invoiceId;
        // The empty text and the id of a credit note both mean that no document is in force, so
        // there is nothing to annul.
        const isValid = found !== '' && !isCreditNoteId(found);
        // Annulling starts only after a yes. If it fails, `annul` has already said so.
        if (isValid && !((await ask('replace')) && (await annul(found, true)))) return undefined;
        // With a valid document just annulled, the next attempt starts from no id. Otherwise it
        // starts from the id that was found, which brings this copy in line with what is stored.
        invoiceId = isValid ? undefined : found;
      } else {
        explain(result, translator('Invoices.invoiceCreationFailed'));
        return undefined;
      }
    }
  };

  /** Only now: an identification that the service refuses belongs to nobody. */
  const keepCustomer = async (values: ClientFormValues) => {
    // Without an identification there is nothing to compare, and a known one would be stored
    // twice.
    if (!values.identification || hasDuplicateIdentification(clients, values.identification))
      return;
    // The invoice is already issued, so a failure here is only logged.
    await createClient({ ...values, id: generateUuid() }).catch((error) => {
      console.error('Failed to create client:', errorMessage(error));
    });
  };

  const createInvoice = async (values: ClientFormValues) => {
    try {
      const result = await issue(values);
      if (!result) return false;
      const { key, consecutive } = result.answer;
      // Missing or blank values become null: a key of two spaces is handed on as null, not as
      // text.
      onInvoiceIssued?.({
        key: key?.trim() || null,
        consecutive: consecutive || null,
        customerName: values.name,
      });
      takeNote(result);
      announce(
        result,
        translator('Invoices.invoiceCreatedSuccessfully'),
        translator('Invoices.invoiceCreatedSuccessfullyDescription'),
      );
      // Not awaited, so storing the customer doesn't delay the answer to the caller.
      void keepCustomer(values);
      return true;
    } catch (error) {
      console.error('Error creating digital invoice:', errorMessage(error));
      notify.error(translator('Invoices.invoiceCreationFailed'));
      return false;
    }
  };

  /** The ticket that a sale should have had when it was paid. */
  const createTicket = async () => {
    const { currency } = organization ?? {};
    try {
      // Follows the same pattern as `annul`: ask while unclear, then take over or accept.
      let result = await issueTicket(sale, { currency });
      while (!result.isIssued && result.reason === 'unclear') {
        const found = await askWhetherIssued('unclear', (number) => acceptDocument(sale, number));
        if (!found) return;
        result = found === true ? await issueTicket(sale, { currency, takesOver: true }) : found;
      }
      if (result.isIssued) {
        takeNote(result);
        announce(result, translator('Invoices.ticketCreated'));
      } else if (result.reason === 'none due') {
        // issueTicket has noted that none is due, so the sales are read again to show it.
        refreshSales();
        notify.info(translator('Invoices.noTicketDue'));
      } else if (result.reason === 'other document') {
        // The sale already has a document, so no error is shown; the caller gets its id instead.
        onInvoiceCreated?.(result.invoiceId);
        refreshSales();
      } else explain(result, translator('Invoices.ticketCreationFailed'));
    } catch (error) {
      console.error('Error creating electronic ticket:', errorMessage(error));
      notify.error(translator('Invoices.ticketCreationFailed'));
    }
  };

  const createCreditNote = async (invoiceId: string, isForNewInvoice: boolean) => {
    try {
      // Awaited so that a rejection lands in the catch below and becomes false.
      return await annul(invoiceId, isForNewInvoice);
    } catch (error) {
      console.error('Error creating credit note:', errorMessage(error));
      notify.error(translator('Invoices.creditNoteFailed'));
      return false;
    }
  };

  return {
    isProcessing,
    handleAction,
    createInvoice,
    createTicket,
    createCreditNote,
    ask,
    question,
  };
}
