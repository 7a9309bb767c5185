import 'fake-indexeddb/auto';
import { expect, test, vi } from 'vitest';

/** Each has the module for itself, as pages do. */
async function openWindow() {
  vi.resetModules();
  const { holdWindow, isWindowOpen, windowId } = await import('./open-windows');
  const database = (await holdWindow()) as IDBDatabase;
  return { windowId, isWindowOpen, close: () => database.close() };
}

test('a window knows which others are open, and hears when one has closed', async () => {
  const [first, second] = [await openWindow(), await openWindow()];
  const onClosed = vi.fn();
  expect(await second.isWindowOpen(first.windowId, onClosed)).toBe(true);
  expect(await second.isWindowOpen('one from yesterday', onClosed)).toBe(false);
  expect(onClosed).not.toHaveBeenCalled();

  first.close();
  await vi.waitFor(() => expect(onClosed).toHaveBeenCalledOnce());
  expect(await second.isWindowOpen(first.windowId, onClosed)).toBe(false);
});
