import { getBackendClient } from '../../data/tenant-service';
import { paymentMethodsService } from '../../tabs/payments/payment-methods-service';
import { toCreditNoteId } from './credit-note-id';
import { isMedioPagoSupported } from './tax-codes';

const sales = () => getBackendClient().from('sales');

/** Why nothing may be issued for a sale just now. */
export type DocumentObstacle =
  | { reason: 'not recorded' }
  /** Another device was faster. */
  | { reason: 'other document'; invoiceId: string }
  /** One was sent, and nobody knows what became of it. */
  | { reason: 'unclear' };

export const documentAttemptsService = {
  /**
   * Reserves the sale for one document, provided that it still has the one that this device knows of.
   * Repeated with the same id, it changes nothing. `takesOver` is for a person who has looked.
   */
  async begin(
    saleId: string,
    attemptId: string,
    invoiceId: string | undefined,
    takesOver = false,
  ): Promise<DocumentObstacle | undefined> {
    let attempt = sales().update({ document_attempt: attemptId }).eq('id', saleId);
    attempt = invoiceId ? attempt.eq('invoice_id', invoiceId) : attempt.is('invoice_id', null);
    if (!takesOver) {
      attempt = attempt.or(`document_attempt.is.null,document_attempt.eq.${attemptId}`);
    }
    const { data: reserved } = await attempt.select('id').throwOnError();
    if (reserved.length > 0) return undefined;

    const { data: sale } = await sales()
      .select('invoice_id')
      .eq('id', saleId)
      .maybeSingle()
      .throwOnError();
    if (!sale) return { reason: 'not recorded' };
    const current = sale.invoice_id ?? '';
    return current === (invoiceId ?? '')
      ? { reason: 'unclear' }
      : { reason: 'other document', invoiceId: current };
  },

  /** Nothing was issued. */
  async abandon(saleId: string, attemptId: string) {
    await sales()
      .update({ document_attempt: null })
      .eq('id', saleId)
      .eq('document_attempt', attemptId)
      .throwOnError();
  },

  /** Whoever looks after the missing documents need not wait until it is overdue. */
  async noteMissing(saleId: string) {
    await sales()
      .update({ document_due_at: 'now' })
      .eq('id', saleId)
      .is('invoice_id', null)
      .throwOnError();
  },

  async noteNoneDue(saleId: string) {
    await sales().update({ document_due_at: null }).eq('id', saleId).throwOnError();
  },

  /** The sales that still lack theirs: the payment of one may be corrected to something that needs none. */
  async findMissing(organizationId: string) {
    const { data } = await sales()
      .select('id, methodId:payment_methods->0->>methodId')
      .eq('organization_id', organizationId)
      .is('invoice_id', null)
      // By the clock of the database.
      .lt('document_due_at', 'now')
      // The newest, as in the list of these sales: an answer has an end.
      .order('sale_date', { ascending: false })
      .throwOnError();
    if (data.length === 0) return [];
    const methods = await paymentMethodsService.getPaymentMethods(organizationId);
    const isDue = ({ methodId }: { methodId: string }) => {
      const method = methods.find(({ id }) => id === methodId);
      return !method || isMedioPagoSupported(method.defaultPaymentMethodId);
    };
    return data.filter(isDue).map(({ id }) => id);
  },

  /**
   * Gives the sale its new document, or none after one was annulled for another, and answers which one it
   * has. `previous` is what it had when the new one was sent: an answer that comes late takes the place of
   * nothing that was issued meanwhile.
   */
  async finish(saleId: string, invoiceId: string | null, previous?: string) {
    const change = sales()
      .update({ invoice_id: invoiceId, document_attempt: null })
      .eq('id', saleId);
    await (previous
      ? change.eq('invoice_id', previous)
      : change.is('invoice_id', null)
    ).throwOnError();
    const { data: sale } = await sales()
      .select('invoice_id')
      .eq('id', saleId)
      .single()
      .throwOnError();
    return sale.invoice_id;
  },

  /** Whose document it is already, if another sale has it. */
  async findOtherSale(saleId: string, documentId: string) {
    const { data: others } = await sales()
      .select('customer_name')
      .in('invoice_id', [documentId, toCreditNoteId(documentId)])
      .neq('id', saleId)
      .limit(1)
      .throwOnError();
    return others[0];
  },
};
