import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { shieldFromNews } from '../../ui/tap-shield';
import { useIsPhoneWidth } from '../../ui/use-device';
import type { Placed, Size } from './floor-geometry';
import { type FloorView, isStillGood, viewToArrange, viewToServe } from './floor-view';

/** How the tables are drawn in the room that the screen has for them, and where to measure it. */
export function useFloorView(tables: Placed[], roomId: string | null, isLocked: boolean) {
  const area = useRef<HTMLDivElement>(null);
  const isPhone = useIsPhoneWidth();
  const [shown, setShown] = useState<Size>();

  useLayoutEffect(() => {
    const element = area.current;
    if (!element) return;
    const measure = () => {
      const { clientWidth: width, clientHeight: height } = element;
      setShown((last) =>
        last?.width === width && last.height === height ? last : { width, height },
      );
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  const best = useMemo(() => {
    if (!shown || tables.length === 0) return;
    // The page of a phone is as long as it needs to be.
    if (isPhone) return viewToServe(tables, { width: shown.width, height: Infinity });
    return (isLocked ? viewToServe : viewToArrange)(tables, shown);
  }, [tables, shown, isPhone, isLocked]);

  const setting = `${roomId} ${isLocked} ${isPhone} ${shown?.width} ${isPhone || shown?.height}`;
  const [kept, setKept] = useState<{ setting: string; view: FloorView }>();
  const isKept =
    best &&
    kept?.setting === setting &&
    (kept.view === best || isStillGood(kept.view, best, tables));
  if (best && !isKept) setKept({ setting, view: best });
  const view = isKept ? kept.view : best;
  const drawnFor = useRef<string>(undefined);
  useLayoutEffect(() => {
    // Another register has moved a table, and others are where somebody is about to tap.
    if (view && drawnFor.current === setting) shieldFromNews();
    drawnFor.current = view && setting;
  }, [view, setting]);
  return { view, area };
}
