/*
 * Answers the requests of a practice service for electronic invoices: issuing documents, reading
 * them back, drawing and mailing them, and serving supplier orders and locations. The handler at
 * the end matches method and path, takes the company from the bearer key and passes both to the
 * function for that route. Refusals are thrown, so the step that throws one ends the request and
 * nothing after it runs. Documents are issued and found by project and company key together, and
 * mail is counted before it goes out.
 */
import { z } from 'zod';
import { countMail } from '../../auth/attempts';
import { takeTurns } from '../../auth/turns';
import { json, Refusal } from '../../http/answers';
import { readJson } from '../../http/json-body';
import { sendMail } from '../../outbox';
import type { PracticeCall, PracticeService } from '../practice';
import { forgetOldest } from '../practice-tables';
import { documentPdf } from './document-pdf';
import {
  type Document,
  findDocument,
  issueDocument,
  payloadShape,
  practiceDatabase,
  statusOf,
} from './documents';
import { provincias } from './locations';
import { createToken, documentsPage } from './portal';
import { acknowledgeProviderOrders, listProviderOrders } from './provider-orders';

/**
 * Only builds the refusal; the caller has to throw it.
 */
const refuse = (status: number, message: string) =>
  new Refusal(status, { code: String(status), message });

/** The key of a real company must not pass for one here. */
function companyOf({ headers }: PracticeCall) {
  // Everything behind `Bearer ` becomes the company's identity: `Bearer practica-soda` gives
  // `practica-soda`. A bare `practica-` fails, because at least one character must follow the
  // hyphen.
  const key = /^Bearer (practica-.+)$/.exec(headers.authorization ?? '')?.[1];
  if (!key)
    throw refuse(401, 'El servicio de práctica espera una clave que empiece con "practica-".');
  return key;
}

function countDocumentMail({ sender }: PracticeCall) {
  // Whatever `countMail` throws becomes a 429. `sendDocument` counts nothing itself, so its
  // callers must come through here first.
  try {
    countMail('document', sender);
  } catch {
    throw refuse(429, 'Se enviaron demasiados correos seguidos. Espera unos minutos.');
  }
}

async function sendDocument(call: PracticeCall, { id, payload }: Document, to: string[]) {
  await sendMail(call.project, {
    to,
    subject: `Documento electrónico de práctica ${id}`,
    text: `Sin validez fiscal. A nombre de ${payload.customer?.name ?? 'nadie'}.`,
  });
}

async function issue(call: PracticeCall, company: string) {
  const payload = await readJson(call, payloadShape);
  const { customer, medio_pago } = payload;
  if (call.mood === 'refuse') throw refuse(422, 'Hacienda no admite el documento (práctica).');
  if (medio_pago === 'NOT_SUPPORTED') throw refuse(422, 'El medio de pago no es válido.');
  // Nine to twelve digits and nothing else: `3101000004` passes, `3-101-000004` doesn't. A
  // document without a customer skips this check, the count and the mail.
  if (customer && !/^\d{9,12}$/.test(customer.identification)) {
    throw refuse(422, 'La identificación del receptor no es válida.');
  }
  // Counted before the document is issued, so a 429 leaves no document behind.
  if (customer) countDocumentMail(call);
  const { id, key, consecutive } = await issueDocument(
    call.project,
    company,
    payload,
    call.mood === 'reject',
  );
  if (customer) {
    const document = await findDocument(call.project, company, id);
    await sendDocument(call, document, [customer.email]);
  }
  // By now the document is issued and any mail is sent; this mood withholds nothing but
  // `invoice_id`.
  if (call.mood === 'no id') return json(201, { key, consecutive });
  return json(201, { invoice_id: id, key, consecutive });
}

async function regime(call: PracticeCall, company: string) {
  const database = await practiceDatabase(call.project);
  if (call.method === 'PUT') {
    const { isSimplifiedRegime } = await readJson(
      call,
      z.object({ isSimplifiedRegime: z.boolean() }),
    );
    await database.query(
      `insert into practice.companies values ($1, $2)
       on conflict (key) do update set is_simplified = excluded.is_simplified`,
      [company, isSimplifiedRegime],
    );
    await forgetOldest(database, 'companies');
  }
  const { rows } = await database.query(
    'select is_simplified from practice.companies where key = $1',
    [company],
  );
  // A company without a row counts as not simplified. After a PUT this reads back what was just
  // stored; other methods come straight to this query.
  return json(200, { isSimplifiedRegime: rows[0]?.is_simplified === true });
}

/** A long document keeps everybody else waiting while it is drawn. */
const takeTurn = takeTurns();

async function answerAbout(call: PracticeCall, company: string, id: string, action?: string) {
  const document = await findDocument(call.project, company, id);
  const { type, key, created_at, payload } = document;
  if (call.method === 'POST') countDocumentMail(call);
  // Without an action the text ends in a space: `invoices/ID` gives `GET `, and `invoices/ID/pdf`
  // gives `GET pdf`.
  switch (`${call.method} ${action ?? ''}`) {
    case 'GET ':
      return json(200, { status: statusOf(document), type, key, created_at, payload });
    case 'GET pdf':
      // The drawing is handed over as a function, so that it starts when `takeTurn` calls it and
      // not before.
      return {
        status: 200,
        headers: { 'content-type': 'application/pdf' },
        body: await takeTurn(call.sender, () => documentPdf(document)),
      };
    case 'POST resend-email':
      if (!payload.customer) throw refuse(422, 'El documento no tiene receptor.');
      await sendDocument(call, document, [payload.customer.email]);
      return json(200, {});
    case 'POST forward-email': {
      const { emails } = await readJson(call, z.object({ emails: z.array(z.string()).min(1) }));
      await sendDocument(call, document, emails);
      return json(200, { sent_to: emails });
    }
    default:
      throw refuse(404, 'No existe esa dirección.');
  }
}

/**
 * Stands in for the service that signs electronic invoices and hands them to the tax authority. Its own
 * moods: `refuse`, `reject` (the tax authority does, later), and `no id` (issued, but not told which).
 */
export const eInvoices: PracticeService = async (call) => {
  const route = `${call.method} ${call.path}`;
  // This has to come before `companyOf`: the page is opened by a form that carries a token, not by
  // a bearer key.
  if (route === 'POST invoices/invoices-list-form') return documentsPage(call);
  const company = companyOf(call);
  if (route === 'POST invoices') return issue(call, company);
  if (route === 'POST invoices/create-token') return json(200, createToken(company));
  if (route === 'GET provider-orders') return listProviderOrders(call, company);
  if (route === 'POST provider-orders/ack') return acknowledgeProviderOrders(call, company);
  if (route === 'GET locations/all') return json(200, { provincias });
  if (call.path === 'companies/regime') return regime(call, company);
  // The fixed routes must be matched above, or `invoices/create-token` would be taken for a
  // document with the id `create-token`.
  const [area, id, action] = call.path.split('/');
  if (area === 'invoices' && id) return answerAbout(call, company, id, action);
  throw refuse(404, 'No existe esa dirección.');
};
eInvoices.moods = ['refuse', 'reject', 'no id'];
