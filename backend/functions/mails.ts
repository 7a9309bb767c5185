import { z } from 'zod';
import { json } from '../http/answers';
import type { Call } from '../http/call';
import { readJson } from '../http/json-body';
import { type Mail, sendMail } from '../outbox';

const text = z.string().max(100_000);
const maybeText = text.nullish();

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
