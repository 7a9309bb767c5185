import { useEffect, useRef } from 'react';
import { playNewOrderChime } from './new-order-chime';

/** Rings when a number grows; not for what was there when the page opened. */
export function useChimeForMore(count: number | undefined) {
  const lastCount = useRef<number>(undefined);
  useEffect(() => {
    if (count !== undefined && lastCount.current !== undefined && count > lastCount.current) {
      playNewOrderChime();
    }
    lastCount.current = count;
  }, [count]);
}
