import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';

/** A page that opens with what the browser's own storage has. */
async function openPage(storage: Map<string, string>) {
  vi.resetModules();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, value: string) => storage.set(key, value),
  });
  return import('./kept-operator');
}

test('after a power failure the device does not believe in who worked before the last one', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 0 });
  const storage = new Map<string, string>();
  const before = await openPage(storage);
  expect(await before.isOperatorInDoubt()).toBe(false);
  vi.setSystemTime(1000);
  await before.keepOperatorChange();
  const atManager = new Map(storage);
  vi.setSystemTime(2000);
  await before.keepOperatorChange();
  expect(await (await openPage(storage)).isOperatorInDoubt()).toBe(false);

  const reloadedAtOnce = await openPage(new Map([...storage].map(([key]) => [key, '3000'])));
  expect(await reloadedAtOnce.isOperatorInDoubt()).toBe(false);

  const afterPowerFailure = await openPage(atManager);
  // The page stores what it found before it asks.
  const storing = afterPowerFailure.keepOperatorChange();
  expect(await afterPowerFailure.isOperatorInDoubt()).toBe(true);
  await storing;
  vi.useRealTimers();
});

test('whoever opens the page again is not a new operator', async () => {
  const storage = new Map([
    [
      'auth-storage',
      JSON.stringify({
        state: { isInWaitingScreen: false, activeOperator: { type: 'member' } },
        version: 4,
      }),
    ],
    ['operatorChangedAt', '1'],
  ]);
  await openPage(storage);
  const { useAuthStore } = await import('./auth-store');
  useAuthStore.getState().applyMemberOperator();
  expect(storage.get('operatorChangedAt')).toBe('1');
  useAuthStore.getState().clearActiveOperator();
  expect(storage.get('operatorChangedAt')).not.toBe('1');
});
