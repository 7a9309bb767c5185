import { type MouseEvent, type PointerEvent, useState } from 'react';
import { afterPaint } from '../../platform/after-paint';
import { afterMenu } from '../../ui/dropdown-menu';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import type { FloorProps } from './floor-props';
import { OpenTabAtTable } from './open-tab-at-table';
import { RenameTableDialog } from './rename-table-dialog';
import { TableContextMenu } from './table-context-menu';
import { TableTile } from './table-tile';
import { useLongPress } from './use-long-press';

/** One at a time, each for the table last touched. */
type Overlay = { kind: 'menu'; openedFrom: HTMLElement } | { kind: 'name' } | { kind: 'free' };

const tableIdOf = (element: Element) =>
  element.closest<HTMLElement>('[data-table-id]')?.dataset.tableId ?? null;

/** The floor during the evening: a tap shows the table's tab, or offers to open one. */
export function TablesToServe({ seatings, size }: FloorProps) {
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const [overlay, setOverlay] = useState<(Overlay & { tableId: string }) | null>(null);
  const close = () => setOverlay(null);
  const seatingOf = (tableId?: string) => seatings.find(({ table }) => table.id === tableId);

  const openMenu = (openedFrom: HTMLElement) => {
    const tableId = tableIdOf(openedFrom);
    if (tableId) setOverlay({ kind: 'menu', tableId, openedFrom });
  };
  const { armedTarget, handlers, consumeClick } = useLongPress('[data-table-button]', openMenu);
  const armedId = armedTarget && tableIdOf(armedTarget);

  const tap = (event: MouseEvent) => {
    const element = event.target as Element;
    const options = element.closest<HTMLElement>('[data-table-options]');
    const tableId = tableIdOf(element);
    if (options) openMenu(options);
    else if (tableId && !consumeClick()) {
      // Its ring lies beneath what the tap brings up.
      afterPaint(() => setSelectedId(tableId));
      const tabId = seatingOf(tableId)?.summary.firstTabId;
      if (tabId) useTabsUIStore.getState().openTableTab(tabId);
      else setOverlay({ kind: 'free', tableId });
    }
  };

  const press = (event: PointerEvent) => {
    handlers.onPointerDown(event);
    const tableId = tableIdOf(event.target as Element) ?? undefined;
    const tabId = seatingOf(tableId)?.summary.firstTabId;
    if (tabId) useTabsUIStore.getState().drawTableTab(tabId);
  };

  // Another device may have removed it meanwhile.
  const { table, summary } = seatingOf(overlay?.tableId) ?? {};
  return (
    <div className="relative" style={size}>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the tables in it are buttons, whose keys click. */}
      <ul {...handlers} onPointerDown={press} onClick={tap} className="size-full">
        {seatings.map(({ table: { id, positionX, positionY }, summary }) => (
          <TableTile
            key={id}
            tableId={id}
            x={positionX}
            y={positionY}
            {...summary}
            isSelected={id === selectedId}
            isArmed={id === armedId}
            isMenuOpen={overlay?.kind === 'menu' && overlay.tableId === id}
          />
        ))}
      </ul>
      {table && overlay?.kind === 'menu' && (
        <TableContextMenu
          table={table}
          isOccupied={summary?.isOccupied ?? false}
          openedFrom={overlay.openedFrom}
          onRename={afterMenu(() => setOverlay({ kind: 'name', tableId: table.id }))}
          onClose={close}
        />
      )}
      {table && overlay?.kind === 'name' && <RenameTableDialog table={table} onClose={close} />}
      {table && overlay?.kind === 'free' && <OpenTabAtTable table={table} onClose={close} />}
    </div>
  );
}
