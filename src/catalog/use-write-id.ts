import { useRef } from 'react';
import { generateUuid } from '../platform/uuid';

/**
 * The id by which the backend knows a change of the stock again. Confirmed once more with the same
 * amount, it may have been recorded already: only its answer got lost.
 */
export function useWriteId() {
  const last = useRef({ amount: Number.NaN, writeId: '' });
  return (amount: number) => {
    if (last.current.amount !== amount) last.current = { amount, writeId: generateUuid() };
    return last.current.writeId;
  };
}
