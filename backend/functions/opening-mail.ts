import { z } from 'zod';
import { formatCurrency } from '../../src/session/currency';
import { amount, common, dayName, maybeText, noteOf, text, toneOf } from './cash-mail-parts';
import type { MailPage } from './mail-page';

export const discrepancy = z.object({
  ...common,
  type: z.literal('opening_float_discrepancy'),
  date: z.iso.datetime(),
  userName: text,
  previousCloseDate: maybeText,
  previousClosedByName: maybeText,
  expectedOpeningCash: amount,
  countedOpeningCash: amount,
  openingCashDifference: amount,
  openingNotes: maybeText,
  currency: maybeText,
});

const openedAt = (time: string) =>
  new Date(time).toLocaleString('es-CR', {
    timeZone: 'America/Costa_Rica',
    dateStyle: 'long',
    timeStyle: 'short',
  });

/** The drawer held something else than the last close left in it. */
export function openingMail(mail: z.infer<typeof discrepancy>): MailPage {
  const money = (value: number) => formatCurrency(value, mail.currency);
  const difference = mail.openingCashDifference ?? 0;
  const closed = mail.previousCloseDate && dayName(mail.previousCloseDate);
  return {
    to: mail.recipientEmails,
    subject: `${mail.organizationName}: diferencia en el fondo de apertura`,
    from: mail.organizationName,
    title: 'Diferencia al abrir la caja',
    subtitle: [openedAt(mail.date), mail.userName && `abrió ${mail.userName}`]
      .filter(Boolean)
      .join(' · '),
    verdict: {
      tone: toneOf(difference),
      text: `${difference < 0 ? 'Faltan' : 'Sobran'} ${money(Math.abs(difference))}`,
    },
    sections: [
      {
        title: 'Fondo de caja',
        rows: [
          {
            label: closed ? `Dejado en el cierre del ${closed}` : 'Esperado',
            values: [money(mail.expectedOpeningCash ?? 0)],
          },
          ...(mail.previousClosedByName
            ? [{ label: 'Cerró', values: [mail.previousClosedByName] }]
            : []),
          {
            label: 'Contado al abrir',
            values: [money(mail.countedOpeningCash ?? 0)],
            isStrong: true,
          },
        ],
      },
    ],
    notes: noteOf('Notas', mail.openingNotes),
  };
}
