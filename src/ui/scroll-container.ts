import { createContext } from 'react';

/**
 * The element that scrolls the page around a part. A layout whose content area scrolls by itself
 * offers that element here; null stands for the window.
 */
export const ScrollContainer = createContext<HTMLElement | null>(null);
