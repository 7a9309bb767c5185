import { useLayoutEffect } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useTabsQuery } from '../../outbox/open-tabs';
import type { Tab } from '../../tabs/tab';
import type { FloorTable } from '../../tabs/tables/floor-table';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { shieldTap } from '../../ui/tap-shield';
import { assignTabsToTable, removeTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';

type TableContextMenuProps = {
  table: FloorTable;
  isOccupied: boolean;
  /** The button or the table that it was opened from. */
  openedFrom: HTMLElement;
  onRename: () => void;
  onClose: () => void;
};

/** What can be done with a table, beside its options button. */
export function TableContextMenu({
  table,
  isOccupied,
  openedFrom,
  onRename,
  onClose,
}: TableContextMenuProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  const { data: openTabs = [] } = useTabsQuery();
  // Whoever pays another day keeps no table busy.
  const tabsToSeat = isOccupied ? [] : openTabs.filter(({ isCredit }) => !isCredit);
  const rows = tabsToSeat.map(({ id }) => id).join();
  // Another register opens a tab or seats the table, and "Remove Table" is where a guest was.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the rows are what moves.
  useLayoutEffect(() => {
    shieldTap();
    return shieldTap;
  }, [rows]);
  const assign = (tabIds: string[]) =>
    write('assigning tabs to table', (org) => assignTabsToTable(org, table.id, tabIds));

  return (
    <DropdownMenu open onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DropdownMenuTrigger asChild>
        <span
          aria-hidden
          className="pointer-events-none absolute size-6"
          style={{ left: table.positionX + 83, top: table.positionY - 2 }}
        />
      </DropdownMenuTrigger>
      <DropdownMenuContent
        align="end"
        className="max-h-[min(24rem,var(--radix-dropdown-menu-content-available-height))] min-w-48"
        onCloseAutoFocus={(event) => {
          event.preventDefault();
          openedFrom.focus({ preventScroll: true });
        }}
      >
        {tabsToSeat.length > 0 && (
          <TabsToSeat tabs={tabsToSeat} onAssign={(tabId) => assign([tabId])} />
        )}
        <DropdownMenuItem disabled={!isOccupied} onSelect={() => assign([])}>
          {translator('Global.unassign')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={onRename}>
          {translator('TablesView.editTable')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem
          className="text-destructive"
          onSelect={() => write('removing table', (org) => removeTable(org, table.id))}
        >
          {translator('TablesView.removeTable')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

type TabsToSeatProps = { tabs: Tab[]; onAssign: (tabId: string) => void };

function TabsToSeat({ tabs, onAssign }: TabsToSeatProps) {
  const translator = useTranslator();
  return (
    <>
      <DropdownMenuLabel>{translator('Global.assign')}:</DropdownMenuLabel>
      <DropdownMenuSeparator />
      {tabs.map(({ id, customerName }) => (
        <DropdownMenuItem key={id} onSelect={() => onAssign(id)}>
          {customerName}
        </DropdownMenuItem>
      ))}
      <DropdownMenuSeparator />
    </>
  );
}
