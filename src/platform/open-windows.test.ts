import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';

/** Each has the module for itself, as pages do. */
async function openWindow() {
  vi.resetModules();
  const { holdWindow, isWindowOpen, windowId } = await import('./open-windows');
  const database = (await holdWindow()) as IDBDatabase;
  return { windowId, isWindowOpen, close: () => database.close() };
}

test('a window knows which others are open', async () => {
  const [first, second] = [await openWindow(), await openWindow()];
  expect(await second.isWindowOpen(first.windowId)).toBe(true);
  expect(await second.isWindowOpen('one from yesterday')).toBe(false);

  first.close();
  await vi.waitFor(async () => expect(await second.isWindowOpen(first.windowId)).toBe(false));
});
