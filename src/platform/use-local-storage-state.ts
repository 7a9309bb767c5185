import { useState } from 'react';
import { readStorageJson, writeStorageJson } from './storage';

/** A state that this device remembers. What is stored counts only when it is of the same type. */
export function useLocalStorageState<Value extends string | number | boolean>(
  key: string,
  initial: Value,
) {
  const [value, setValue] = useState<Value>(() => {
    const stored = readStorageJson(key);
    return typeof stored === typeof initial ? (stored as Value) : initial;
  });

  const store = (next: Value) => {
    setValue(next);
    writeStorageJson(key, next);
  };
  return [value, store] as const;
}
