import { useEffect, useMemo, useRef, useState } from 'react';
import type { FloorTable } from '../../tabs/tables/floor-table';
import { useIsPhoneWidth } from '../../ui/use-device';
import { getFloorSize } from './floor-geometry';

/** As wide as there is room for it, and as large as its tables need. */
export function useFloorSize(tables: FloorTable[]) {
  const area = useRef<HTMLDivElement>(null);
  const isPhone = useIsPhoneWidth();
  const [shownWidth, setShownWidth] = useState(800);

  useEffect(() => {
    if (!area.current) return;
    const observer = new ResizeObserver(([entry]) => {
      const width = Math.floor(entry?.contentRect.width ?? 0);
      // A scroll bar that comes and goes must not set off a round of its own.
      if (width >= 2) setShownWidth((last) => (Math.abs(width - last) < 2 ? last : width));
    });
    observer.observe(area.current);
    return () => observer.disconnect();
  }, []);

  const size = useMemo(() => {
    const screen = isPhone ? { width: 1000, height: 540 } : { width: shownWidth, height: 604 };
    return getFloorSize(tables, screen);
  }, [tables, isPhone, shownWidth]);
  return { size, area };
}
