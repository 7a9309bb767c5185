import { useCallback, useEffect, useState } from 'react';
import { afterPaint } from '../../platform/after-paint';
import { readStorageJson, removeStored, writeStorageJson } from '../../platform/storage';
import { type CountTexts, emptyTexts, type RecordedAmounts, textsOf } from './counted-amounts';

const readDraft = (key: string): CountTexts => {
  const stored = readStorageJson(key, 'session');
  if (typeof stored !== 'object' || stored === null) return emptyTexts;
  const typed = Object.entries(stored).filter(
    ([name, text]) => name in emptyTexts && typeof text === 'string',
  );
  return { ...emptyTexts, ...Object.fromEntries(typed) };
};

/** What was typed into a count. Until it is recorded, it outlives a reload of the page. */
export function useCountTexts(id: string, recorded?: RecordedAmounts) {
  const key = `cash-count:${id}`;
  const [texts, setTexts] = useState(() => (recorded ? textsOf(recorded) : readDraft(key)));
  const isDraft = !recorded && Object.values(texts).some(Boolean);
  useEffect(() => {
    if (isDraft) afterPaint(() => writeStorageJson(key, texts, 'session'));
    else removeStored(key, 'session');
  }, [isDraft, key, texts]);

  return {
    texts,
    setText: useCallback(
      (name: keyof CountTexts, text: string) => setTexts((known) => ({ ...known, [name]: text })),
      [],
    ),
    reset: () => setTexts(textsOf(recorded)),
  };
}
