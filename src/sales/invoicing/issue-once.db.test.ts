import { randomUUID } from 'node:crypto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { connectPractice } from '../../session/testing/practice';
import { openRestaurant } from '../../tabs/testing/restaurant';
import { notify } from '../../ui/notify';
import { CLIENT_FORM_DEFAULTS } from '../customers/client';
import { line, sale as saleOf } from '../testing/sale';
import {
  acceptCreditNote,
  acceptDocument,
  annulDocument,
  DocumentOfOtherSale,
  issueInvoice,
  OtherCreditNote,
} from './sale-documents';

const restaurant = await openRestaurant();
afterAll(restaurant.close);
const { organizationId, project } = restaurant;
connectPractice(project)('practica-soda');

beforeEach(() => {
  project.switches.clear();
  vi.spyOn(console, 'error').mockReturnValue();
});

const record = (id: string) =>
  project.sql(
    `insert into sales (id, organization_id, customer_name, subtotal, total)
     values ($1, $2, 'Ana', 1000, 1000)`,
    [id, organizationId],
  );

async function sold() {
  const id = randomUUID();
  await record(id);
  return saleOf({ id, items: [line('Casado')] });
}

const customer = {
  ...CLIENT_FORM_DEFAULTS,
  name: 'Ana',
  tipo: '01',
  identification: '102340567',
  email: 'ana@example.com',
};
const issue = (sale: ReturnType<typeof saleOf>, takesOver?: boolean) =>
  issueInvoice(sale, customer, { takesOver });

const invoices = 'POST /practice/e-invoices/invoices';
const invoiceOf = async ({ id }: { id: string }) =>
  (await project.sql<{ invoice_id: string }>('select invoice_id from sales where id = $1', [id]))[0]
    ?.invoice_id;

test('two devices that issue at once issue one invoice', async () => {
  const sale = await sold();
  const results = await Promise.all([issue(sale), issue(sale)]);
  expect(results.map(({ isIssued }) => isIssued).sort()).toEqual([false, true]);
  expect(project.switches.count(invoices)).toBe(1);
  const invoiceId = await invoiceOf(sale);
  expect(results).toContainEqual(expect.objectContaining({ invoiceId, isStored: true }));
  expect(results).toContainEqual({ isIssued: false, reason: 'other document', invoiceId });
});

test('after a lost answer nothing is sent again until somebody has looked', async () => {
  const sale = await sold();
  project.switches.set(invoices, 'drop answer');
  expect(await issue(sale)).toMatchObject({ reason: 'unclear' });
  expect(await issue(sale)).toMatchObject({ reason: 'unclear' });
  expect(project.switches.count(invoices)).toBe(1);
  expect(await issue(sale, true)).toMatchObject({ isIssued: true, isStored: true });
});

test('a late answer takes the place of nothing that was issued meanwhile, and is told', async () => {
  const sale = await sold();
  project.switches.set(invoices, 2_000);
  const late = issue(sale);
  await vi.waitFor(() => expect(project.switches.count(invoices)).toBe(1));
  await issue(sale, true);
  const invoiceId = await invoiceOf(sale);
  expect(invoiceId).toMatch(/^practica-/);
  const warn = vi.spyOn(notify, 'warning').mockReturnValue(undefined);
  expect(await late).toMatchObject({ isIssued: true, invoiceId });
  expect(await invoiceOf(sale)).toBe(invoiceId);
  expect(warn).toHaveBeenCalledOnce();
});

test('a document that was found goes to no second sale', async () => {
  const [first, second] = [await sold(), await sold()];
  await issue(first);
  const number = (await invoiceOf(first)) ?? '';
  await expect(acceptDocument(second, number)).rejects.toThrow(DocumentOfOtherSale);
});

test('a refused invoice can be corrected and sent again', async () => {
  const sale = await sold();
  project.switches.set(invoices, { status: 422, body: '{"message":"Identificación"}' });
  expect(await issue(sale)).toMatchObject({ reason: 'refused', message: 'Identificación' });
  expect(await issue(sale)).toMatchObject({ isIssued: true });
});

test('an invoice waits for the sale that is still on its way', async () => {
  const sale = saleOf({ id: randomUUID(), items: [line('Casado')] });
  const issued = issue(sale);
  setTimeout(() => record(sale.id), 500);
  expect(await issued).toMatchObject({ isIssued: true, isStored: true });
});

test('an invoice whose number cannot be stored is told to support, and not issued twice', async () => {
  const sale = await sold();
  project.switches.set(invoices, 100);
  const issued = issue(sale);
  await vi.waitFor(() => expect(project.switches.count(invoices)).toBe(1));
  project.switches.set('PATCH /rest/v1/sales', 'refuse', 'every');
  expect(await issued).toMatchObject({ isIssued: true, isStored: false });
  expect(project.switches.count('/functions/v1/send-support-email')).toBe(1);
  project.switches.clear();
  expect(await issue(sale)).toMatchObject({ reason: 'unclear' });
});

test('an answer without a number is no reason to issue another', async () => {
  const sale = await sold();
  project.switches.set(invoices, { status: 201, body: '{"key":"506"}' });
  expect(await issue(sale)).toMatchObject({ isIssued: true, isStored: false });
  expect(await issue(sale)).toMatchObject({ reason: 'unclear' });
});

test('an annulled invoice leaves its credit note, or room for a new invoice', async () => {
  const sale = await sold();
  await issue(sale);
  const annul = async (isForNewInvoice: boolean) =>
    annulDocument({ id: sale.id, invoiceId: (await invoiceOf(sale)) ?? '' }, { isForNewInvoice });
  expect(await annul(true)).toMatchObject({ isIssued: true, invoiceId: null });
  expect(await issue(sale)).toMatchObject({ isIssued: true });
  await annul(false);
  expect(await invoiceOf(sale)).toMatch(/^NC-practica-\d+$/);
});

test('a credit note whose answer was lost still annuls the sale', async () => {
  const sale = await sold();
  await issue(sale);
  const document = { id: sale.id, invoiceId: (await invoiceOf(sale)) ?? '' };
  project.switches.set(invoices, 'drop answer');
  const lost = await annulDocument(document, { isForNewInvoice: false });
  expect(lost).toMatchObject({ reason: 'unclear' });
  const accept = (creditNoteId?: string) =>
    acceptCreditNote(document, { isForNewInvoice: false, creditNoteId });
  await expect(accept(document.invoiceId)).rejects.toThrow(OtherCreditNote);
  await accept();
  expect(await invoiceOf(sale)).toBe('NC-');
});
