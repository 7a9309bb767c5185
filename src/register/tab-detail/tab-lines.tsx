import { startTransition, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { byOrderTime } from '../../tabs/line-order';
import type { Tab, TabItem } from '../../tabs/tab';
import { cn } from '../../ui/cn';
import { TabLineCard } from '../order-entry/tab-line-card';
import { useHasOtherOpenTabs } from '../workspace/use-other-open-tabs';
import { MoveLineDialog } from './move-line-dialog';

const LINE_HEIGHT = 56;
/** The least that stands above and below the lines. */
const AROUND_LINES = 240;
const UNTIL_SEEN_MS = 1000;

export function TabLines({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const canMoveLines = useHasOtherOpenTabs(tab.id);
  const [movingLine, setMovingLine] = useState<TabItem | null>(null);
  const lines = useMemo(() => tab.items.toSorted(byOrderTime), [tab.items]);
  const list = useRef<HTMLDivElement>(null);
  const newestId = lines.at(-1)?.id;
  const lastNewestId = useRef(newestId);
  useLayoutEffect(() => {
    // At first the list stands at its end by itself.
    if (newestId !== lastNewestId.current) list.current?.scrollTo(0, 0);
    lastNewestId.current = newestId;
  }, [newestId]);
  const isWhole = useIsWhole();

  if (lines.length === 0) {
    return (
      <p className="grid grow place-items-center p-8 text-center text-muted-foreground">
        {translator('Tabs.noItemsInTab')}
      </p>
    );
  }
  return (
    <>
      {/* Reversed, it is scrolled from its end: what was ordered last is in sight. */}
      <div
        ref={list}
        className="flex min-h-0 grow flex-col-reverse overflow-y-auto overscroll-contain px-3"
      >
        <ul
          className={cn(
            'mb-auto shrink-0',
            // Lines out of sight are laid out once somebody scrolls there.
            isWhole && '*:[contain-intrinsic-size:auto_3.5rem] *:[content-visibility:auto]',
          )}
        >
          {(isWhole ? lines : lines.slice(-countLinesInSight())).map((line) => (
            <TabLineCard
              key={line.id}
              tabId={tab.id}
              item={line}
              onMoveItem={canMoveLines ? setMovingLine : undefined}
            />
          ))}
        </ul>
      </div>
      {movingLine && (
        <MoveLineDialog tab={tab} line={movingLine} onClose={() => setMovingLine(null)} />
      )}
    </>
  );
}

const countLinesInSight = () => Math.ceil((window.innerHeight - AROUND_LINES) / LINE_HEIGHT);

/** The older lines come a little later: nobody waits for what lies out of sight. */
function useIsWhole() {
  const [isWhole, setIsWhole] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setIsWhole(true)), UNTIL_SEEN_MS);
    return () => clearTimeout(timer);
  }, []);
  return isWhole;
}
