import { expect, test } from 'vitest';
import { documentActionsOf } from './document-actions';
import { readEmails } from './forward-emails';

const possible = (invoiceId: string, record?: Parameters<typeof documentActionsOf>[1]) =>
  Object.entries(documentActionsOf(invoiceId, record))
    .filter(([, isPossible]) => isPossible)
    .map(([name]) => name);

test.each([
  ['no document', '', undefined, ['canCreateInvoice']],
  [
    'a ticket',
    '1',
    { type: 'TE', status: 'Aceptada' },
    ['canCreateInvoice', 'canAnnul', 'canView', 'canMail'],
  ],
  [
    'an invoice nobody has looked at yet',
    '1',
    { type: 'FE', status: 'pendiente', key: '506' },
    ['isInvoice', 'hasCustomer', 'canView'],
  ],
  [
    'a credit note',
    'NC-1',
    { type: 'NC', status: 'aceptada' },
    ['canCreateInvoice', 'hasCustomer', 'canView', 'canMail'],
  ],
])('what can be done with %s', (_, invoiceId, record, actions) => {
  expect(possible(invoiceId, record)).toEqual(actions);
});

test('addresses are read from commas, semicolons and lines, each once', () => {
  const emails = ['ana@example.com', 'luis@example.com'];
  expect(readEmails('ana@example.com; ana@example.com,\n luis@example.com')).toEqual({ emails });
  expect(readEmails(' ;,\n')).toEqual({ error: 'Invoices.forwardEmailsRequired' });
  expect(readEmails('ana@example')).toEqual({ error: 'Invoices.forwardEmailsInvalid' });
});
