import { useEffect, useLayoutEffect, useState } from 'react';
import { createStore, type StoreApi } from 'zustand';
import { afterPaint } from '../../platform/after-paint';
import { readStorageJson, removeStored, writeStorageJson } from '../../platform/storage';
import { type CountTexts, emptyTexts, type RecordedAmounts, textsOf } from './counted-amounts';

/** A typed digit concerns its own field and the sums below it, not the whole form. */
export type CountStore = StoreApi<CountTexts>;

const readDraft = (key: string): CountTexts => {
  const stored = readStorageJson(key, 'session');
  if (typeof stored !== 'object' || stored === null) return emptyTexts;
  const typed = Object.entries(stored).filter(
    ([name, text]) => name in emptyTexts && typeof text === 'string',
  );
  return { ...emptyTexts, ...Object.fromEntries(typed) };
};

const keyOf = (id: string) => `cash-count:${id}`;

/** Whether something was typed that is not recorded yet. */
export const hasCountBegun = (id: string) =>
  Object.values(readDraft(keyOf(id))).some((text) => text !== '');

/** What was typed into a count. Until it is recorded, it outlives a reload of the page. */
export function useCountTexts(id: string, isEditing: boolean, recorded?: RecordedAmounts) {
  const key = keyOf(id);
  const [store] = useState<CountStore>(() =>
    createStore(() => (recorded ? textsOf(recorded) : readDraft(key))),
  );
  const isDraft = !recorded;
  useEffect(() => {
    if (!isDraft) return removeStored(key, 'session');
    return store.subscribe((texts) => afterPaint(() => writeStorageJson(key, texts, 'session')));
  }, [isDraft, key, store]);
  // Another device may have corrected the record; and who cancels wants it back.
  useLayoutEffect(() => {
    if (recorded && !isEditing) store.setState(textsOf(recorded));
  }, [recorded, isEditing, store]);
  return store;
}
