import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createClient, FunctionsHttpError } from '@supabase/supabase-js';
import { afterAll, expect, test } from 'vitest';
import { createAreas } from '../areas';
import { startHttpServer } from '../http/server';
import { localFetch, localWebSocket } from '../local-network';
import { readOutbox } from '../outbox';
import { openTestProject } from '../testing/project';
import { REGISTRY } from './area';

const organization = await openTestProject('empty');
await organization.sql(readFileSync(join(import.meta.dirname, 'registry.sql'), 'utf8'));
const registry = { ...organization.project, slug: REGISTRY };
const http = await startHttpServer({
  findProject: (slug) => (slug === REGISTRY ? registry : undefined),
  areas: createAreas({ isKeyOf: (_url, key) => key === 'corrected key' }),
  port: 0,
});
const client = createClient(`http://${REGISTRY}.localhost:${http.port}`, registry.publicKey, {
  auth: { persistSession: false },
  global: { fetch: localFetch },
  realtime: { transport: localWebSocket },
});
afterAll(async () => {
  await http.stop();
  await organization.close();
});

async function call(name: string, body: object) {
  const { data, error } = await client.functions.invoke(name, { body });
  if (!(error instanceof FunctionsHttpError)) return data;
  return { status: error.context.status, ...(await error.context.json()) };
}

const project = { supabaseUrl: 'https://abc.example.com/', supabaseAnonKey: 'key' };
const register = (organizationSlug: string, change = {}) =>
  call('register-organization', { organizationSlug, ...project, ...change });

test('a registered organization is found, an unknown one is a 404', async () => {
  expect(await register('caf-luna')).toEqual({ registered: true });
  expect(await call('resolve-organization', { organizationSlug: 'caf-luna' })).toEqual({
    id: expect.any(String),
    organizationSlug: 'caf-luna',
    supabaseUrl: 'https://abc.example.com',
    supabaseAnonKey: 'key',
    isActive: true,
  });
  expect(await call('resolve-organization', { organizationSlug: 'other' })).toEqual({
    status: 404,
    error: 'organization_not_found',
  });
});

test('a taken slug stays where it is, and a broken-off sign-up can go on', async () => {
  await register('taken');
  expect(await register('taken')).toEqual({ registered: true });
  expect(await register('taken', { supabaseUrl: 'https://evil.example.com' })).toMatchObject({
    status: 409,
    error: 'The identifier "taken" is already taken.',
  });
  expect(await register('taken', { supabaseAnonKey: 'rubbish' })).toMatchObject({ status: 409 });
  expect(await register('taken', { supabaseAnonKey: 'corrected key' })).toEqual({
    registered: true,
  });
  expect(await call('resolve-organization', { organizationSlug: 'taken' })).toMatchObject({
    supabaseUrl: 'https://abc.example.com',
    supabaseAnonKey: 'corrected key',
  });
});

test.each([
  ['not-json', 'register-organization', '{'],
  ['a script as address', 'register-organization', { ...project, supabaseUrl: 'javascript:1' }],
  ['a slug that no address can hold', 'register-organization', { organizationSlug: "a' or 1=1" }],
  ['a list for a text', 'resolve-organization', { organizationSlug: [] }],
])('%s is refused with a reason', async (_, name, body) => {
  const wanted = typeof body === 'string' ? body : { organizationSlug: 'x', ...project, ...body };
  const { error } = await client.functions.invoke(name, { body: wanted });
  expect(error.context.status).toBe(400);
  expect(await error.context.json()).toEqual({ error: expect.any(String) });
});

test('the close-out, a wrong opening float and failures are mailed', async () => {
  const cash = { organizationName: 'Café Luna', recipientEmails: ['ana@example.com'] };
  const closeOut = {
    ...cash,
    date: '2026-03-01',
    currency: 'CRC',
    expectedCash: 125_500,
    actualCash: 125_000.5,
    openingCash: 50_000,
    cashSales: 100_000,
    withdrawals: 4_500,
    shiftFloatAdjustment: -20_000,
    notes: '<b>Sin cambio</b>',
    shifts: [{ shiftNumber: 1, cashDifference: -500, deposited: 20_000 }],
    dayOpening: null,
  };
  const opening = {
    ...cash,
    type: 'opening_float_discrepancy',
    date: '2026-03-02T12:00:00.000Z',
    userName: '',
    openingCashDifference: -500,
    currency: 'CRC',
  };
  // The first answer was lost.
  const id = randomUUID();
  const twice = [closeOut, closeOut].map((mail) =>
    call('send-cash-balance-email', { ...mail, id }),
  );
  expect(await Promise.all(twice)).toEqual([{ success: true }, { success: true }]);
  await call('send-cash-balance-email', opening);
  await call('notify-hacienda-invoice-failure', { invoiceType: 'TE', message: 'No signal' });
  await call('send-support-email', { subject: 'A\r\nBcc: x@y.z', message: 'Help', metadata: {} });
  const [first, second, third, fourth] = await readOutbox(registry);
  expect(first).toMatch(
    /To: ana@example.com\nSubject: Café Luna: cierre.*Turno 1 -₡500.00.*Contado ₡125,000.50, Diferencia -₡499.50.*Turno 1: Depositado ₡20,000.00, Diferencia -₡500.00.*Cierres de turno: -₡20,000.00/s,
  );
  expect(first).toMatch(/text\/html.*&lt;b&gt;Sin cambio&lt;/s);
  expect(second).toMatch(/Faltan ₡500.00/);
  expect(third).toMatch(/TE.*No signal/s);
  expect(fourth).toMatch(/Subject: A Bcc: x@y.z\n/);
});
