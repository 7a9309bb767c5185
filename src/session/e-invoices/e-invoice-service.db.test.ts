import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { openTestProject } from '../../../backend/testing/project';
import { startDevice } from '../testing/device';
import { connectPractice } from '../testing/practice';
import type { InvoicePayload } from './e-invoice-records';
import {
  createInvoice,
  createInvoicingPortalToken,
  forwardInvoiceEmail,
  getInvoice,
  getLocations,
  getSimplifiedRegime,
  resendInvoiceEmail,
  setSimplifiedRegime,
} from './e-invoice-service';

const project = await openTestProject('organization');
afterAll(project.close);
const service = '/practice/e-invoices';
const notice = '/functions/v1/notify-hacienda-invoice-failure';

startDevice();
const workFor = connectPractice(project);

const invoice: InvoicePayload = {
  invoice_type: 'FE',
  customer: {
    name: 'Ana Mora',
    tipo: '01',
    identification: '102340567',
    address: { province: '1', canton: '01', district: '01', other: '' },
    phone: { country_code: '506', number: '88888888' },
    email: 'ana@example.com',
  },
  payment_condition: '01',
  currency: 'CRC',
  items: [
    {
      quantity: 1,
      unit: 'Unid',
      description: 'Casado',
      unit_price: 3000,
      tax: 0.13,
      type: 'product',
    },
  ],
  medio_pago: '01',
};

beforeEach(() => {
  project.switches.clear();
  workFor('practica-soda');
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

async function issue() {
  const issued = await createInvoice(invoice);
  if (!issued.success) throw new Error(issued.error);
  return issued.data;
}

test('a document is numbered, kept as it was sent, and seen by its company only', async () => {
  const { invoice_id = '', key = '', consecutive } = await issue();
  expect(key).toMatch(/^506\d{47}$/);
  expect(key.slice(21, 41)).toBe(consecutive);
  expect(await getInvoice(invoice_id)).toMatchObject({
    type: 'FE',
    status: 'procesando',
    payload: invoice,
  });
  workFor('practica-bar');
  await expect(getInvoice(invoice_id)).rejects.toMatchObject({ status: 404 });
});

const refusal = { status: 422, body: '{"message":"Sin CABYS"}' };
test.each([
  ['the service refuses', refusal, 'Sin CABYS', false, 1],
  ['it refuses with a blank', { status: 422, body: '{"message":" "}' }, ' ', false, 1],
  ['it breaks down', { status: 500, body: '{"message":"Timeout"}' }, 'Timeout', true, 1],
  ['a gateway answers', { status: 502, body: 'Bad' }, /status code 502/, true, 1],
  ['the answer is lost', 'drop answer' as const, 'fetch failed', true, 1],
  ['it is no 201', { status: 200, body: '{}' }, /^Unexpected response/, true, 0],
])('when %s, the result says what is known', async (_, fault, error, isUnclear, notices) => {
  project.switches.set(`POST ${service}/invoices`, fault);
  const result = await createInvoice(invoice);
  expect(result).toMatchObject({ success: false, isUnclear });
  expect(result).toHaveProperty('error', expect.stringMatching(error));
  expect(project.switches.count(notice)).toBe(notices);
});

test('an e-mail counts as sent only when the service says so', async () => {
  const { invoice_id = '' } = await issue();
  const path = `POST ${service}/invoices/${invoice_id}`;
  expect(await resendInvoiceEmail(invoice_id)).toEqual({ success: true });
  project.switches.set(`${path}/resend-email`, { status: 202, body: '{"message":"Luego"}' });
  expect(await resendInvoiceEmail(invoice_id)).toEqual({ success: false, error: 'Luego' });

  const emails = ['luis@example.com'];
  project.switches.set(`${path}/forward-email`, { status: 200, body: '{}' });
  expect(await forwardInvoiceEmail(invoice_id, emails)).toEqual({ success: true, sent_to: emails });
  project.switches.set(`${path}/forward-email`, { status: 500, body: '{"error":"Sin correo"}' });
  expect(await forwardInvoiceEmail(invoice_id, emails)).toMatchObject({ error: 'Sin correo' });
});

test('regime, places and the way to the portal belong to the company of the key', async () => {
  expect(await getSimplifiedRegime()).toBe(false);
  expect(await setSimplifiedRegime(true)).toBe(true);
  expect(await getSimplifiedRegime()).toBe(true);
  const places = await getLocations();
  expect(places['7']?.cantones['03']?.distritos['06']).toBe('Alegría');
  expect(await createInvoicingPortalToken()).toMatchObject({ token: expect.any(String) });
  workFor('');
  await expect(createInvoicingPortalToken()).rejects.toMatchObject({ status: 401 });
});
