import { type Language, type Translator, translators } from './translate';

const STORAGE_KEY = 'language';

const isLanguage = (value: unknown): value is Language => value === 'en' || value === 'es';

function readStoredLanguage(): Language | null {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(STORAGE_KEY) ?? 'null');
    return isLanguage(stored) ? stored : null;
  } catch {
    return null; // No storage, or not ours: the device's own language decides.
  }
}

export const languageAtStart = (): Language =>
  readStoredLanguage() ?? (navigator.language.startsWith('es') ? 'es' : 'en');

export function storeLanguage(language: Language): void {
  try {
    localStorage.setItem(STORAGE_KEY, JSON.stringify(language));
  } catch (error) {
    console.error(`Error saving ${STORAGE_KEY} to localStorage`, error);
  }
}

/** For code outside of the screens, which has no context to ask. */
export const translateNow: Translator = (key, values) =>
  translators[readStoredLanguage() ?? 'en'](key, values);
