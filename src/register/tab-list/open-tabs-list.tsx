import { useEffect, useRef } from 'react';
import { useLanguage } from '../../i18n/language-context';
import { getBusinessDayKey } from '../../pos/business-day';
import { formatShortDate, formatTime } from '../../pos/dates';
import type { Tab } from '../../pos/tab';
import { useCurrency } from '../../session/use-organization';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useTabTotals } from '../workspace/use-tab-totals';
import { NoOpenTabs } from './no-open-tabs';
import { OpenTabRow } from './open-tab-row';

type OpenTabsListProps = { tabs: Tab[]; onSelect: (tabId: string) => void };

export function OpenTabsList({ tabs, onSelect }: OpenTabsListProps) {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const { calculateTotal } = useTabTotals();
  const selectedTabId = useTabsUIStore((state) => state.selectedTabId);
  const list = useRef<HTMLUListElement>(null);

  // A tab that was opened or split off just now may lie outside the part in sight.
  useEffect(() => {
    if (!selectedTabId) return;
    list.current?.querySelector('[aria-current]')?.scrollIntoView({ block: 'nearest' });
  }, [selectedTabId]);

  const today = getBusinessDayKey(new Date());
  if (tabs.length === 0) return <NoOpenTabs />;
  return (
    <ul ref={list} className="grid gap-0.5 p-1.5 md:max-lg:grid-cols-2 md:max-lg:gap-x-3">
      {tabs.map(({ id, customerName, createdAt, items, ...charges }) => (
        <OpenTabRow
          key={id}
          tabId={id}
          customerName={customerName}
          lines={`${items.length} ${translator(items.length === 1 ? 'Tabs.item' : 'Tabs.items')}`}
          total={formatAmount(calculateTotal({ items, ...charges }))}
          openedAt={
            getBusinessDayKey(createdAt) === today
              ? formatTime(createdAt, userLanguage)
              : formatShortDate(createdAt, userLanguage)
          }
          isSelected={id === selectedTabId}
          onSelect={onSelect}
        />
      ))}
    </ul>
  );
}
