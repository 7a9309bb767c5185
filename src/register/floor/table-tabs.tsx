/*
 * Shows a row of buttons for switching between the tabs of one table, and nothing when the table
 * has fewer than two. A click only changes the selected tab id in the shared store; the current
 * tab is marked by comparing ids with the `tab` prop.
 */
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useTabTable } from './use-tab-table';

/** From one tab of a table to the next. */
export function TableTabs({ tab }: { tab: Tab }) {
  const setSelectedTabId = useTabsUIStore((state) => state.setSelectedTabId);
  const { tabs = [] } = useTabTable(tab) ?? {};
  if (tabs.length < 2) return null;
  return (
    <nav className="flex shrink-0 gap-2 overflow-x-auto border-b px-4 py-2">
      {tabs.map(({ id, customerName }) => (
        <Button
          key={id}
          variant="outline"
          aria-current={id === tab.id || undefined}
          title={customerName}
          className="max-w-44 rounded-full"
          onClick={() => setSelectedTabId(id)}
        >
          <span className="truncate">{customerName}</span>
        </Button>
      ))}
    </nav>
  );
}
