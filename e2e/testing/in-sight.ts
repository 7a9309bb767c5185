import type { Locator } from 'playwright-core';

/** Neither scrolled away nor covered, as the page is now: Playwright would scroll to it first. */
export const isInSight = (element: Locator) =>
  element.evaluate((node) => {
    const { x, y, width, height } = node.getBoundingClientRect();
    return node.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
