/*
 * Shows a line of text and lets it scroll only when it does not fit. The box is measured whenever
 * its size or the text changes, and the distance reaches the stylesheet through a custom property.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { cn } from '../../ui/cn';
import './marquee.css';

const EXTRA_PX = 20;

/** One line that moves past when its box is too narrow. */
export function MovingText({ text }: { text: string }) {
  const box = useRef<HTMLSpanElement>(null);
  const [distance, setDistance] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width.
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    const measure = () => {
      // A text 300 wide in a box of 200 has an excess of 100 and moves 120. One that fits gives 0
      // and gets no marquee class.
      const excess = element.scrollWidth - element.clientWidth;
      setDistance(excess > 0 ? excess + EXTRA_PX : 0);
    };
    // Observing also reports the initial size, so no separate first measurement is needed.
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [text]);

  return (
    <span
      ref={box}
      className="min-w-0 grow overflow-hidden whitespace-nowrap text-left motion-reduce:text-ellipsis"
    >
      <span
        className={cn('inline-block motion-reduce:inline', distance > 0 && 'marquee')}
        style={{ ['--scroll-distance' as string]: `-${distance}px` }}
      >
        {text}
      </span>
    </span>
  );
}
