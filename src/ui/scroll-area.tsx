/*
 * Wraps the Radix scroll area so that content scrolls under a drawn bar. ScrollArea places the
 * children in the viewport and adds one vertical ScrollBar.
 */
import * as ScrollAreaPrimitive from 'radix-ui/scroll-area';
import type { ComponentProps } from 'react';
import { cn } from './cn';

/**
 * Orientation sets both the layout and what Radix scrolls. touch-none keeps a finger dragging the
 * bar from panning the page.
 */
export function ScrollBar({
  className,
  orientation = 'vertical',
  ...props
}: ComponentProps<typeof ScrollAreaPrimitive.Scrollbar>) {
  return (
    <ScrollAreaPrimitive.Scrollbar
      orientation={orientation}
      className={cn(
        'flex touch-none select-none p-px',
        orientation === 'vertical' ? 'h-full w-2.5' : 'h-2.5 flex-col',
        className,
      )}
      {...props}
    >
      <ScrollAreaPrimitive.Thumb className="relative flex-1 rounded-full bg-border" />
    </ScrollAreaPrimitive.Scrollbar>
  );
}

/**
 * Props and className go to the outer root, not to the viewport, which is the element that really
 * scrolls.
 */
export function ScrollArea({
  className,
  children,
  ...props
}: ComponentProps<typeof ScrollAreaPrimitive.Root>) {
  return (
    <ScrollAreaPrimitive.Root className={cn('relative overflow-hidden', className)} {...props}>
      <ScrollAreaPrimitive.Viewport className="size-full rounded-[inherit]">
        {children}
      </ScrollAreaPrimitive.Viewport>
      <ScrollBar />
      <ScrollAreaPrimitive.Corner />
    </ScrollAreaPrimitive.Root>
  );
}
