import { expect, test } from 'vitest';
import { EMPTY_CLIENT, hasDuplicateIdentification, toClient } from './client';
import { buildMailtoLink, buildWhatsAppLink } from './client-links';
import { findFormProblem } from './form/form-problem';
import { formatClientAddress } from './locations';
import { addUpClientSales } from './report/client-sales';
import { pickActivityCode } from './taxpayer-lookup';

test.each([
  ['506', '8888-8888', '50688888888'],
  ['+506', '8888 8888', '50688888888'],
  ['506', '50688888888', '50688888888'],
  ['506', '5068888', '5065068888'],
  ['', '88888888', '50688888888'],
  ['', '+1 305 555 1234', '13055551234'],
])('the chat with %s %s is opened at %s', (country_code, number, digits) => {
  expect(buildWhatsAppLink({ country_code, number })).toMatch(new RegExp(`/${digits}$`));
});

test('what is no telephone and no address is no link', () => {
  expect(buildWhatsAppLink({ country_code: '506', number: 'casa' })).toBeNull();
  expect(buildMailtoLink(' ana@example.com ')).toBe('mailto:ana@example.com');
  for (const email of [null, 'ana', 'ana mora@example.com', '<ana@example.com>']) {
    expect(buildMailtoLink(email)).toBeNull();
  }
});

test('the principal activity of today comes first', () => {
  const activities = [
    { estado: 'I', tipo: 'P', codigo: '1' },
    { estado: 'A', tipo: 'S', codigo: '2' },
    { estado: 'A', tipo: 'P', codigo: '3' },
  ];
  const chosen = [3, 2, 1, 0].map((count) => pickActivityCode(activities.slice(0, count)));
  expect(chosen).toEqual(['3', '2', '1', '']);
});

test('a place is named only below the one around it', () => {
  const lists = { provinces: [{ value: '1', label: 'San José' }], cantons: [], districts: [] };
  const address = { province: '1', canton: '', district: '04', other: ' Frente al parque ' };
  expect(formatClientAddress(address, lists)).toBe('San José, Frente al parque');
  expect(formatClientAddress({ ...address, canton: '02' }, lists)).toBe(
    'San José, 02, 04, Frente al parque',
  );
});

test('a sale belongs to the name before it belongs to the identification', () => {
  const clients = [
    { id: '1', name: '102340567', identification: null },
    { id: '2', name: 'Ana', identification: '102340567' },
  ];
  const sale = (customer_name: string, total: number, day: number) => ({
    customer_name,
    total,
    sale_date: `2024-05-0${day}T10:00:00Z`,
  });
  const rows = addUpClientSales(clients, [
    sale('102340567', 100, 1),
    sale('Ana', 300, 3),
    sale('Ana', 50, 2),
    sale('Luis', 900, 1),
  ]);
  expect(rows).toMatchObject([
    {
      clientName: 'Ana',
      totalSales: 350,
      transactionCount: 2,
      lastPurchaseDate: new Date('2024-05-03T10:00:00Z'),
    },
    { clientName: '102340567', totalSales: 100 },
  ]);
});

const complete = {
  ...EMPTY_CLIENT,
  identification: '102340567',
  name: 'Ana',
  email: 'ana@example.com',
  tipo: '01',
  address: { province: '1', canton: '01', district: '01', other: '' },
};

test.each([
  ['nothing is missing', {}, undefined],
  ['a blank is no name', { name: ' ' }, 'Invoices.requiredName'],
  [
    'the district is missing',
    { address: { ...complete.address, district: '' } },
    'Invoices.requiredAddress',
  ],
  ['the discount is too high', { discount: 100.5 }, 'Clients.invalidDiscount'],
  ['the discount is empty', { discount: undefined }, 'Clients.invalidDiscount'],
])('the form of a frequent customer: %s', (_, values, text) => {
  expect(findFormProblem({ ...complete, discount: 12.5, ...values }, true)?.text).toBe(text);
});

test('an identification is the same with blanks around it', () => {
  const row = { id: '1', name: 'Ana', identification: ' 1023 ' } as Parameters<typeof toClient>[0];
  const clients = [toClient(row)];
  expect(hasDuplicateIdentification(clients, '1023')).toBe(true);
  expect(hasDuplicateIdentification(clients, '1023', '1')).toBe(false);
  expect(hasDuplicateIdentification(clients, ' ')).toBe(false);
});
