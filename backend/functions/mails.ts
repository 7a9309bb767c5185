import { z } from 'zod';
import { json } from '../http/answers';
import type { Call } from '../http/call';
import { readJson } from '../http/json-body';
import { type Mail, sendMail } from '../outbox';

const text = z.string().max(100_000);
const maybeText = text.nullish();
const amount = z.number().nullish();

async function send(call: Call, mail: Mail) {
  await sendMail(call.project, mail);
  return json(200, { success: true });
}

/** One line each; what is unknown is left out. */
const lines = (facts: [label: string, value: string | number | null | undefined][]) =>
  facts
    .filter(([, value]) => value !== null && value !== undefined && value !== '')
    .map(([label, value]) => `${label}: ${value}`)
    .join('\n');

const SUPPORT = ['soporte@mokara.invalid'];

export async function sendSupportEmail(call: Call) {
  const report = await readJson(
    call,
    z.object({
      subject: text,
      message: text,
      source: maybeText,
      level: maybeText,
      error: z.unknown().optional(),
      metadata: z.unknown().optional(),
      timestamp: maybeText,
    }),
  );
  const { subject, message, source, level, error, metadata, timestamp } = report;
  const details = { error, metadata };
  const facts = lines([
    ['Source', source],
    ['Level', level],
    ['Time', timestamp],
  ]);
  return send(call, {
    to: SUPPORT,
    subject,
    text: `${message}\n\n${facts}\n\n${JSON.stringify(details, null, 2)}`,
  });
}

export async function notifyInvoiceFailure(call: Call) {
  const notice = await readJson(
    call,
    z.object({
      organizationId: maybeText,
      organizationName: maybeText,
      organizationSlug: maybeText,
      invoiceType: text,
      message: text,
    }),
  );
  const name = notice.organizationName ?? notice.organizationSlug ?? 'An organization';
  return send(call, {
    to: SUPPORT,
    subject: `${name}: a document of type ${notice.invoiceType} was not issued`,
    text: `${notice.message}\n\n${lines([
      ['Organization', notice.organizationSlug],
      ['Id', notice.organizationId],
    ])}`,
  });
}

const common = {
  date: text,
  organizationName: text,
  recipientEmails: z.array(text).min(1).max(100),
};

const discrepancy = z.object({
  ...common,
  type: z.literal('opening_float_discrepancy'),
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
  referencePayments: z.array(z.object({ name: text, amount: z.number() })).nullish(),
  dayOpening: z
    .object({ countedCash: amount, cashDifference: amount, openedByName: maybeText })
    .nullish(),
});

const openingMail = (mail: z.infer<typeof discrepancy>): Mail => ({
  to: mail.recipientEmails,
  subject: `${mail.organizationName}: diferencia en el fondo de apertura`,
  text: lines([
    ['Apertura', mail.date],
    ['Abrió', mail.userName],
    ['Cierre anterior', mail.previousCloseDate],
    ['Cerró', mail.previousClosedByName],
    ['Fondo esperado', mail.expectedOpeningCash],
    ['Fondo contado', mail.countedOpeningCash],
    ['Diferencia', mail.openingCashDifference],
    ['Notas', mail.openingNotes],
  ]),
});

const closeOutMail = (mail: z.infer<typeof closeOut>): Mail => ({
  to: mail.recipientEmails,
  subject: `${mail.organizationName}: cierre de caja del ${mail.date}`,
  text: lines([
    ['Fecha', mail.date],
    ['Cerró', mail.userName],
    ['Moneda', mail.currency],
    ['Abrió', mail.dayOpening?.openedByName],
    ['Fondo contado al abrir', mail.dayOpening?.countedCash],
    ['Diferencia al abrir', mail.dayOpening?.cashDifference],
    ['Fondo de apertura', mail.openingCash],
    ['Ventas en efectivo', mail.cashSales],
    ['Retiros', mail.withdrawals],
    ['Efectivo esperado', mail.expectedCash],
    ['Efectivo contado', mail.actualCash],
    ['Diferencia de efectivo', mail.cashDifference],
    ['Moneda local esperada', mail.expectedCashLocal],
    ['Moneda local contada', mail.actualCashLocal],
    ['Dólares esperados', mail.expectedCashUsd],
    ['Dólares contados', mail.actualCashUsd],
    ['Dólares recibidos', mail.dollarCashReceived],
    ['Vuelto de pagos en dólares', mail.changeOnDollarPayments],
    ['Tipo de cambio', mail.exchangeRate],
    ['Tarjetas esperado', mail.expectedCard],
    ['Tarjetas contado', mail.actualCard],
    ['Diferencia de tarjetas', mail.cardDifference],
    ...(mail.referencePayments ?? []).map(({ name, amount }): [string, number] => [name, amount]),
    ['Queda en caja', mail.startingCash],
    ['Notas', mail.notes],
  ]),
});

export async function sendCashBalanceEmail(call: Call) {
  const mail = await readJson(call, z.union([closeOut, discrepancy]));
  return send(call, mail.type ? openingMail(mail) : closeOutMail(mail));
}
