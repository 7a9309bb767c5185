import { expect, test } from 'vitest';
import * as englishDictionary from './english-dictionary';
import * as spanishDictionary from './spanish-dictionary';
import { addTexts, type TranslationKey, translatorOf } from './translate';

const translatorFrom = (dictionary: Parameters<typeof addTexts>[1]) => {
  const texts = new Map<string, string>();
  addTexts(texts, dictionary);
  return translatorOf(texts);
};
const english = translatorFrom(englishDictionary);
const spanish = translatorFrom(spanishDictionary);

test('fills in the values, and leaves the places empty that got none', () => {
  const key = 'Tabs.transferAllDescriptionOne';
  expect(english(key, { tabName: 'Ana' })).toBe(
    'The item from "Ana" will be moved to the tab you choose, and "Ana" will be closed without recording a sale.',
  );
  expect(english('Kitchen.elapsedMinutes', { minutes: '0' })).toBe('0 min');
  expect(english('Kitchen.elapsedMinutes', {})).toBe(' min');
  expect(spanish('Kitchen.elapsedMinutes')).toBe('{{minutes}} min');
  expect(english('WhatsNew.titleVersion', { version: '1' })).toBe("What's New in v{version}");
});

test('finds texts inside groups, and shows the key of a text that is missing', () => {
  expect(spanish('printer.duty.kitchen')).toBe('Cocina');
  expect(english('Global.noSuchKey' as TranslationKey)).toBe('Global.noSuchKey');
  expect(english('printer.duty' as TranslationKey)).toBe('printer.duty');
});

test('both languages name the same values in every text, and leave none blank', () => {
  const texts = (dictionary: object): [string, string][] =>
    Object.entries(dictionary).flatMap(([key, text]): [string, string][] =>
      typeof text === 'string'
        ? [[key, text]]
        : texts(text).map(([inner, found]) => [`${key}.${inner}`, found]),
    );
  const places = (text: string) => [...new Set(text.match(/\{\{?\w+\}?\}/g))].sort();
  const spanishTexts = new Map(texts(spanishDictionary));
  for (const [key, text] of texts(englishDictionary)) {
    const translated = spanishTexts.get(key) ?? '';
    expect(translated.trim(), key).not.toBe('');
    expect(places(translated), key).toEqual(places(text));
  }
});
