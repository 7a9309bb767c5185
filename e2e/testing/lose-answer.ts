import type { Page } from 'playwright-core';

/** The next write to an address does everything it should, and its answer never arrives. */
export const loseAnswer = (page: Page, address: string) =>
  page.evaluate((wanted) => {
    const { fetch } = window;
    window.fetch = async (...call) => {
      const answer = await fetch(...call);
      // The page may read the same address by itself at any time.
      const isRead = (call[1]?.method ?? 'GET') === 'GET';
      if (isRead || !answer.url.includes(wanted)) return answer;
      window.fetch = fetch;
      throw new TypeError('Failed to fetch');
    };
  }, address);
