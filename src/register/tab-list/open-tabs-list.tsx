/*
 * Lists the tabs it is given, in their order, and keeps the selected one in sight, or shows
 * NoOpenTabs when there are none. The selection comes from the store, not from the props.
 */
import { memo, useEffect, useRef } from 'react';
import { currentTime } from '../../platform/clock';
import { getBusinessDayKey } from '../../tabs/business-day';
import type { Tab } from '../../tabs/tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { NoOpenTabs } from './no-open-tabs';
import { OpenTabRow } from './open-tab-row';

type OpenTabsListProps = { tabs: Tab[]; onSelect: (tabId: string) => void };

export const OpenTabsList = memo(({ tabs, onSelect }: OpenTabsListProps) => {
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const list = useRef<HTMLUListElement>(null);

  // A tab that was opened or split off just now may lie outside the part in sight.
  useEffect(() => {
    // This follows the selected id and not the tabs, so an incoming order does not pull back a
    // list that somebody has scrolled. A selected tab that is not listed finds no row, and nothing
    // moves.
    if (!selectedTabId) return;
    list.current?.querySelector('[aria-current]')?.scrollIntoView({ block: 'nearest' });
  }, [selectedTabId]);

  const today = getBusinessDayKey(currentTime());
  if (tabs.length === 0) return <NoOpenTabs />;
  return (
    <ul ref={list} className="grid gap-0.5 p-1.5 md:max-lg:grid-cols-2 md:max-lg:gap-x-3">
      {tabs.map((tab) => (
        <OpenTabRow
          key={tab.id}
          tab={tab}
          today={today}
          isSelected={tab.id === selectedTabId}
          onSelect={onSelect}
        />
      ))}
    </ul>
  );
});
