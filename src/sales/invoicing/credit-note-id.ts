/** In place of its document's id, an annulled sale has that of the credit note behind this. */
export const CREDIT_NOTE_PREFIX = 'NC-';

export const isCreditNoteId = (invoiceId: string | null | undefined) =>
  invoiceId?.startsWith(CREDIT_NOTE_PREFIX) ?? false;

export const toCreditNoteId = (creditNoteId: string) => CREDIT_NOTE_PREFIX + creditNoteId;

/** The document's own id: the credit note's on an annulled sale. */
export const toDocumentId = (invoiceId: string) =>
  isCreditNoteId(invoiceId) ? invoiceId.slice(CREDIT_NOTE_PREFIX.length) : invoiceId;
