import { z } from 'zod';
import { formatSigned } from '../../src/cash/money';
import { roundMoney } from '../../src/catalog/amounts/prices';
import { formatLongDate, parseLocalDate } from '../../src/i18n/dates';
import { formatCurrency } from '../../src/session/currency';
import { json } from '../http/answers';
import type { Call } from '../http/call';
import { readJson } from '../http/json-body';
import { sendMail } from '../outbox';
import { type MailPage, type Section, type Tone, toMail } from './mail-page';

const text = z.string().max(10_000);
const maybeText = text.nullish();
const amount = z.number().nullish();

const common = {
  date: text,
  organizationName: text,
  recipientEmails: z.array(z.email().max(300)).min(1).max(100),
};

const discrepancy = z.object({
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
});

const closeOut = z.object({
  ...common,
  type: z.never().optional(),
  userName: maybeText,
  currency: maybeText,
  expectedCash: amount,
  actualCash: amount,
  cashDifference: amount,
  expectedCard: amount,
  actualCard: amount,
  cardDifference: amount,
  openingCash: amount,
  cashSales: amount,
  withdrawals: amount,
  startingCash: amount,
  actualCashLocal: amount,
  expectedCashLocal: amount,
  actualCashUsd: amount,
  expectedCashUsd: amount,
  dollarCashReceived: amount,
  changeOnDollarPayments: amount,
  exchangeRate: amount,
  notes: maybeText,
  referencePayments: z
    .array(
      z.object({ name: text, amount: z.number(), excludedFromRevenue: z.boolean().optional() }),
    )
    .nullish(),
  dayOpening: z
    .object({
      expectedCash: amount,
      countedCash: amount,
      cashDifference: amount,
      notes: maybeText,
      openedByName: maybeText,
    })
    .nullish(),
});

type Money = number | null | undefined;

const toneOf = (difference: number): Tone =>
  difference === 0 ? 'good' : difference > 0 ? 'high' : 'low';

const signed = (value: number, currency?: string | null) =>
  formatSigned(value, (size) => formatCurrency(size, currency));

const dayName = (date: string) => {
  const day = parseLocalDate(date);
  return day ? formatLongDate(day, 'es') : date;
};

/** Rows for the amounts that are known and not 0. */
const amounts = (currency: string | null | undefined, rows: [label: string, value: Money][]) =>
  rows.flatMap(([label, value]) =>
    value
      ? { label, values: [value < 0 ? signed(value, currency) : formatCurrency(value, currency)] }
      : [],
  );

const counted = (label: string, expected: Money, actual: Money, currency?: string | null) => {
  const difference = Math.round(((actual ?? 0) - (expected ?? 0)) * 100) / 100;
  return {
    label,
    values: [
      formatCurrency(expected ?? 0, currency),
      formatCurrency(actual ?? 0, currency),
      { text: signed(difference, currency), tone: toneOf(difference) },
    ],
  };
};

function countOf(mail: z.infer<typeof closeOut>): Section {
  const { currency, actualCashLocal, actualCashUsd, expectedCashUsd } = mail;
  const isDollarsApart = typeof actualCashUsd === 'number' && typeof actualCashLocal === 'number';
  return {
    title: 'Conteo',
    headings: ['Esperado', 'Contado', 'Diferencia'],
    rows: [
      ...(isDollarsApart
        ? [
            counted(`Efectivo ${currency}`, mail.expectedCashLocal, actualCashLocal, currency),
            counted('Efectivo USD', expectedCashUsd, actualCashUsd, 'USD'),
          ]
        : [counted('Efectivo', mail.expectedCash, mail.actualCash, currency)]),
      counted('Tarjeta', mail.expectedCard, mail.actualCard, currency),
    ],
  };
}

function verdictOf({ rows }: Section): MailPage['verdict'] {
  const wrong = rows.flatMap(({ label, values }) => {
    const difference = values.at(-1);
    return typeof difference === 'object' && difference.tone !== 'good'
      ? { tone: difference.tone, text: `${label} ${difference.text}` }
      : [];
  });
  if (wrong.length === 0) return { tone: 'good', text: 'Todo cuadra' };
  const tone = wrong.some((row) => row.tone === 'low') ? 'low' : 'high';
  return { tone, text: wrong.map((row) => row.text).join(' · ') };
}

/**
 * The last shift says what is left: earlier ones took their money along, or were short of some. Such a
 * day never counts its dollars apart.
 */
const changedByShifts = (mail: z.infer<typeof closeOut>) =>
  mail.actualCashUsd != null ||
  mail.expectedCash == null ||
  mail.openingCash == null ||
  mail.cashSales == null
    ? 0
    : roundMoney(mail.expectedCash - mail.openingCash - mail.cashSales + (mail.withdrawals ?? 0));

