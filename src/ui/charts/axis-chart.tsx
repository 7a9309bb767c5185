import { scaleLinear } from 'd3-scale';
import { type PointerEvent, useState } from 'react';
import { cn } from '../cn';
import { AreaLine } from './area-line';
import { Bars } from './bars';
import { ChartFrame, type ChartProps } from './chart-frame';

const TOP_PX = 8;

type AxisChartProps = ChartProps & {
  /** A smooth line over a filled area, in place of bars. */
  line?: boolean;
  height?: number;
  tick: (value: number) => string;
  /** Where half a step has no meaning, as for a number of sales. */
  wholeSteps?: boolean;
  /** Names are all written out; hours and days may leave some out. */
  hasNames?: boolean;
};

/** Values side by side, over an axis from 0. */
export function AxisChart({
  line = false,
  height = 250,
  tick,
  wholeSteps = false,
  hasNames = false,
  ...chart
}: AxisChartProps) {
  const { points } = chart;
  const [active, setActive] = useState<number>();
  const largest = Math.max(0, ...points.map(({ value }) => value)) || 1;
  const scale = scaleLinear([0, largest], [height - TOP_PX, TOP_PX]).nice(4);
  const steps = scale.ticks(4).filter((step) => !wholeSteps || Number.isInteger(step));
  const longest = steps
    .map(tick)
    .reduce((one, other) => (other.length > one.length ? other : one), '');
  const slot = 100 / Math.max(1, points.length);

  const follow = (event: PointerEvent<HTMLElement>) => {
    const { left, width } = event.currentTarget.getBoundingClientRect();
    const index = Math.floor(((event.clientX - left) / width) * points.length);
    setActive(points[index] && index);
  };
  const Drawing = line ? AreaLine : Bars;

  return (
    <ChartFrame {...chart} active={active} at={((active ?? 0) + 0.5) / points.length}>
      <div aria-hidden className="grid grid-cols-[auto_minmax(0,1fr)]">
        <div className="relative min-w-12 whitespace-nowrap text-[11px] text-muted-foreground">
          {/* As wide as its longest text. */}
          <span className="invisible block h-0 pr-2">{longest}</span>
          {steps.map((step) => (
            <span
              key={step}
              className="absolute right-2 -translate-y-1/2"
              style={{ top: scale(step) }}
            >
              {tick(step)}
            </span>
          ))}
        </div>
        <div
          className="touch-pan-y"
          onPointerDown={follow}
          onPointerMove={follow}
          onPointerLeave={({ pointerType }) => pointerType === 'mouse' && setActive(undefined)}
        >
          <svg
            aria-hidden
            width="100%"
            height={height}
            className="block overflow-visible text-primary"
          >
            {steps.map((step) => (
              <line
                key={step}
                className="stroke-border"
                x2="100%"
                y1={scale(step)}
                y2={scale(step)}
              />
            ))}
            <Drawing points={points} yOf={scale} height={height} active={active} />
          </svg>
        </div>
        <div className="col-start-2 flex">
          {points.map(({ id, label }, index) => (
            <span
              key={id ?? label}
              className={cn(
                'flex justify-center text-[11px] text-muted-foreground',
                labelLook(index, points.length, hasNames),
              )}
              style={{ width: `${slot}%` }}
            >
              <span>{label}</span>
            </span>
          ))}
        </div>
      </div>
    </ChartFrame>
  );
}

/** Names stand upright where their columns are narrow; of hours and days every second one stays. */
function labelLook(index: number, count: number, hasNames: boolean) {
  if (hasNames) {
    return 'px-0.5 pt-1 text-center leading-tight *:line-clamp-2 *:break-words @max-3xl:*:line-clamp-none @max-3xl:*:h-24 @max-3xl:*:rotate-180 @max-3xl:*:truncate @max-3xl:*:text-right @max-3xl:*:[writing-mode:vertical-rl]';
  }
  const every = Math.ceil(count / 12);
  if (index % every > 0) return 'whitespace-nowrap *:invisible';
  return cn('whitespace-nowrap', count > 6 && index % (2 * every) > 0 && '@max-2xl:*:invisible');
}
