import type { TranslationKey } from '../../i18n/translate';
import { isEmail } from '../../platform/is-email';

/** The addresses in a text, each once; or what is wrong with them. */
export function readEmails(text: string): { emails: string[] } | { error: TranslationKey } {
  const pieces = text.split(/[,;\r\n]+/).map((piece) => piece.trim());
  const emails = [...new Set(pieces.filter(Boolean))];
  if (emails.length === 0) return { error: 'Invoices.forwardEmailsRequired' };
  if (!emails.every(isEmail)) return { error: 'Invoices.forwardEmailsInvalid' };
  return { emails };
}
