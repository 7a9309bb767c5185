import { type ComponentProps, useLayoutEffect, useRef, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { Panel } from '../../../ui/panel';

/** At most; it ends with the last row that fits. */
const TOP_LIST_COLLAPSED_HEIGHT_PX = 550;

function heightOfWholeRows(list: HTMLElement) {
  const { top } = list.getBoundingClientRect();
  const ends = [...list.querySelectorAll('tr, li')].map(
    (row) => row.getBoundingClientRect().bottom - top,
  );
  return Math.max(0, ...ends.filter((end) => end <= TOP_LIST_COLLAPSED_HEIGHT_PX));
}

/** A long list shows its first rows until more is asked for. */
export function CollapsiblePanel({
  isLong,
  children,
  ...panel
}: ComponentProps<typeof Panel> & { isLong: boolean }) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  const isClipped = isLong && !isOpen;
  const list = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState(TOP_LIST_COLLAPSED_HEIGHT_PX);

  // A narrow list has higher rows, and other rows may be higher too.
  // biome-ignore lint/correctness/useExhaustiveDependencies: measured anew with other rows.
  useLayoutEffect(() => {
    const element = list.current;
    if (!element) return;
    const observer = new ResizeObserver(() => setHeight(heightOfWholeRows(element)));
    observer.observe(element);
    return () => observer.disconnect();
  }, [children]);
  return (
    <div className="grid min-w-0 gap-2">
      <Panel flush {...panel}>
        <div
          className={cn(
            '[interpolate-size:allow-keywords] transition-[height] duration-500',
            isClipped && 'overflow-clip',
          )}
          style={{ height: isClipped ? height : 'auto' }}
        >
          <div ref={list}>{children}</div>
        </div>
      </Panel>
      {isLong && (
        <Button
          variant="ghost"
          className="justify-self-end"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        >
          {translator(isOpen ? 'Sales.showLess' : 'Sales.showMore')}
        </Button>
      )}
    </div>
  );
}
