/*
 * Turns the pointer events of the floor into the move of one table. Pressing a tile keeps the
 * place of table and pointer in a ref, each move works out a snapped place from that start and
 * puts it into state to be drawn, and letting go clears both.
 */
import { type PointerEvent, useRef, useState } from 'react';
import { snapToFloor } from './floor-geometry';
import type { FloorView } from './floor-view';

type Drag = { tableId: string; x: number; y: number };
type Start = Drag & { pointerId: number; clientX: number; clientY: number };

/** Moves a table with a finger or the mouse, on the grid. It is reported once, when let go. */
export function useTableDrag(
  { width, height, zoom }: FloorView,
  onDragEnd: (tableId: string, x: number, y: number) => void,
) {
  const [drag, setDrag] = useState<Drag | null>(null);
  const start = useRef<Start | null>(null);

  // Null without a drag, and for any pointer other than the one that began it.
  const placeOf = (event: PointerEvent): Drag | null => {
    if (start.current?.pointerId !== event.pointerId) return null;
    const { tableId, x, y, clientX, clientY } = start.current;
    // The pointer moves in screen pixels, the table in units of the floor: at a zoom of 0.5, 30
    // pixels to the right add 60 to x before it snaps.
    const to = {
      x: x + (event.clientX - clientX) / zoom,
      y: y + (event.clientY - clientY) / zoom,
    };
    return { tableId, ...snapToFloor(to, { width: width / zoom, height: height / zoom }) };
  };

  const end = () => {
    start.current = null;
    setDrag(null);
  };

  const handlers = {
    onPointerDown: (event: PointerEvent) => {
      if (!event.isPrimary || event.button !== 0) return;
      const element = event.target as Element;
      const tile = element.closest<HTMLElement>('[data-table-id]');
      if (!tile || element.closest('[data-table-options]')) return;
      const { tableId = '', x, y } = tile.dataset;
      event.preventDefault();
      event.currentTarget.setPointerCapture(event.pointerId);
      const place = { tableId, x: Number(x), y: Number(y) };
      const { pointerId, clientX, clientY } = event;
      start.current = { ...place, pointerId, clientX, clientY };
      setDrag(place);
    },
    onPointerMove: (event: PointerEvent) => {
      const place = placeOf(event);
      // Within one step of the grid there is nothing new to draw.
      if (place && !(place.x === drag?.x && place.y === drag.y)) setDrag(place);
    },
    onPointerUp: (event: PointerEvent) => {
      if (start.current?.pointerId !== event.pointerId) return;
      // Read before end() empties the ref. The drag compared below is still the one of the last
      // render, and a table back at its start is not reported.
      const { x, y } = start.current;
      end();
      if (drag && (drag.x !== x || drag.y !== y)) onDragEnd(drag.tableId, drag.x, drag.y);
    },
    onPointerCancel: end,
  };

  return { drag, handlers };
}
