import { type Dictionary, englishDictionary } from './english-dictionary';
import { spanishDictionary } from './spanish-dictionary';

export type Language = 'en' | 'es';

type KeysOf<Texts> = {
  [Key in keyof Texts & string]: Texts[Key] extends string ? Key : `${Key}.${KeysOf<Texts[Key]>}`;
}[keyof Texts & string];

/**
 * Every text of the program, as in 'Tabs.addItem'. A key put together from a union is checked as
 * well: `Permissions.${permission}Desc`. Words that come from stored data go through
 * `isTranslationKey` first.
 */
export type TranslationKey = KeysOf<Dictionary>;

/** Texts only: a 0 would be left out of the sentence, so counts arrive as `String(count)`. */
export type TranslationValues = Record<string, string | null | undefined>;

export type Translator = (key: TranslationKey, values?: TranslationValues) => string;

type NestedTexts = { [key: string]: string | NestedTexts };

// One flat table per language: a catalog asks for hundreds of texts each time it is drawn.
function flatten(texts: NestedTexts, prefix = ''): [string, string][] {
  return Object.entries(texts).flatMap(([key, text]): [string, string][] =>
    typeof text === 'string' ? [[prefix + key, text]] : flatten(text, `${prefix}${key}.`),
  );
}

function createTranslator(dictionary: Dictionary): Translator {
  const texts = new Map(flatten(dictionary));
  return (key, values) => {
    const text = texts.get(key) || key;
    return values ? text.replace(/\{\{(\w+)\}\}/g, (_, name) => values[name] || '') : text;
  };
}

export const dictionaries: Record<Language, Dictionary> = {
  en: englishDictionary,
  es: spanishDictionary,
};

export const translators: Record<Language, Translator> = {
  en: createTranslator(englishDictionary),
  es: createTranslator(spanishDictionary),
};

const knownKeys = new Set(flatten(englishDictionary).map(([key]) => key));

export const isTranslationKey = (key: string): key is TranslationKey => knownKeys.has(key);
