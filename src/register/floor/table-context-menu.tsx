import { Lock } from 'lucide-react';
import { useLayoutEffect, useState } from 'react';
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
import { assignTabsToTable } from './table-writes';
import { useCanChangeFloor, useIsFloorLocked } from './use-floor-lock';
import { useFloorWrite } from './use-floor-write';

type TableContextMenuProps = {
  table: FloorTable;
  isOccupied: boolean;
  /** The button or the table that it was opened from. */
  openedFrom: HTMLElement;
  onRename: () => void;
  onRemove: () => void;
  onClose: () => void;
};

/**
 * What can be done with a table, beside its options button: guests are seated while the floor is
 * locked, and the table itself is changed while it is not. A phone, without a lock, does both.
 */
export function TableContextMenu({
  table,
  isOccupied,
  openedFrom,
  onRename,
  onRemove,
  onClose,
}: TableContextMenuProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  const isLocked = useIsFloorLocked();
  const canChange = useCanChangeFloor();
  const [corner] = useState(() => cornerOf(openedFrom));
  const { data: openTabs = [] } = useTabsQuery();
  // Whoever pays another day keeps no table busy.
  const tabsToSeat = isOccupied || !isLocked ? [] : openTabs.filter(({ isCredit }) => !isCredit);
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
        <span aria-hidden className="pointer-events-none fixed size-6" style={corner} />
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
        {isLocked && (
          <>
            <DropdownMenuItem disabled={!isOccupied} onSelect={() => assign([])}>
              {translator('Global.unassign')}
            </DropdownMenuItem>
            <DropdownMenuSeparator />
          </>
        )}
        <DropdownMenuItem disabled={!canChange} onSelect={onRename}>
          {translator('TablesView.editTable')}
          {!canChange && <Lock className="ml-auto" />}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem className="text-destructive" disabled={!canChange} onSelect={onRemove}>
          {translator('TablesView.removeTable')}
          {!canChange && <Lock className="ml-auto" />}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

/** Where its options button is: a table is held anywhere to open its menu. */
function cornerOf(openedFrom: HTMLElement) {
  const tile = openedFrom.closest('[data-table-id]')?.getBoundingClientRect();
  return tile && { left: tile.right - 24, top: tile.top };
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
