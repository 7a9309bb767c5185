import { useState } from 'react';

/** What was changed here counts until something else is given. */
export function useFollowing<Value>(given: Value) {
  const [changed, setChanged] = useState({ given, value: given });
  const value = changed.given === given ? changed.value : given;
  return [value, (next: Value) => setChanged({ given, value: next })] as const;
}
