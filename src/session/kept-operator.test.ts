import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';

/** A page that opens where the browser's own storage has this operator. */
async function openPage(operator: string | null) {
  vi.resetModules();
  vi.stubGlobal('localStorage', { getItem: () => operator });
  return import('./kept-operator');
}

test('after a power failure the device does not believe in who worked before the last one', async () => {
  const before = await openPage(null);
  expect(await before.isOperatorInDoubt()).toBe(false);
  await before.keepOperator('manager');
  await before.keepOperator('cashier');

  const reloaded = await openPage('cashier');
  expect(await reloaded.isOperatorInDoubt()).toBe(false);

  const afterPowerFailure = await openPage('manager');
  // The page stores what it found before it asks.
  const storing = afterPowerFailure.keepOperator('manager');
  expect(await afterPowerFailure.isOperatorInDoubt()).toBe(true);
  await storing;
});
