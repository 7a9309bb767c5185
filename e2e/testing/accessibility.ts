import axe from 'axe-core';
import type { Page } from 'playwright-core';

/** What keeps someone from reading or using the page, low contrast among it. */
export async function accessibilityFaults(page: Page) {
  await page.evaluate(axe.source);
  return page.evaluate(async () => {
    const { axe: checker } = window as unknown as { axe: typeof axe };
    const { violations } = await checker.run({
      runOnly: ['wcag2a', 'wcag2aa', 'wcag21aa'],
      // Browsers let the keyboard into an area that scrolls by themselves.
      rules: { 'scrollable-region-focusable': { enabled: false } },
    });
    return violations.flatMap(({ id, nodes }) =>
      nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
    );
  });
}
