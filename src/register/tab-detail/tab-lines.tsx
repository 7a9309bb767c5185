import { useMemo, useState } from 'react';
import { byId } from '../../catalog/choices/resolve-choices';
import { useTranslator } from '../../i18n/language-context';
import type { Tab, TabItem } from '../../tabs/tab';
import { TabLineCard } from '../order-entry/tab-line-card';
import { useHasOtherOpenTabs } from '../workspace/use-other-open-tabs';
import { MoveLineDialog } from './move-line-dialog';

export function TabLines({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const canMoveLines = useHasOtherOpenTabs(tab.id);
  const [movingLine, setMovingLine] = useState<TabItem | null>(null);
  // An edited line keeps its place.
  const lines = useMemo(() => tab.items.toSorted(byId), [tab.items]);

  if (lines.length === 0) {
    return (
      <p className="grid grow place-items-center p-8 text-center text-muted-foreground">
        {translator('Tabs.noItemsInTab')}
      </p>
    );
  }
  return (
    <>
      <ul className="min-h-0 grow overflow-y-auto overscroll-contain px-3">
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
