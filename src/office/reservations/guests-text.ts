import type { Translator } from '../../i18n/translate';

/** "1 guest", "4 guests" */
export const guestsText = (pax: string, translator: Translator) =>
  translator(pax === '1' ? 'Reservations.slotListPaxOne' : 'Reservations.slotListPax', { pax });
