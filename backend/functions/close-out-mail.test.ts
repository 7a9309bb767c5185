import { expect, test } from 'vitest';
import { closeOut, closeOutMail } from './close-out-mail';

/** A sale of ₡10,000, and one of 18 dollars that was paid with 20. */
const day = {
  organizationName: 'Café Luna',
  recipientEmails: ['ana@example.com'],
  date: '2026-03-01',
  currency: 'CRC',
  openingCash: 50_000,
  cashSales: 19_000,
  withdrawals: 4_000,
  dollarCashReceived: 20,
  changeOnDollarPayments: 1_000,
  exchangeRate: 500,
};

test.each([
  [
    'in one pile',
    { expectedCash: 65_000, actualCash: 65_000 },
    ['₡50,000.00', '₡19,000.00', '$20.00', '-₡4,000.00', '₡500.00'],
  ],
  [
    'with the dollars apart',
    { expectedCashLocal: 55_000, actualCashLocal: 55_000, expectedCashUsd: 20, actualCashUsd: 20 },
    ['₡50,000.00', '₡10,000.00', '$20.00', '-₡1,000.00', '-₡4,000.00', '₡500.00'],
  ],
  [
    'but for what was taken out since',
    {
      expectedCashLocal: 59_000,
      actualCashLocal: 59_000,
      actualCashUsd: 20,
      changeSinceClose: { cash: -4_000 },
    },
    ['₡50,000.00', '₡10,000.00', '$20.00', '-₡1,000.00', '-₡4,000.00', '₡500.00'],
  ],
])('the cash comes from what adds up to the count, %s', (_, count, amounts) => {
  const { sections } = closeOutMail(closeOut.parse({ ...day, ...count }));
  const sources = sections.find(({ title }) => title === 'De dónde sale el efectivo');
  expect(sources?.rows.flatMap(({ values }) => values)).toEqual(amounts);
});
