import type { TranslationKey, Translator } from '../../i18n/translate';

const statusClasses: Record<string, string> = {
  aceptada: 'bg-green-700 text-white',
  rechazada: 'bg-red-700 text-white',
  pendiente: 'bg-amber-400 text-black',
  procesando: 'bg-blue-700 text-white',
  credit_note: 'bg-green-900 text-white',
};

export const getInvoiceStatusClass = (status?: string) =>
  statusClasses[status?.toLowerCase() ?? ''] ?? 'bg-gray-500/20 text-muted-foreground';

const typeLabels: Record<string, TranslationKey> = {
  FE: 'Invoices.electronicInvoice',
  TE: 'Invoices.electronicTicket',
  NC: 'Invoices.creditNote',
};

export const getInvoiceTypeLabel = (type: string | undefined, translator: Translator) =>
  translator(typeLabels[type ?? ''] ?? 'Invoices.invoiceStatus');
