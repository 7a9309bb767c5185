import { z } from 'zod';
import { formatCurrency } from '../../src/session/currency';
import {
  amount,
  common,
  dayName,
  maybeText,
  noteOf,
  signed,
  text,
  toneOf,
} from './cash-mail-parts';
import type { MailPage, Section } from './mail-page';

export const closeOut = z.object({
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
  shiftFloatAdjustment: amount,
  startingCash: amount,
  actualCashLocal: amount,
  expectedCashLocal: amount,
  actualCashUsd: amount,
  expectedCashUsd: amount,
  dollarCashReceived: amount,
  changeOnDollarPayments: amount,
  changeSinceClose: z.object({ cash: amount, dollars: amount, card: amount }).nullish(),
  exchangeRate: amount,
  notes: maybeText,
  referencePayments: z
    .array(
      z.object({ name: text, amount: z.number(), excludedFromRevenue: z.boolean().optional() }),
    )
    .nullish(),
  shifts: z
    .array(z.object({ shiftNumber: z.number(), cashDifference: amount, deposited: amount }))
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

type CloseOut = z.infer<typeof closeOut>;
type Money = number | null | undefined;

/** Rows for the amounts that are known and not 0. */
const amounts = (currency: string | null | undefined, rows: [label: string, value: Money][]) =>
  rows.flatMap(([label, value]) =>
    value
      ? { label, values: [value < 0 ? signed(value, currency) : formatCurrency(value, currency)] }
      : [],
  );

const differenceOf = (difference: number, currency?: string | null) => ({
  text: signed(difference, currency),
  tone: toneOf(difference),
});

const counted = (label: string, expected: Money, actual: Money, currency?: string | null) => {
  const difference = Math.round(((actual ?? 0) - (expected ?? 0)) * 100) / 100;
  return {
    label,
    values: [
      formatCurrency(expected ?? 0, currency),
      formatCurrency(actual ?? 0, currency),
      differenceOf(difference, currency),
    ],
  };
};

const countsDollarsApart = ({ actualCashLocal, actualCashUsd }: CloseOut) =>
  typeof actualCashUsd === 'number' && typeof actualCashLocal === 'number';

function countOf(mail: CloseOut): Section {
  const { currency, actualCashLocal, actualCashUsd, expectedCashUsd } = mail;
  return {
    title: 'Conteo',
    headings: ['Esperado', 'Contado', 'Diferencia'],
    rows: [
      ...(countsDollarsApart(mail)
        ? [
            counted(`Efectivo ${currency}`, mail.expectedCashLocal, actualCashLocal, currency),
            counted('Efectivo USD', expectedCashUsd, actualCashUsd, 'USD'),
          ]
        : [counted('Efectivo', mail.expectedCash, mail.actualCash, currency)]),
      counted('Tarjeta', mail.expectedCard, mail.actualCard, currency),
    ],
  };
}

/** A day expects what its last shift left, so what the shifts were short shows nowhere else. */
const shiftsOf = ({ shifts, currency }: CloseOut): Section => ({
  title: 'Turnos',
  headings: ['Depositado', 'Diferencia'],
  rows: (shifts ?? []).map(({ shiftNumber, cashDifference, deposited }) => ({
    label: `Turno ${shiftNumber}`,
    values: [
      deposited && deposited < 0
        ? signed(deposited, currency)
        : formatCurrency(deposited ?? 0, currency),
      differenceOf(cashDifference ?? 0, currency),
    ],
  })),
});

function verdictOf(...counts: Section[]): MailPage['verdict'] {
  const wrong = counts
    .flatMap(({ rows }) => rows)
    .flatMap(({ label, values }) => {
      const difference = values.at(-1);
      return typeof difference === 'object' && difference.tone !== 'good'
        ? { tone: difference.tone, text: `${label} ${difference.text}` }
        : [];
    });
  if (wrong.length === 0) return { tone: 'good', text: 'Todo cuadra' };
  const tone = wrong.some((row) => row.tone === 'low') ? 'low' : 'high';
  return { tone, text: wrong.map((row) => row.text).join(' · ') };
}

/** Adds up to what the count expects, in one pile or in two, with what has changed since. */
function sourcesOf(mail: CloseOut): Section {
  const { currency, dollarCashReceived: dollars } = mail;
  const openingCash = mail.openingCash ?? 0;
  const withdrawals = mail.withdrawals ?? 0;
  const isApart = countsDollarsApart(mail);
  const change = isApart ? (mail.changeOnDollarPayments ?? 0) : 0;
  const expected = (mail.expectedCashLocal ?? 0) + (mail.changeSinceClose?.cash ?? 0);
  const localSales = expected - openingCash + withdrawals + change;
  return {
    title: 'De dónde sale el efectivo',
    rows: [
      ...amounts(currency, [
        ['Fondo de apertura', openingCash],
        isApart
          ? [`Ventas en efectivo ${currency}`, localSales]
          : [`Ventas en efectivo${dollars ? ', con los dólares' : ''}`, mail.cashSales],
      ]),
      ...amounts('USD', [['Dólares recibidos', dollars]]),
      ...amounts(currency, [
        ['Vuelto de pagos en dólares', -change],
        ['Retiros', -withdrawals],
        ['Cierres de turno', mail.shiftFloatAdjustment],
        ['Tipo de cambio', dollars ? mail.exchangeRate : 0],
      ]),
    ],
  };
}

/** What was voided, corrected or taken out later is not in the amounts that were expected. */
const changesOf = ({ changeSinceClose: change, currency }: CloseOut): Section => ({
  title: 'Cambios después del cierre',
  rows: [
    { label: 'Efectivo', value: change?.cash, code: currency },
    { label: 'Dólares', value: change?.dollars, code: 'USD' },
    { label: 'Tarjeta', value: change?.card, code: currency },
  ].flatMap(({ label, value, code }) => (value ? { label, values: [signed(value, code)] } : [])),
});

const otherPaymentsOf = ({ referencePayments, currency }: CloseOut): Section => ({
  title: 'Otros métodos de pago',
  rows: (referencePayments ?? []).map((payment) => ({
    label: payment.excludedFromRevenue ? `${payment.name} (no cuenta en ventas)` : payment.name,
    values: [formatCurrency(payment.amount, currency)],
  })),
});

function whatRemains(mail: CloseOut): Section {
  const { currency, startingCash } = mail;
  const deposit = (mail.actualCashLocal ?? mail.actualCash ?? 0) - (startingCash ?? 0);
  return {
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
  };
}

function adjustedOpening({ dayOpening, currency }: CloseOut): [string, string][] {
  const difference = dayOpening?.cashDifference ?? 0;
  if (difference === 0) return [];
  const who = dayOpening?.openedByName ?? 'Alguien';
  const counted = formatCurrency(dayOpening?.countedCash ?? 0, currency);
  const expected = formatCurrency(dayOpening?.expectedCash ?? 0, currency);
  const text = `${who} contó ${counted} en lugar de ${expected} (${signed(difference, currency)}).`;
  return [['Apertura ajustada', text]];
}

/** How the day closed. */
export function closeOutMail(mail: CloseOut): MailPage {
  const count = countOf(mail);
  const shifts = shiftsOf(mail);
  const sections = [
    count,
    shifts,
    sourcesOf(mail),
    changesOf(mail),
    otherPaymentsOf(mail),
    whatRemains(mail),
  ];
  return {
    to: mail.recipientEmails,
    subject: `${mail.organizationName}: cierre de caja del ${dayName(mail.date)}`,
    from: mail.organizationName,
    title: 'Cierre de caja',
    subtitle: [dayName(mail.date), mail.userName && `cerró ${mail.userName}`]
      .filter(Boolean)
      .join(' · '),
    verdict: verdictOf(count, shifts),
    sections: sections.filter(({ rows }) => rows.length > 0),
    notes: [
      ...adjustedOpening(mail),
      ...noteOf('Nota de la apertura', mail.dayOpening?.notes),
      ...noteOf('Notas', mail.notes),
    ],
  };
}
