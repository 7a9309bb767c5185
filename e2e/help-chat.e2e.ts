import { expect, test } from 'vitest';
import { openSignedIn } from './testing/open';

test('a broken line to the help chat loses no question', async () => {
  const page = await openSignedIn('/clients');
  await page.getByRole('button', { name: /Ana Mora/ }).click();
  await page.getByRole('menuitem', { name: 'Support chat' }).click();
  const question = page.getByRole('textbox', { name: 'Message' });
  await page.route('**/chat', (route) => route.abort());
  await question.fill('How do I split a bill?');
  await question.press('Enter');
  await page.getByText("We couldn't reach the support service").waitFor();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Retry' }).click();
  const log = page.getByRole('log');
  await log.getByRole('listitem').getByText('Create Split Tab').waitFor();
  expect(await log.getByText('How do I split a bill?').count()).toBe(1);
  await question.press('Escape');
  await question.waitFor({ state: 'hidden' });
});
