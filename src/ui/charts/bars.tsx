import type { ChartPoint } from './chart-frame';

export type DrawingProps = {
  points: ChartPoint[];
  yOf: (value: number) => number;
  height: number;
  active: number | undefined;
};

export function Bars({ points, yOf, active }: DrawingProps) {
  const slot = 100 / Math.max(1, points.length);
  return points.map(({ id, label, value, color = 'currentColor' }, index) => {
    const barHeight = Math.max(0, yOf(0) - yOf(value));
    return (
      <rect
        key={id ?? label}
        x={`${(index + 0.1) * slot}%`}
        width={`${slot * 0.8}%`}
        y={yOf(0) - barHeight}
        height={barHeight}
        rx={Math.min(6, barHeight / 2)}
        fill={color}
        opacity={active === undefined || active === index ? 1 : 0.7}
      />
    );
  });
}
