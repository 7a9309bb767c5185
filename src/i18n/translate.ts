import type * as englishDictionary from './english-dictionary';

type KeysOf<Texts> = {
  [Key in keyof Texts & string]: Texts[Key] extends string ? Key : `${Key}.${KeysOf<Texts[Key]>}`;
}[keyof Texts & string];

/**
 * The name of a text, as in 'Tabs.addItem'. A name put together from a union is checked as well:
 * `Permissions.${permission}Desc`.
 */
export type TranslationKey = KeysOf<typeof englishDictionary>;

/** Texts only: a 0 would be left out of the sentence, so counts arrive as `String(count)`. */
export type TranslationValues = Record<string, string | null | undefined>;

export type Translator = (key: TranslationKey, values?: TranslationValues) => string;

type NestedTexts = { [key: string]: string | NestedTexts };

function flatten(texts: NestedTexts, prefix = ''): [string, string][] {
  return Object.entries(texts).flatMap(([key, text]): [string, string][] =>
    typeof text === 'string' ? [[prefix + key, text]] : flatten(text, `${prefix}${key}.`),
  );
}

/** Into one flat table: a catalog asks for hundreds of texts each time it is drawn. */
export function addTexts(texts: Map<string, string>, dictionary: NestedTexts) {
  for (const [key, text] of flatten(dictionary)) texts.set(key, text);
}

/** A missing text shows its key, so that the screen stays usable and the gap is seen. */
export const translatorOf =
  (texts: ReadonlyMap<string, string>): Translator =>
  (key, values) => {
    const text = texts.get(key) || key;
    return values ? text.replace(/\{\{(\w+)\}\}/g, (_, name) => values[name] || '') : text;
  };
