import { useEffect, useRef, useState } from 'react';

/** Whether a row of buttons needs more room than its container has, or more than one line. */
export function useRowOverflow(key: string) {
  const containerRef = useRef<HTMLDivElement>(null);
  const rowRef = useRef<HTMLDivElement>(null);
  const [isOverflowing, setOverflowing] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: with other buttons, it measures anew.
  useEffect(() => {
    const container = containerRef.current;
    const row = rowRef.current;
    if (!container || !row) return;
    const measure = () => {
      const button = row.querySelector('button');
      const isWrapped = button !== null && row.offsetHeight > button.offsetHeight * 1.5;
      setOverflowing(isWrapped || container.scrollWidth > container.clientWidth + 1);
    };
    const observer = new ResizeObserver(measure);
    observer.observe(container);
    observer.observe(row);
    return () => observer.disconnect();
  }, [key]);

  return { containerRef, rowRef, isOverflowing };
}
