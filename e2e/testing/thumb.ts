import type { Page } from 'playwright-core';

/**
 * A thumb does not wait for what its first tap brings about. The taps carry the moment at which a
 * screen would have felt them: on a busy machine they are handed on later than that.
 */
export async function doubleTap(page: Page, name: string, apart: number, handedOnAfter = apart) {
  const button = page.getByRole('button', { name, exact: true });
  await button.click({ trial: true });
  const box = await button.boundingBox();
  if (!box) throw new Error(`"${name}" is not on the screen`);
  const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
  const devtools = await page.context().newCDPSession(page);
  const tapAt = (timestamp: number) =>
    Promise.all([
      devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp }),
      devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp }),
    ]);
  const start = Date.now() / 1000;
  const first = tapAt(start);
  await page.waitForTimeout(handedOnAfter);
  await Promise.all([first, tapAt(start + apart / 1000)]);
}
