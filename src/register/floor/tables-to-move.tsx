import type { FloorProps } from './floor-props';
import { TableTile } from './table-tile';
import { moveTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';
import { useTableDrag } from './use-table-drag';

/** The floor while somebody arranges it. */
export function TablesToMove({ seatings, size }: FloorProps) {
  const write = useFloorWrite();
  const { drag, handlers } = useTableDrag(size, (tableId, x, y) =>
    write('moving table', (org) => moveTable(org, tableId, { x, y })),
  );
  return (
    <ul
      {...handlers}
      className="relative bg-[radial-gradient(var(--input)_1px,transparent_1px)] bg-[length:24px_24px]"
      style={size}
    >
      {seatings.map(({ table, summary }) => {
        const dragged = drag?.tableId === table.id ? drag : undefined;
        return (
          <TableTile
            key={table.id}
            tableId={table.id}
            x={dragged?.x ?? table.positionX}
            y={dragged?.y ?? table.positionY}
            {...summary}
            isEditable
            isDragging={dragged !== undefined}
          />
        );
      })}
    </ul>
  );
}
