import { installationSettings } from '../../platform/settings';
import type { Client } from './client';

const digitsIn = (text: string) => text.replace(/\D/g, '');

/**
 * Opens a chat. Some wrote the country code into the number as well, and some nowhere: with eight digits it
 * is a number of Costa Rica.
 */
export function buildWhatsAppLink(phone: Client['phone']) {
  const number = digitsIn(phone.number);
  const code = digitsIn(phone.country_code) || (number.length === 8 ? '506' : '');
  if (!number) return null;
  const hasCode = number.startsWith(code) && number.length > code.length + 6;
  return `${installationSettings().whatsAppUrl}/${!code || hasCode ? number : code + number}`;
}

/** None for what is no address, as a note to call instead. */
export function buildMailtoLink(email: string | null) {
  const address = email?.trim() ?? '';
  return /^[^\s<>]+$/.test(address) && address.includes('@') ? `mailto:${address}` : null;
}
