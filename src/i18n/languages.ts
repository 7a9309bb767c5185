import { readStorageJson } from '../platform/storage';
import { type Translator, translatorOf } from './translate';

export type Language = 'en' | 'es';

export const LANGUAGE_STORAGE_KEY = 'language';

interface LoadedLanguage {
  language: Language;
  translator: Translator;
}

// Only the language in use is fetched: the two together weigh as much as the whole of React.
const dictionaries = {
  en: () => import('./english-dictionary').then((module) => module.englishDictionary),
  es: () => import('./spanish-dictionary').then((module) => module.spanishDictionary),
};

const loaded = new Map<Language, LoadedLanguage>();

export async function loadLanguage(language: Language): Promise<LoadedLanguage> {
  const known = loaded.get(language);
  if (known) return known;
  const fresh = { language, translator: translatorOf(await dictionaries[language]()) };
  loaded.set(language, fresh);
  return fresh;
}

/** The choice made on this device, else the device's own language. */
export function languageAtStart(): Language {
  const stored = readStorageJson(LANGUAGE_STORAGE_KEY);
  if (stored === 'en' || stored === 'es') return stored;
  return navigator.language.startsWith('es') ? 'es' : 'en';
}

/** For code outside of the screens, which has no context to ask. */
export const translateNow: Translator = (key, values) => {
  const stored = readStorageJson(LANGUAGE_STORAGE_KEY) === 'es' ? 'es' : 'en';
  return loaded.get(stored)?.translator(key, values) ?? key;
};
