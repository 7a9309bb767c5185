import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { expect, inject, test } from 'vitest';
import { press } from './testing/cashier';
import { DEMO } from './testing/demo';
import { openPage, openRegister } from './testing/open';
import { signIn } from './testing/sign-in';

async function createProject(slug: string) {
  const { dataFolder } = inject('restaurant');
  const { stdout } = await promisify(execFile)('npm', ['run', 'new-project', '--', slug], {
    env: { ...process.env, DATA_FOLDER: dataFolder },
  });
  const value = (label: string) => new RegExp(`^${label}: *(\\S+)$`, 'm').exec(stdout)?.[1] ?? '';
  return {
    url: value('Supabase URL'),
    key: value('Anon Key'),
    serviceKey: value('Service Role Key'),
  };
}

test('an empty project becomes a restaurant with something to sell', async () => {
  const project = await createProject('luna');
  const page = await openPage('/signup');
  const fill = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);

  await fill('Nombre Completo', 'Sofía Luna');
  await fill('Email', 'sofia@example.com');
  await fill('Contraseña', 'media luna');
  await fill('Confirmar contraseña', 'media');
  await press(page, 'Siguiente');
  await page.getByText('Las contraseñas no coinciden').waitFor();
  await fill('Confirmar contraseña', 'media luna');
  await press(page, 'Siguiente');

  await fill('Nombre de Organización', 'Bar Luna');
  expect(await page.getByLabel('Identificador único').inputValue()).toBe('bar-luna');
  await page.keyboard.press('Enter');

  await fill('URL de Supabase', project.url);
  await fill('Anon Key (Clave Pública)', project.key);
  await fill('Service Role Key (Clave Privada)', project.serviceKey);
  await press(page, 'Crear Cuenta');
  const summary = page.getByRole('dialog');
  await summary.getByText('bar-luna').first().waitFor({ timeout: 60_000 });
  await summary.getByRole('link', { name: 'Go to Sign In' }).click();

  await signIn(page, 'sofia@example.com', 'media luna');
  await page.getByText('Bar Luna').waitFor();
  await page.getByText('No open tabs').waitFor();

  await page.goto('/products');
  await press(page, 'Add your first product');
  await page.getByLabel('Product Name').fill('Café chorreado');
  await press(page, 'Add Category');
  await page.getByLabel('Category Name').fill('Bebidas');
  await page.keyboard.press('Enter');
  await page.getByRole('combobox', { name: 'Category' }).getByText('Bebidas').waitFor();
  await page.getByLabel(/^Price/).fill('1.200');
  await page.keyboard.press('Enter');
  await page.getByText('1,200.00').waitFor();

  // A second restaurant on a device that already serves one.
  const shared = await openRegister();
  await press(shared, DEMO.name);
  await shared.getByRole('menuitem', { name: 'Add account' }).click();
  await shared.getByLabel('Organization slug').fill('bar-luna');
  await shared.getByLabel('Email').fill('sofia@example.com');
  await shared.getByLabel('Password').fill('media luna');
  await shared.keyboard.press('Enter');
  await shared.getByRole('button', { name: 'Bar Luna' }).waitFor();

  await press(shared, 'Bar Luna');
  await shared.getByRole('menuitem', { name: `${DEMO.name} ${DEMO.email}`, exact: true }).click();
  await shared.getByLabel('Enter password').fill('media');
  await shared.keyboard.press('Enter');
  await shared.getByText('Incorrect password. Try again.').waitFor();
  await shared.getByLabel('Enter password').fill(DEMO.password);
  await shared.keyboard.press('Enter');
  await shared.getByRole('button', { name: DEMO.name }).waitFor();
});
