import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { openSignedIn } from './testing/open';

test('a customer is saved once, with the discount of a frequent one', async () => {
  const page = await openSignedIn('/clients');
  const form = page.getByRole('dialog', { name: 'Client' });
  const fill = async (identification: string) => {
    await press(page, 'Add Client');
    await form.getByLabel('Identification *').fill(identification);
    await expect.poll(() => form.getByLabel('Name *').inputValue()).not.toBe('');
    await form.getByLabel('Email').fill('cliente@example.com');
    for (const [list, option] of Object.entries({
      Province: 'Limón',
      Canton: 'Talamanca',
      District: 'Cahuita',
    })) {
      await form.getByLabel(list).click();
      await page.getByRole('option', { name: option }).click();
    }
  };
  await fill('3-102-000003');
  await form.getByLabel('Frequent customer').click();
  await form.getByLabel('Fixed discount').fill('100,5');
  await form.getByText('Discount must be between 0 and 100.').waitFor();
  await form.getByLabel('Fixed discount').fill('12,5');
  await form.getByRole('button', { name: 'Save' }).dblclick();
  await form.waitFor({ state: 'hidden' });
  await page.getByText('12.5%').waitFor();

  // Somebody else had the same idea: what was typed stays.
  await fill('3102000003');
  await form.getByRole('button', { name: 'Save' }).click();
  await page.getByText('A client with this identification already exists.').waitFor();
  expect(await form.getByLabel('Email').inputValue()).toBe('cliente@example.com');
  await form.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('textbox', { name: /Search clients/ }).fill('cafetalera');
  await page.getByText('Comercial Las Brumas').waitFor({ state: 'hidden' });
  await page.getByText(/^CAFETALERA/).click();
  await page.getByRole('dialog').getByText('Limón, Talamanca, Cahuita').waitFor();
});

test('the name of a new tab is typed at once, though saved customers come first', async () => {
  const page = await openSignedIn('/tabs');
  await press(page, 'New Tab');
  // Only from the second time on are they sure to be there when the dialog opens.
  await page.getByText('Search client...').waitFor();
  await press(page, 'Close');
  await press(page, 'New Tab');
  await page.keyboard.type('Don Beto');
  expect(await page.getByLabel('Customer Name').inputValue()).toBe('Don Beto');
});
