/*
 * Dresses the Radix popover in the shared floating look, with a root wrapped by withTapShield.
 * Trigger and anchor are passed on as they are.
 */
import * as PopoverPrimitive from 'radix-ui/popover';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { floatingPanel, SCREEN_EDGE_PX } from './floating';
import { withTapShield } from './tap-shield';

export const Popover = withTapShield(PopoverPrimitive.Root, { hearsKeys: true });
export const PopoverTrigger = PopoverPrimitive.Trigger;
export const PopoverAnchor = PopoverPrimitive.Anchor;

/**
 * Drawn through a portal, so a parent that clips its overflow does not cut it off. Its height is
 * limited to the room Radix measures, and longer content scrolls inside.
 */
export function PopoverContent({
  className,
  align = 'center',
  sideOffset = 4,
  ...props
}: ComponentProps<typeof PopoverPrimitive.Content>) {
  return (
    <PopoverPrimitive.Portal>
      <PopoverPrimitive.Content
        align={align}
        sideOffset={sideOffset}
        collisionPadding={SCREEN_EDGE_PX}
        className={cn(
          floatingPanel,
          'z-100 max-h-(--radix-popover-content-available-height) w-72 overflow-y-auto p-4',
          className,
        )}
        {...props}
      />
    </PopoverPrimitive.Portal>
  );
}
