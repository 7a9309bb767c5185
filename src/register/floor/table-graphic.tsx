/*
 * Draws one table as an SVG in a coordinate space 100 units wide and `height` units tall,
 * stretched over its parent. The chairs come first, so the table top painted after them hides
 * their inner edge. Occupancy changes the colours, and the chair count decides how many chairs are
 * coloured and pushed outwards. All props are plain values, so `memo` skips a redraw when none of
 * them changed.
 */
import { memo } from 'react';
import { cn } from '../../ui/cn';

/** In the order in which guests sit down. */
const CHAIRS = [
  { x: 30, isTop: true },
  { x: 30, isTop: false },
  { x: 70, isTop: true },
  { x: 70, isTop: false },
];

type TableGraphicProps = {
  height: number;
  isOccupied: boolean;
  /**
   * Chairs fill in the order of `CHAIRS`: with 3, both left ones and the top right one are taken.
   */
  seatedChairs: number;
  isRinged: boolean;
};

/** A table from above, with a chair drawn back for each guest. */
export const TableGraphic = memo((props: TableGraphicProps) => {
  const { height, isOccupied, seatedChairs, isRinged } = props;
  return (
    <svg
      aria-hidden
      viewBox={`0 0 100 ${height}`}
      className="pointer-events-none absolute inset-0 size-full overflow-visible"
    >
      {CHAIRS.map((chair, index) => (
        <Chair
          key={`${chair.x} ${chair.isTop}`}
          {...chair}
          tableHeight={height}
          isSeated={index < seatedChairs}
        />
      ))}
      <rect x="2" y="9" width="96" height={height - 14} rx="10" className="fill-black/15" />
      <rect
        x="2.5"
        y="7.5"
        width="95"
        height={height - 15}
        rx="9.5"
        className={isOccupied ? 'fill-table stroke-card' : 'fill-card stroke-input'}
      />
      <rect
        x="6.5"
        y="11.5"
        width="87"
        height={height - 23}
        rx="5.5"
        className={cn('fill-none', isOccupied ? 'stroke-white/30' : 'stroke-border')}
      />
      <rect
        x="-1"
        y="4"
        width="102"
        height={height - 8}
        rx="13"
        strokeWidth="2"
        className={cn('fill-none stroke-ring group-focus-visible:inline', !isRinged && 'hidden')}
      />
    </svg>
  );
});

type ChairProps = { x: number; isTop: boolean; tableHeight: number; isSeated: boolean };

function Chair({ x, isTop, tableHeight, isSeated }: ChairProps) {
  // The bottom chair mirrors the top one. At a height of 70 its seat starts at 53.5 and, being 14
  // tall, ends at 67.5, which is 2.5 from the edge just as the top seat is. `bend` is the control
  // point that curves the back outwards, here 71.5.
  const [seat, back, bend] = isTop
    ? [2.5, 3.5, -1.5]
    : [tableHeight - 16.5, tableHeight - 3.5, tableHeight + 1.5];
  return (
    <g
      className={cn(
        'transition-transform duration-300',
        isSeated ? 'fill-table stroke-table' : 'fill-secondary stroke-input/60',
        isSeated && (isTop ? '-translate-y-1.5' : 'translate-y-1.5'),
      )}
    >
      <rect x={x - 12} y={seat} width="24" height="14" rx="4" stroke="none" />
      <path
        d={`M ${x - 11} ${back} Q ${x} ${bend} ${x + 11} ${back}`}
        fill="none"
        strokeWidth="4"
        strokeLinecap="round"
      />
    </g>
  );
}
