import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { byOrderTime } from '../../tabs/line-order';
import type { Tab, TabItem } from '../../tabs/tab';
import { TabLineCard } from '../order-entry/tab-line-card';
import { useHasOtherOpenTabs } from '../workspace/use-other-open-tabs';
import { MoveLineDialog } from './move-line-dialog';

export function TabLines({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const canMoveLines = useHasOtherOpenTabs(tab.id);
  const [movingLine, setMovingLine] = useState<TabItem | null>(null);
  const lines = useMemo(() => tab.items.toSorted(byOrderTime), [tab.items]);
  const list = useRef<HTMLUListElement>(null);
  const newestId = lines.at(-1)?.id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was ordered last is in sight.
  useLayoutEffect(() => {
    list.current?.scrollTo(0, list.current.scrollHeight);
  }, [newestId]);

  if (lines.length === 0) {
    return (
      <p className="grid grow place-items-center p-8 text-center text-muted-foreground">
        {translator('Tabs.noItemsInTab')}
      </p>
    );
  }
  return (
    <>
      <ul ref={list} className="min-h-0 grow overflow-y-auto overscroll-contain px-3">
        {lines.map((line) => (
          <TabLineCard
            key={line.id}
            tabId={tab.id}
            item={line}
            onMoveItem={canMoveLines ? setMovingLine : undefined}
          />
        ))}
      </ul>
      {movingLine && (
        <MoveLineDialog tab={tab} line={movingLine} onClose={() => setMovingLine(null)} />
      )}
    </>
  );
}
