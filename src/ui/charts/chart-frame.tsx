import type { ReactNode } from 'react';

export type ChartPoint = { id?: string; label: string; value: number; color?: string };

export type ChartProps = {
  /** What the chart is called by those who don't see it. */
  name: string;
  points: ChartPoint[];
  describe: (point: ChartPoint, index: number) => ReactNode;
};

type ChartFrameProps = ChartProps & {
  /** The point under the pointer. */
  active: number | undefined;
  /** Where its note stands, from 0 at the left edge to 1. */
  at: number;
  children: ReactNode;
};

/** The drawing, the note on the point under the pointer, and the figures as a table for screen readers. */
export function ChartFrame({ name, points, describe, active, at, children }: ChartFrameProps) {
  const shown = active === undefined ? undefined : points[active];
  return (
    <figure className="relative min-w-0">
      {children}
      {shown && active !== undefined && (
        <div
          aria-hidden
          className="pointer-events-none absolute top-2 z-1 rounded-md border bg-popover px-2 py-1 text-popover-foreground text-xs shadow-sm"
          style={{ left: `${at * 100}%`, transform: `translateX(-${at * 100}%)` }}
        >
          <b className="block">{shown.label}</b>
          {describe(shown, active)}
        </div>
      )}
      {/* In a box: a table can't be made narrower than its text, and would widen the page. */}
      <div className="sr-only">
        <table>
          <caption>{name}</caption>
          <tbody>
            {points.map((point, index) => (
              <tr key={point.id ?? point.label}>
                <th scope="row">{point.label}</th>
                <td>{describe(point, index)}</td>
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </figure>
  );
}
