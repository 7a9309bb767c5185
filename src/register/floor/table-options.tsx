/*
 * Keeps track of which table's options are open and renders the matching menu or dialog. A single
 * `overlay` state holds both the kind and the table's id, so two of them cannot be open together.
 * The table itself is looked up again in `seatings` on each render, so the overlay shows its
 * current data and disappears with the table.
 */
import { useState } from 'react';
import { afterMenu } from '../../ui/dropdown-menu';
import type { Seating } from './floor-props';
import { RemoveTableDialog } from './remove-table-dialog';
import { RenameTableDialog } from './rename-table-dialog';
import { TableContextMenu } from './table-context-menu';

/** One at a time, each for the table whose options were opened last. */
type Overlay = { tableId: string } & (
  | { kind: 'menu'; openedFrom: HTMLElement }
  | { kind: 'name' }
  | { kind: 'removal' }
);

/** What can be done with a table apart from serving it. */
export function useTableOptions(seatings: Seating[]) {
  const [overlay, setOverlay] = useState<Overlay | null>(null);
  const close = () => setOverlay(null);

  const openMenu = (openedFrom: HTMLElement) => {
    // The element may be the table or its options button; the id is read from the tile around it,
    // and outside a tile nothing opens.
    const { tableId } = openedFrom.closest<HTMLElement>('[data-table-id]')?.dataset ?? {};
    if (tableId) setOverlay({ kind: 'menu', tableId, openedFrom });
  };
  // This is called while rendering and returns the handler for later. The handler carries its own
  // kind and table id, because closing the menu sets `overlay` to null.
  const show = (kind: 'name' | 'removal', tableId: string) =>
    afterMenu(() => setOverlay({ kind, tableId }));

  // Another device may have removed it meanwhile.
  const seating = seatings.find(({ table }) => table.id === overlay?.tableId);
  const table = seating?.table;
  const options = table && (
    <>
      {overlay?.kind === 'menu' && (
        <TableContextMenu
          table={table}
          isOccupied={seating.summary.isOccupied}
          openedFrom={overlay.openedFrom}
          onRename={show('name', table.id)}
          onRemove={show('removal', table.id)}
          onClose={close}
        />
      )}
      {overlay?.kind === 'name' && <RenameTableDialog table={table} onClose={close} />}
      {overlay?.kind === 'removal' && <RemoveTableDialog table={table} onClose={close} />}
    </>
  );
  return { options, openMenu, menuTableId: overlay?.kind === 'menu' ? overlay.tableId : undefined };
}
