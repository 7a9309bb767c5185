/** The look that menus, lists and popovers share. */
export const floatingPanel =
  'rounded-md border bg-popover text-popover-foreground shadow-md outline-none origin-(--radix-popper-transform-origin) duration-100 data-[state=open]:animate-in data-[state=closed]:animate-out data-[state=open]:fade-in-0 data-[state=closed]:fade-out-0 data-[state=open]:zoom-in-95 data-[state=closed]:zoom-out-95 data-[side=bottom]:slide-in-from-top-1 data-[side=left]:slide-in-from-right-1 data-[side=right]:slide-in-from-left-1 data-[side=top]:slide-in-from-bottom-1';

/** One row of a menu or list; its highlight follows the finger, the mouse and the arrow keys. */
export const listRow =
  'relative flex min-h-8 cursor-default select-none items-center gap-2 rounded-sm px-2 py-1.5 text-sm outline-none pointer-coarse:min-h-11 data-highlighted:bg-accent data-highlighted:text-accent-foreground data-disabled:pointer-events-none data-disabled:opacity-50 [&_svg]:size-4 [&_svg]:shrink-0';

/** On a phone a panel stays clear of the edge, as the page does. */
export const SCREEN_EDGE_PX = 8;
