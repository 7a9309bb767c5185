import type { Page } from 'playwright-core';

/** The next call of an address does everything it should, and its answer never arrives. */
export const loseAnswer = (page: Page, address: string) =>
  page.evaluate((wanted) => {
    const { fetch } = window;
    window.fetch = async (...call) => {
      const answer = await fetch(...call);
      if (!answer.url.includes(wanted)) return answer;
      window.fetch = fetch;
      throw new TypeError('Failed to fetch');
    };
  }, address);
