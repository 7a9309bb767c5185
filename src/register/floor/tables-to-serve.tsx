/*
 * Draws a room's tables as tiles in one list, whose own handlers sort out presses, taps and holds
 * for all of them. A press already asks the store to draw the table's first tab, and the click
 * that follows opens it. For a table without a tab, the click shows the dialog that opens one. A
 * long press and a tap on a tile's options both end in onOpenMenu instead.
 */
import { type MouseEvent, type PointerEvent, useState } from 'react';
import { afterPaint } from '../../platform/after-paint';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import type { FloorProps } from './floor-props';
import { OpenTabAtTable } from './open-tab-at-table';
import { TableTile } from './table-tile';
import { useLongPress } from './use-long-press';

const tableIdOf = (element: Element) =>
  element.closest<HTMLElement>('[data-table-id]')?.dataset.tableId;

/** The floor during the evening: a tap shows the table's tab, or offers to open one. */
export function TablesToServe({ seatings, view, menuTableId, onOpenMenu }: FloorProps) {
  const [selectedId, setSelectedId] = useState<string>();
  const [freeId, setFreeId] = useState<string>();
  const seatingOf = (tableId?: string) => seatings.find(({ table }) => table.id === tableId);
  const { armedTarget, handlers, consumeClick } = useLongPress('[data-table-button]', onOpenMenu);
  const armedId = armedTarget && tableIdOf(armedTarget);

  const tap = (event: MouseEvent) => {
    const element = event.target as Element;
    const options = element.closest<HTMLElement>('[data-table-options]');
    const tableId = tableIdOf(element);
    // Options come first, because they lie within a table and would count as a tap on it.
    // consumeClick clears its mark as it is read, so it can be asked only once per click.
    if (options) onOpenMenu(options);
    else if (tableId && !consumeClick()) {
      // Its ring lies beneath what the tap brings up.
      afterPaint(() => setSelectedId(tableId));
      const tabId = seatingOf(tableId)?.summary.firstTabId;
      if (tabId) useTabsUIStore.getState().openTableTab(tabId);
      else setFreeId(tableId);
    }
  };

  // Takes the place of the onPointerDown among the spread handlers, so it has to call that one
  // itself; otherwise no long press would begin.
  const press = (event: PointerEvent) => {
    handlers.onPointerDown(event);
    const tabId = seatingOf(tableIdOf(event.target as Element))?.summary.firstTabId;
    if (tabId) useTabsUIStore.getState().drawTableTab(tabId);
  };

  // Looked up anew on each render, so the dialog goes away when its table leaves the seatings.
  const freeTable = seatingOf(freeId)?.table;
  return (
    <>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the tables in it are buttons, whose keys click. */}
      <ul
        {...handlers}
        onPointerDown={press}
        onClick={tap}
        className="relative"
        style={{ width: view.width, height: view.height }}
      >
        {seatings.map(({ table: { id, positionX, positionY }, summary }) => (
          <TableTile
            key={id}
            tableId={id}
            positionX={positionX}
            positionY={positionY}
            view={view}
            {...summary}
            isSelected={id === selectedId}
            isArmed={id === armedId}
            isMenuOpen={id === menuTableId}
          />
        ))}
      </ul>
      {freeTable && <OpenTabAtTable table={freeTable} onClose={() => setFreeId(undefined)} />}
    </>
  );
}
