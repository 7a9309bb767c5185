import type { ComponentType, RefObject } from 'react';

/*
 * What other areas bring to the frame around the pages. An area that stands puts its part here; null
 * shows nothing at all.
 */

/** In the header: orders from outside that wait to be accepted. */
export const ExternalOrdersButton: ComponentType | null = null;

/** Opened from the user menu; a module of its own, fetched by `lazy`. */
export const HelpChat: ComponentType<{
  open: boolean;
  onOpenChange: (open: boolean) => void;
  returnFocusRef: RefObject<HTMLElement | null>;
}> | null = null;
