import { installationSettings } from '../../platform/settings';
import type { Client } from './client';

const digitsIn = (text: string) => text.replace(/\D/g, '');

/** Opens a chat. Some wrote the country code into the number as well. */
export function buildWhatsAppLink(phone: Client['phone']) {
  const [code, number] = [digitsIn(phone.country_code), digitsIn(phone.number)];
  if (!number) return null;
  const hasCode = number.startsWith(code) && number.length > code.length + 6;
  return `${installationSettings().whatsAppUrl}/${!code || hasCode ? number : code + number}`;
}

/** None for what is no address, as a note to call instead. */
export function buildMailtoLink(email: string | null) {
  const address = email?.trim() ?? '';
  return /^[^\s<>]+$/.test(address) && address.includes('@') ? `mailto:${address}` : null;
}
