/*
 * Checks what a pre-bill and a receipt say of the same tab, and where the receipt's number comes
 * from. The number service is spied on, so each test decides whether it answers, refuses or stays
 * silent.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { Tab } from '../../tabs/tab';
import { setPrinters } from '../testing/printers';
import { createInvoiceFromTab } from './create-invoice';
import { invoiceNumbersService } from './invoice-numbers-service';

const soda = setPrinters({}, { exchangeRate: 512.5 });
const tab = {
  id: '0d1f5b0e-0000-4000-8000-00000000ab3f',
  organizationId: soda.id,
  items: [{ unitPrice: 10_000, quantity: 1 }],
} as Tab;
const assign = vi.spyOn(invoiceNumbersService, 'assignToTab');

test('a pre-bill takes no number, and says what it is in dollars', async () => {
  const bill = await createInvoiceFromTab(tab, soda, { forPreview: true });
  // 10,000 divided by the rate of 512.5 is 19.512, rounded to 19.51.
  expect(bill).toMatchObject({ id: 'PREVIEW', total: 10_000, totalInDollars: 19.51 });
  expect(assign).not.toHaveBeenCalled();
});

test('a receipt has its number, and the tip that was given', async () => {
  assign.mockResolvedValueOnce('00100001010000000042');
  const receipt = await createInvoiceFromTab(tab, soda, { forPreview: false, tip: 500 });
  // The tip is part of the total: 10,000 and 500 make 10,500.
  expect(receipt).toMatchObject({ id: '00100001010000000042', tip: 500, total: 10_500 });
  expect(receipt.totalInDollars).toBeUndefined();
});

test.each([
  ['refuses', () => Promise.reject(new Error('Tab not found'))],
  ['never answers', () => new Promise<string>(() => {})],
])('a guest gets the receipt although the backend %s', async (_, answer) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  assign.mockImplementationOnce(answer);
  // Not awaited yet: in the second case it cannot settle until the fake clock has moved past the
  // patience of three seconds.
  const receipt = createInvoiceFromTab(tab, soda, { forPreview: false });
  await vi.advanceTimersByTimeAsync(3_000);
  // The last eight characters of the tab's id stand in for the number.
  expect((await receipt).id).toBe('0000ab3f');
});
