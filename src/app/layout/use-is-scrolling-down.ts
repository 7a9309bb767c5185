import { useEffect, useState } from 'react';

/** A thumb that trembles is no change of direction. */
const LEAST_MOVE_PX = 8;

/** Whether the reader of the page is on the way down. */
export function useIsScrollingDown() {
  const [isDown, setIsDown] = useState(false);
  useEffect(() => {
    let last = window.scrollY;
    const follow = () => {
      // iOS bounces beyond the top.
      const now = Math.max(0, window.scrollY);
      if (Math.abs(now - last) < LEAST_MOVE_PX) return;
      setIsDown(now > last);
      last = now;
    };
    window.addEventListener('scroll', follow, { passive: true });
    return () => window.removeEventListener('scroll', follow);
  }, []);
  return isDown;
}
