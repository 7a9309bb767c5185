import { area, curveMonotoneX, line } from 'd3-shape';
import { useId } from 'react';
import type { DrawingProps } from './bars';

/** Drawn 100 units wide and stretched, so that it needs no measuring. */
const WIDTH = 100;

export function AreaLine({ points, yOf, height, active }: DrawingProps) {
  const gradient = useId();
  const xOf = (index: number) => ((index + 0.5) / points.length) * WIDTH;
  const places = points.map(({ value }, index): [number, number] => [
    xOf(index),
    yOf(Math.max(0, value)),
  ]);
  const stroke = points[0]?.color ?? 'currentColor';
  return (
    <>
      <linearGradient id={gradient} x1="0" x2="0" y1="0" y2="1">
        <stop offset="0" stopColor={stroke} stopOpacity="0.8" />
        <stop offset="1" stopColor={stroke} stopOpacity="0" />
      </linearGradient>
      <svg
        aria-hidden="true"
        viewBox={`0 0 ${WIDTH} ${height}`}
        preserveAspectRatio="none"
        width="100%"
        height={height}
      >
        <path
          d={area().y0(yOf(0)).curve(curveMonotoneX)(places) ?? undefined}
          fill={`url(#${gradient})`}
        />
        <path
          d={line().curve(curveMonotoneX)(places) ?? undefined}
          fill="none"
          stroke={stroke}
          strokeWidth="2"
          vectorEffect="non-scaling-stroke"
        />
      </svg>
      {active !== undefined && (
        <line
          className="stroke-muted-foreground"
          strokeDasharray="3"
          x1={`${xOf(active)}%`}
          x2={`${xOf(active)}%`}
          y1={yOf(0)}
          y2={places[active]?.[1]}
        />
      )}
    </>
  );
}
