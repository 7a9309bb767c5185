import { expect, test } from 'vitest';
import { colones, line, method, sale, staff } from '../testing/sale';
import { buildCreditNotePayload } from './credit-note';
import { getElectronicReceiptData } from './electronic-receipt';
import {
  buildElectronicInvoicePayload,
  buildElectronicTicketPayload,
  buildInvoiceLine,
  normalizeInvoiceCustomer,
  shouldIssueElectronicTicket,
} from './invoice-payload';

const taxed = (cabysCode: string) =>
  line('Casado', {
    product: {
      ...line('Casado').product,
      productCategory: { name: 'Platos', cabysCode, cabysTax: 13 },
    },
  });

test.each([
  [
    '0.75 kg are priced by the kilogram',
    { weightKg: 0.75, unitPrice: 3000 },
    0,
    { quantity: 0.75, unit: 'Kg', unit_price: 4000 },
  ],
  ['with five decimals', { weightKg: 0.333, unitPrice: 1000 }, 0, { unit_price: 3003.003 }],
  [
    'a discount of its own keeps that of the tab away',
    { discount: 10 },
    20,
    { discount: { discount_amount: '100.00' } },
  ],
  [
    'otherwise the tab’s reaches it',
    { quantity: 2 },
    20,
    { discount: { discount_amount: '400.00' } },
  ],
])('%s', (_, values, discount, expected) => {
  expect(buildInvoiceLine(line('Casado', values), discount)).toMatchObject(expected);
});

test('the category says what is taxed, and as what', () => {
  expect(buildInvoiceLine(taxed('6331000000100'))).toEqual({
    codigo_cabys: '6331000000100',
    quantity: 1,
    unit: 'Unid',
    description: 'Casado',
    unit_price: 1000,
    tax: 0.13,
    type: 'service',
  });
  expect(buildInvoiceLine(taxed('4331000000100')).type).toBe('product');
  expect(buildInvoiceLine(line('Casado'))).toMatchObject({ tax: 0, type: 'product' });
});

test('service and tip are charged beside the lines, when there are any', () => {
  const bill = sale({ items: [line('Casado')] });
  const paymentMethods = [{ paymentMethod: method('SINPE', 3) }];
  const charged = { ...bill, paymentMethods, serviceCharge: 100, serviceChargeRate: 10, tip: 500 };
  expect(buildElectronicTicketPayload(charged, 'CRC')).toMatchObject({
    invoice_type: 'TE',
    medio_pago: '06',
    other_charges: [{ percentage: 10 }, { amount: 500 }],
  });
  const plain = buildElectronicTicketPayload({ ...bill, serviceChargeRate: 10, tip: 0 }, 'CRC');
  expect(plain).not.toHaveProperty('other_charges');
});

test('a document declares no IVA that the guest was not charged', () => {
  const taxes = [{ iva: 130 }, {}].map(
    (charged) =>
      buildElectronicTicketPayload(sale({ items: [taxed('6')], ...charged }), 'CRC').items[0]?.tax,
  );
  expect(taxes).toEqual([0.13, 0]);
});

const customer = normalizeInvoiceCustomer({
  name: ' Ana ',
  phone: { number: ' ' },
  activityCode: ' ',
});

test('an invoice fills in what the customer left blank', () => {
  const payload = buildElectronicInvoicePayload(sale(), customer, 'USD', {
    isSimplifiedRegime: false,
  });
  expect(payload).toMatchObject({
    currency: 'USD',
    isSimplifiedRegime: false,
    medio_pago: '01',
    customer: { name: 'Ana', tipo: '01', phone: { country_code: '506', number: '88888888' } },
  });
  expect(payload.customer).not.toHaveProperty('activityCode');
});

test('a credit note repeats its document as it was sent', () => {
  const payload = buildElectronicInvoicePayload(sale({ items: [taxed('6')] }), customer, 'CRC');
  const record = { key: '506', type: 'FE', created_at: '2024-05-04T20:00:00Z', payload };
  const note = buildCreditNotePayload(record);
  expect(note).toEqual({
    ...payload,
    invoice_type: 'NC',
    reference_document: {
      tipo: '01',
      clave: '506',
      fecha_emision: '2024-05-04T20:00:00Z',
      codigo: '01',
      razon: 'Anulación de la factura',
    },
  });
  const again = buildCreditNotePayload({ ...record, type: 'NC', payload: note });
  expect(again.reference_document?.tipo).toBe('03');
  expect(() => buildCreditNotePayload({ ...record, type: 'XX' })).toThrow('invalid-type');
  expect(() => buildCreditNotePayload({ ...record, key: '' })).toThrow('missing-key');
});

test.each([
  ['as a rule', {}, true],
  ['not where invoicing is off', { digitalInvoicesEnabled: false }, false],
  ['not without IVA', { ivaDisabled: true }, false],
  ['not for the staff', { defaultPaymentMethodId: staff.defaultPaymentMethodId }, false],
  [
    'not for a method of the house',
    { defaultPaymentMethodId: method('Vale').defaultPaymentMethodId },
    false,
  ],
])('a closed tab gets a ticket: %s', (_, values, expected) => {
  const closed = {
    digitalInvoicesEnabled: true,
    ivaDisabled: false,
    defaultPaymentMethodId: colones.defaultPaymentMethodId,
  };
  expect(shouldIssueElectronicTicket({ ...closed, ...values })).toBe(expected);
});

test('the receptor’s name comes from the XML when nothing else has it', () => {
  const xml = `<Emisor><Nombre>Soda</Nombre></Emisor>
    <receptor><Nombre> Ana Mora </Nombre></receptor>`;
  expect(getElectronicReceiptData({ key: ' 506 ', xml })).toEqual({
    key: '506',
    receptorNombre: 'Ana Mora',
  });
  expect(() => getElectronicReceiptData({ key: '506' })).toThrow('missing-receptor-name');
});
