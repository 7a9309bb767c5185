import { generateUuid } from './uuid';

/**
 * Which windows are open on this device, so that each sends and prints alone what is its own. Every window keeps
 * an empty database open: nobody can delete it before the window is gone, in whatever way it went.
 * The browser's own locks would not do: a page that came over plain HTTP has none.
 */
const PREFIX = 'mokara-window-';

export const windowId = generateUuid();

/** A frozen window does not even say that it is there. */
const ANSWER_PATIENCE_MS = 1_000;

let held: Promise<unknown> | undefined;

/** To be awaited before anything is stored in this window's name. */
export function holdWindow() {
  held ??= new Promise((resolve, reject) => {
    const opening = indexedDB.open(PREFIX + windowId);
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  }).then((database) => {
    void forgetClosedWindows();
    // Kept, or the browser would close what nobody uses any more.
    return database;
  });
  return held;
}

/** Their empty databases would gather on the device. */
async function forgetClosedWindows() {
  const names = (await indexedDB.databases?.())?.map(({ name = '' }) => name) ?? [];
  for (const name of names) {
    if (!name.startsWith(PREFIX) || name === PREFIX + windowId) continue;
    // To ask is to delete it, once its window is closed.
    void isWindowOpen(name.slice(PREFIX.length));
  }
}

const watched = new Map<string, Promise<boolean>>();

export function isWindowOpen(id: string) {
  const known = watched.get(id);
  if (known) return known;
  const deletion = indexedDB.deleteDatabase(PREFIX + id);
  const isOpen = new Promise<boolean>((resolve) => {
    deletion.onblocked = () => resolve(true);
    setTimeout(resolve, ANSWER_PATIENCE_MS, true);
    deletion.onsuccess = () => {
      resolve(false);
      watched.set(id, Promise.resolve(false));
    };
  });
  watched.set(id, isOpen);
  return isOpen;
}
