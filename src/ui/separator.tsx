/*
 * Draws a thin line, horizontal or vertical, on the Radix separator.
 */
import * as SeparatorPrimitive from 'radix-ui/separator';
import type { ComponentProps } from 'react';
import { cn } from './cn';

/**
 * Decorative by default, so screen readers pass over it; set decorative to false where the line
 * really divides content.
 */
export function Separator({
  className,
  orientation = 'horizontal',
  decorative = true,
  ...props
}: ComponentProps<typeof SeparatorPrimitive.Root>) {
  return (
    <SeparatorPrimitive.Root
      orientation={orientation}
      decorative={decorative}
      className={cn(
        'shrink-0 bg-border',
        orientation === 'horizontal' ? 'h-px w-full' : 'h-full w-px',
        className,
      )}
      {...props}
    />
  );
}
