/*
 * Draws an animated loading sign as an inline picture. A dark bolt lies below and a golden copy
 * above it, which shows only where the clip rectangle covers it; the movement itself is left to
 * the stylesheet, through the class names.
 */
import { cva, type VariantProps } from 'class-variance-authority';
import { type ComponentProps, useId } from 'react';
import { cn } from './cn';

/**
 * Spans 200 by 365 units, from 0,0 to the tip at the bottom. The clip rectangle and the tight view
 * box repeat these numbers, so they change together.
 */
const BOLT_PATH = 'M128 0 0 208h78L56 365 200 138h-86z';

export const boltLoaderVariants = cva('bolt-loader', {
  variants: {
    size: {
      xs: 'bolt-loader--xs',
      sm: 'bolt-loader--sm',
      md: 'bolt-loader--md',
      lg: 'bolt-loader--lg',
    },
    ringAndSpin: { true: 'bolt-loader--ring-and-spin', false: '' },
  },
  defaultVariants: { size: 'md', ringAndSpin: true },
});

/** A lightning bolt that fills, for pages and panels that are loading. */
export function BoltLoader({
  size = 'md',
  ringAndSpin = true,
  className,
  ...props
}: ComponentProps<'div'> & VariantProps<typeof boltLoaderVariants>) {
  // Ids are shared by the whole page, so each loader needs its own, or one bolt could be clipped
  // by the rectangle of another.
  const clipId = `bolt-fill-clip-${useId()}`;
  // With the ring the view box gets a margin of 40 units on each side: 200 + 80 = 280 wide and 365
  // + 80 = 445 high.
  return (
    <div className={cn(boltLoaderVariants({ size, ringAndSpin }), className)} {...props}>
      <svg aria-hidden="true" viewBox={ringAndSpin ? '-40 -40 280 445' : '0 0 200 365'}>
        <defs>
          <clipPath id={clipId}>
            <rect className="bolt-fill-clip-rect" width="200" height="365" />
          </clipPath>
        </defs>
        {ringAndSpin && <circle className="bolt-ring" cx="100" cy="182.5" r="228" />}
        <g className="bolt-inner">
          <path className="bolt-bg" d={BOLT_PATH} fill="#333333" />
          <path className="bolt-fill" d={BOLT_PATH} fill="#E5AC47" clipPath={`url(#${clipId})`} />
        </g>
      </svg>
    </div>
  );
}
