/*
 * Renders the floor in its editing state, where tables are dragged to new places and their options
 * can be opened. The drag hook reports a position, which `moveTable` saves through the floor's
 * write helper. While a drag lasts, its coordinates replace the stored ones for that one tile.
 */
import type { MouseEvent } from 'react';
import type { FloorProps } from './floor-props';
import { TableTile } from './table-tile';
import { moveTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';
import { useTableDrag } from './use-table-drag';

/** Between the dots that show where tables can stand. */
const DOTS = 24;

/** The floor while somebody arranges it. */
export function TablesToMove({ seatings, view, menuTableId, onOpenMenu }: FloorProps) {
  const write = useFloorWrite();
  const { drag, handlers } = useTableDrag(view, (tableId, x, y) =>
    write('moving table', (org) => moveTable(org, tableId, { x, y })),
  );
  const tap = (event: MouseEvent) => {
    // One listener serves all tiles. The icon inside the button may be the target, so the search
    // goes upwards; a tap elsewhere on a table opens nothing.
    const options = (event.target as Element).closest<HTMLElement>('[data-table-options]');
    if (options) onOpenMenu(options);
  };
  // The dots scale with the floor: at a zoom of 0.5 they are 12 pixels apart.
  const dots = DOTS * view.zoom;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the options buttons in it click by key as well.
    <ul
      {...handlers}
      onClick={tap}
      className="relative bg-[radial-gradient(var(--input)_1px,transparent_1px)]"
      style={{ width: view.width, height: view.height, backgroundSize: `${dots}px ${dots}px` }}
    >
      {seatings.map(({ table, summary }) => {
        const dragged = drag?.tableId === table.id ? drag : undefined;
        return (
          <TableTile
            key={table.id}
            tableId={table.id}
            positionX={dragged?.x ?? table.positionX}
            positionY={dragged?.y ?? table.positionY}
            view={view}
            {...summary}
            label={undefined}
            isMenuOpen={table.id === menuTableId}
            isEditable
            isDragging={dragged !== undefined}
          />
        );
      })}
    </ul>
  );
}
