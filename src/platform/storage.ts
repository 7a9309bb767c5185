export type StorageArea = 'local' | 'session';

/** Throws where the browser forbids storage, as it does in some private windows. */
const storageOf = (area: StorageArea) => (area === 'local' ? localStorage : sessionStorage);

/** A plain text of this device; null also where storage is forbidden. */
export function readStoredText(key: string, area: StorageArea = 'local'): string | null {
  try {
    return storageOf(area).getItem(key);
  } catch {
    return null;
  }
}

/** False when the device did not keep it: full, or forbidden. */
export function writeStoredText(key: string, value: string, area: StorageArea = 'local'): boolean {
  try {
    storageOf(area).setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

export function removeStored(key: string, area: StorageArea = 'local') {
  try {
    storageOf(area).removeItem(key);
  } catch {
    // Where storage is forbidden there is nothing to remove.
  }
}

/** Where the persisted stores keep their state; quiet where storage is forbidden. */
export const deviceStorage = {
  getItem: (key: string) => readStoredText(key),
  setItem: (key: string, value: string) => void writeStoredText(key, value),
  removeItem: removeStored,
};

export function writeStorageJson(key: string, value: unknown, area: StorageArea = 'local') {
  try {
    storageOf(area).setItem(key, JSON.stringify(value));
  } catch (error) {
    console.error(`Error saving "${key}" to ${area}Storage:`, error);
  }
}

/** The parsed value, unchecked: it may come from an older version, or from a curious person. */
export function readStorageJson(key: string, area: StorageArea = 'local'): unknown {
  try {
    const text = storageOf(area).getItem(key);
    return text === null ? null : JSON.parse(text);
  } catch (error) {
    console.error(`Error reading "${key}" from ${area}Storage:`, error);
    return null;
  }
}
