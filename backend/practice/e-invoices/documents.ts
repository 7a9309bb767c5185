/*
 * Stores practice invoices and works out their amounts, numbers and status. A document is inserted
 * first, because its key is built from the number that the database hands out, and the key is
 * written back afterwards. Reading is limited to the rows of one company. The status is not stored
 * but derived from the age of the document and a flag set at issue. The sums have one source,
 * amountsOf, for the stored total as for the PDF.
 */
import { randomInt } from 'node:crypto';
import { z } from 'zod';
import { Refusal } from '../../http/answers';
import type { Project } from '../../project';
import { forgetOldest, withPracticeTables } from '../practice-tables';

/**
 * The tax is a fraction and not a percentage, since amountsOf multiplies the net by it: 0.13
 * stands for 13 %. The discount is an amount of money for the whole line, sent as text.
 */
const line = z.looseObject({
  description: z.string(),
  quantity: z.number(),
  unit_price: z.number(),
  tax: z.number(),
  discount: z.object({ discount_amount: z.string() }).optional(),
});

/** Whatever else was sent is kept as it came. */
export const payloadShape = z.looseObject({
  invoice_type: z.enum(['FE', 'TE', 'NC']),
  currency: z.string(),
  items: z.array(line).min(1),
  medio_pago: z.string(),
  customer: z
    .looseObject({ name: z.string(), identification: z.string(), email: z.string() })
    .optional(),
  other_charges: z
    .array(
      z.looseObject({
        detail: z.string(),
        percentage: z.number().optional(),
        amount: z.number().optional(),
      }),
    )
    .optional(),
});

export type Payload = z.infer<typeof payloadShape>;

export type Document = {
  id: string;
  type: Payload['invoice_type'];
  key: string;
  created_at: Date;
  payload: Payload;
  is_rejected: boolean;
};

/** The database that keeps the documents, with its tables. */
export const practiceDatabase = withPracticeTables(`
  create schema if not exists practice;
  create table if not exists practice.companies (
    key text primary key,
    is_simplified boolean not null default false
  );
  create table if not exists practice.fetched_orders (
    company text,
    id text,
    primary key (company, id)
  );
  create table if not exists practice.documents (
    number integer generated always as identity primary key,
    id text generated always as ('practica-' || number) stored,
    company text not null,
    type text not null,
    key text not null default '',
    created_at timestamptz not null default now(),
    payload json not null,
    is_rejected boolean not null
  );
  alter table practice.documents add column if not exists total numeric;
  alter table practice.companies add column if not exists created_at timestamptz default now();
  alter table practice.fetched_orders add column if not exists created_at timestamptz default now()`);

const documentCodes = { FE: '01', NC: '03', TE: '04' };

/** The numbers of an issuer that does not exist: nobody takes the document for a real one. */
function numberDocument(type: Payload['invoice_type'], number: number) {
  // Eight fixed digits, two for the type and ten for the number: an FE with number 7 becomes
  // 00100001010000000007.
  const consecutive = `00100001${documentCodes[type]}${String(number).padStart(10, '0')}`;
  // The slice leaves a year of two digits, and the day is the one in UTC. With the padded parts
  // the key has 50 digits: 3 + 6 + 12 + 20 + 1 + 8.
  const [year = '', month, day] = new Date().toISOString().slice(2, 10).split('-');
  const security = String(randomInt(1e8)).padStart(8, '0');
  return {
    consecutive,
    key: `506${day}${month}${year}${'0'.repeat(12)}${consecutive}1${security}`,
  };
}

export async function issueDocument(
  project: Project,
  company: string,
  payload: Payload,
  isRejected: boolean,
) {
  const database = await practiceDatabase(project);
  const { rows } = await database.query<{ id: string; number: number }>(
    `insert into practice.documents (company, type, payload, total, is_rejected)
     values ($1, $2, $3, $4, $5) returning id, number`,
    [
      company,
      payload.invoice_type,
      JSON.stringify(payload),
      amountsOf(payload).total.toFixed(2),
      isRejected,
    ],
  );
  await forgetOldest(database, 'documents');
  const [{ id, number }] = rows as [{ id: string; number: number }];
  const numbers = numberDocument(payload.invoice_type, number);
  // Until here the row carries the empty key that the table sets by default.
  await database.query('update practice.documents set key = $2 where id = $1', [id, numbers.key]);
  return { id, ...numbers };
}

/** The newest first, without their lines. */
export async function documentsOf(project: Project, company: string) {
  const database = await practiceDatabase(project);
  // The total is text with its currency in front, such as "CRC 1130.00". concat_ws leaves out a
  // null, so a row without a stored total shows the currency alone.
  const { rows } = await database.query<
    Omit<Document, 'payload'> & { total: string; customer: string }
  >(
    `select id, type, key, created_at, is_rejected,
       concat_ws(' ', left(payload->>'currency', 3), total) as total,
       left(payload->'customer'->>'name', 200) as customer
     from practice.documents where company = $1 order by number desc limit 200`,
    [company],
  );
  return rows;
}

/**
 * An id that belongs to another company is refused with the same 404 as one that doesn't exist.
 */
export async function findDocument(project: Project, company: string, id: string) {
  const database = await practiceDatabase(project);
  const { rows } = await database.query<Document>(
    'select * from practice.documents where company = $1 and id = $2',
    [company, id],
  );
  const [document] = rows;
  if (!document) throw new Refusal(404, { code: '404', message: 'No existe el documento.' });
  return document;
}

/** The tax authority takes its time. */
const VERDICT_AFTER_MS = 3_000;

export function statusOf({
  created_at,
  is_rejected,
}: Pick<Document, 'created_at' | 'is_rejected'>) {
  // Asked before the flag, so a document that will be rejected also spends its first three seconds
  // as "procesando".
  if (Date.now() - created_at.getTime() < VERDICT_AFTER_MS) return 'procesando';
  return is_rejected ? 'rechazada' : 'aceptada';
}

/** What the guest pays, as the document adds it up. */
export function amountsOf({ items, other_charges = [] }: Payload) {
  const lines = items.map((item) => {
    const net = item.quantity * item.unit_price - Number(item.discount?.discount_amount ?? 0);
    // From here on tax is an amount, which replaces the rate of the item. Two at 1000 with a
    // discount of 100 give a net of 1900 and, at 0.13, a tax of 247.
    return { ...item, net, tax: net * item.tax };
  });
  const net = lines.reduce((sum, item) => sum + item.net, 0);
  const tax = lines.reduce((sum, item) => sum + item.tax, 0);
  // An amount that was sent wins over the percentage, even when it is 0. Percentages are taken
  // from the net before tax: 10 on 1900 adds 190, and the total becomes 1900 + 247 + 190 = 2337.
  const charges = other_charges.map(({ detail, percentage = 0, amount }) => ({
    detail,
    amount: amount ?? (net * percentage) / 100,
  }));
  const total = charges.reduce((sum, charge) => sum + charge.amount, net + tax);
  return { lines, net, tax, charges, total };
}
