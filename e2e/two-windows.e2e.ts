import { test } from 'vitest';
import { openRegister } from './testing/open';

test('leaving in one window takes the other one to the sign-in page, too', async () => {
  const stays = await openRegister();
  await stays.getByText('Select a tab to view details').waitFor();

  const leaves = await stays.context().newPage();
  await leaves.goto('/fast-switch');
  await leaves.getByRole('button', { name: 'Exit to login' }).click();
  const question = leaves.getByRole('alertdialog');
  await question.getByRole('button', { name: 'Exit to login' }).click();
  await stays.waitForURL('**/auth');
});
