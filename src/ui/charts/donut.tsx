import { arc, type PieArcDatum, pie } from 'd3-shape';
import { useState } from 'react';
import { ChartFrame, type ChartPoint, type ChartProps } from './chart-frame';

const RADIUS = 100;
const OUT_PX = 8;

const slices = pie<ChartPoint>()
  .value(({ value }) => Math.max(0, value))
  .sort(null);

const ring = arc<PieArcDatum<ChartPoint>>()
  .innerRadius(RADIUS * 0.6)
  .outerRadius(RADIUS);

/** Shares of a whole, with the names of their colours below. */
export function Donut(chart: ChartProps) {
  const { points } = chart;
  const [active, setActive] = useState<number>();
  const edge = RADIUS + OUT_PX;
  return (
    <ChartFrame {...chart} active={active} at={0.5}>
      <div aria-hidden className="flex h-[250px] flex-col justify-center gap-3">
        <svg
          aria-hidden="true"
          viewBox={`${-edge} ${-edge} ${edge * 2} ${edge * 2}`}
          className="min-h-0 w-full grow"
          onPointerLeave={({ pointerType }) => pointerType === 'mouse' && setActive(undefined)}
        >
          {slices(points).map((slice, index) => {
            const middle = (slice.startAngle + slice.endAngle) / 2;
            const out = active === index ? OUT_PX : 0;
            return (
              <path
                key={slice.data.id ?? slice.data.label}
                d={ring(slice) ?? undefined}
                fill={slice.data.color}
                className="transition-transform"
                style={{
                  transform: `translate(${Math.sin(middle) * out}px, ${-Math.cos(middle) * out}px)`,
                }}
                onPointerEnter={() => setActive(index)}
              />
            );
          })}
        </svg>
        <div className="flex flex-wrap justify-center gap-x-3 gap-y-1 text-muted-foreground text-xs">
          {points.map(({ id, label, color }) => (
            <span key={id ?? label} className="flex items-center gap-1.5">
              <i className="size-3 rounded-xs" style={{ background: color }} />
              {label}
            </span>
          ))}
        </div>
      </div>
    </ChartFrame>
  );
}
