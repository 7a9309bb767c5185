import { afterEach, expect, test, vi } from 'vitest';
import { fetchExchangeRate } from './exchange-rate';

afterEach(() => vi.restoreAllMocks());

const answerWith = (body: object, status = 200) =>
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json(body, { status }));

test.each([
  [{ compra: '505.1', venta: 512.3, compra_date: '2026-03-07' }, '7 de marzo de 2026'],
  [
    { compra: 505.1, venta: 512.3, compra_date: '', venta_date: '2026-03-07' },
    '7 de marzo de 2026',
  ],
  [{ compra: 505.1, venta: 512.3, compra_date: 'hoy' }, undefined],
])('the rate of the day comes from %o', async (body, date) => {
  answerWith(body);
  expect(await fetchExchangeRate()).toEqual({ purchase: 505.1, sale: 512.3, date });
});

test.each([
  ['an error', {}, 503],
  ['no numbers', { compra: 'n/d' }, 200],
])('%s is no rate', async (_, body, status) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  answerWith(body, status);
  await expect(fetchExchangeRate()).rejects.toThrow('Exchange rate could not be obtained');
});
