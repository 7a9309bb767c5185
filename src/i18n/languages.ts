import { readStorageJson, writeStorageJson } from '../platform/storage';
import { addTexts, type Translator, translatorOf } from './translate';

export type Language = 'en' | 'es';

const LANGUAGE_STORAGE_KEY = 'language';

interface LoadedLanguage {
  language: Language;
  translator: Translator;
}

// Only the language in use is fetched: the two together weigh as much as the whole of React.
const fetchFirstTexts = {
  en: () => import('./english-first-texts'),
  es: () => import('./spanish-first-texts'),
};
const fetchAllTexts = {
  en: () => import('./english-dictionary'),
  es: () => import('./spanish-dictionary'),
};

const texts = { en: new Map<string, string>(), es: new Map<string, string>() };
const translators = { en: translatorOf(texts.en), es: translatorOf(texts.es) };
const complete = new Set<Language>();

/** The texts of the first screen, which does not wait for the others. */
export async function loadFirstTexts(language: Language): Promise<LoadedLanguage> {
  if (!complete.has(language)) addTexts(texts[language], await fetchFirstTexts[language]());
  return { language, translator: translators[language] };
}

export async function loadLanguage(language: Language): Promise<LoadedLanguage> {
  if (!complete.has(language)) addTexts(texts[language], await fetchAllTexts[language]());
  complete.add(language);
  return { language, translator: translators[language] };
}

/** Another window of this device may choose another language, and store it. */
let languageOfThisPage: Language | undefined;

export function keepLanguage(language: Language) {
  languageOfThisPage = language;
  writeStorageJson(LANGUAGE_STORAGE_KEY, language);
}

/** At start the choice made on this device, else the device's own language. */
export function currentLanguage(): Language {
  if (languageOfThisPage) return languageOfThisPage;
  const stored = readStorageJson(LANGUAGE_STORAGE_KEY);
  if (stored === 'en' || stored === 'es') return stored;
  return navigator.language.startsWith('es') ? 'es' : 'en';
}

/** For code outside of the screens, which has no context to ask. */
export const translateNow: Translator = (key, values) =>
  translators[currentLanguage()](key, values);