function closeOutMail(mail: z.infer<typeof closeOut>): MailPage {
  const { currency, dayOpening, startingCash, actualCashLocal, actualCash, exchangeRate } = mail;
  const count = countOf(mail);
  const openingDifference = dayOpening?.cashDifference ?? 0;
  // A payment that was corrected to dollars later has no record of the notes handed over.
  const dollars = mail.expectedCashUsd || mail.dollarCashReceived;
  const deposit = (actualCashLocal ?? actualCash ?? 0) - (startingCash ?? 0);
  return {
    to: mail.recipientEmails,
    subject: `${mail.organizationName}: cierre de caja del ${dayName(mail.date)}`,
    from: mail.organizationName,
    title: 'Cierre de caja',
    subtitle: [dayName(mail.date), mail.userName && `cerró ${mail.userName}`]
      .filter(Boolean)
      .join(' · '),
    verdict: verdictOf(count),
    sections: [
      count,
      {
        title: 'De dónde sale el efectivo',
        rows: [
          ...amounts(currency, [
            ['Fondo de apertura', mail.openingCash],
            [
              dollars ? 'Ventas en efectivo, con los dólares' : 'Ventas en efectivo',
              mail.cashSales,
            ],
          ]),
          ...amounts('USD', [['Dólares recibidos', dollars]]),
          ...amounts(currency, [
            ['Vuelto de pagos en dólares', -(mail.changeOnDollarPayments ?? 0)],
            ['Retiros', -(mail.withdrawals ?? 0)],
            ['Cierres de turno', changedByShifts(mail)],
            ['Tipo de cambio', dollars ? exchangeRate : 0],
          ]),
        ],
      },
      {
        title: 'Otros métodos de pago',
        rows: (mail.referencePayments ?? []).map((payment) => ({
          label: payment.excludedFromRevenue
            ? `${payment.name} (no cuenta en ventas)`
            : payment.name,
          values: [formatCurrency(payment.amount, currency)],
        })),
      },
      {
        title: 'Después del cierre',
        rows: [
          { label: 'Queda en caja', values: [formatCurrency(startingCash ?? 0, currency)] },
          {
            label: deposit < 0 ? 'Aporte a la caja' : 'Por depositar',
            values: [formatCurrency(Math.abs(deposit), currency)],
            isStrong: true,
          },
          ...amounts('USD', [['Dólares por depositar', mail.actualCashUsd]]),
        ],
      },
    ].filter(({ rows }) => rows.length > 0),
    notes: [
      ...(openingDifference === 0
        ? []
        : [
            [
              'Apertura ajustada',
              `${dayOpening?.openedByName ?? 'Alguien'} contó ${formatCurrency(dayOpening?.countedCash ?? 0, currency)} en lugar de ${formatCurrency(dayOpening?.expectedCash ?? 0, currency)} (${signed(openingDifference, currency)}).`,
            ] as [string, string],
          ]),
      ...noteOf('Nota de la apertura', dayOpening?.notes),
      ...noteOf('Notas', mail.notes),
    ],
  };
}

const noteOf = (label: string, note: string | null | undefined): [string, string][] =>
  note?.trim() ? [[label, note.trim()]] : [];

/** This message doesn't say which money it speaks of. */
const withoutCurrency = (value: number) =>
  value.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

const openedAt = (time: string) =>
  new Date(time).toLocaleString('es-CR', {
    timeZone: 'America/Costa_Rica',
    dateStyle: 'long',
    timeStyle: 'short',
  });

function openingMail(mail: z.infer<typeof discrepancy>): MailPage {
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
      text: `${difference < 0 ? 'Faltan' : 'Sobran'} ${withoutCurrency(Math.abs(difference))}`,
    },
    sections: [
      {
        title: 'Fondo de caja',
        rows: [
          {
            label: closed ? `Dejado en el cierre del ${closed}` : 'Esperado',
            values: [withoutCurrency(mail.expectedOpeningCash ?? 0)],
          },
          ...(mail.previousClosedByName
            ? [{ label: 'Cerró', values: [mail.previousClosedByName] }]
            : []),
          {
            label: 'Contado al abrir',
            values: [withoutCurrency(mail.countedOpeningCash ?? 0)],
            isStrong: true,
          },
        ],
      },
    ],
    notes: noteOf('Notas', mail.openingNotes),
  };
}

/**
 * Whoever has the registry's public key may send these two mails, and no others: the registry doesn't
 * know who works where.
 */
export async function sendCashBalanceEmail(call: Call) {
  const mail = await readJson(call, z.union([closeOut, discrepancy]));
  await sendMail(call.project, toMail(mail.type ? openingMail(mail) : closeOutMail(mail)));
  return json(200, { success: true });
}
