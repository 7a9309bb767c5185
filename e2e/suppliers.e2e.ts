/*
 * Feeds supplier orders to the import dialog of ingredients and products, and defines one bundle.
 * acceptOrder opens the dialog, invoice builds the XML and drop puts a file into the input;
 * stockOf then reads the result from the database, past the page. Stock that was there before is
 * compared by difference, so its starting amount does not matter. A counter such as 2 of 5 tells
 * how many lines are chosen for saving.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { writeWorkbook } from '../src/platform/workbook/write-workbook';
import { press } from './testing/cashier';
import { loseAnswer } from './testing/lose-answer';
import { openSignedIn, PHONE } from './testing/open';
import { connectToDemo } from './testing/open-day';

const acceptOrder = async (page: Page) => {
  await press(page, 'Manage');
  await page.getByRole('menuitem', { name: 'Accept Order' }).click();
};

/**
 * Sets the file on the input itself, with no MIME type, so its kind has to be told from name or
 * content. The cast just satisfies the types: at run time Buffer.from takes an ArrayBuffer as
 * well, and turns text into UTF-8.
 */
const drop = (page: Page, name: string, content: string | ArrayBuffer = '') =>
  page
    .locator('#import-file-upload')
    .setInputFiles({ name, mimeType: '', buffer: Buffer.from(content as string) });

/**
 * Quantities are text, written as on the invoice, with a point before the decimals.
 */
type Line = { code?: string; name: string; quantity: string; unit?: string };

/**
 * Codigo occurs twice in a line, directly and inside CodigoComercial, and the supplier's code is
 * the inner one. Code and unit are left out when absent. Texts go in unescaped, so a caller must
 * not pass an ampersand or an opening angle bracket. The unit price is 1500 on all lines.
 */
const invoice = (
  number: string,
  lines: Line[],
  prefix = '',
  root = 'FacturaElectronica',
  issuer = 'Distribuidora La Sabana de Ñandú',
) => {
  const tag = (name: string, content: string) => `<${prefix}${name}>${content}</${prefix}${name}>`;
  const details = lines.map(({ code, name, quantity, unit }) =>
    tag(
      'LineaDetalle',
      tag('Codigo', '0111000000100') +
        (code ? tag('CodigoComercial', tag('Codigo', code)) : '') +
        tag('Cantidad', quantity) +
        (unit ? tag('UnidadMedida', unit) : '') +
        tag('Detalle', name) +
        tag('PrecioUnitario', '1500.00000'),
    ),
  );
  // A prefix has to be given as fe: with its colon, because that is the name declared here; the
  // root then reads fe:FacturaElectronica.
  const namespace = `xmlns${prefix ? ':fe' : ''}="urn:invoice"`;
  // The line break in front of the XML declaration is something strict parsers refuse, so the
  // import has to cope with it.
  return `\n<?xml version="1.0"?><${prefix}${root} ${namespace}>${
    tag('NumeroConsecutivo', number) +
    tag('Emisor', tag('Nombre', issuer)) +
    tag('DetalleServicio', details.join(''))
  }</${prefix}${root}>`;
};
// No other journey orders anything with it, and they run at the same time.
const milk = { code: 'LEC', name: 'LECHE 2%', quantity: '2500.000' };

/**
 * single() fails unless exactly one row has the name. A stock of null counts as 0.
 */
const stockOf = async (table: 'products' | 'ingredients', name: string) => {
  const { client } = await connectToDemo();
  const { data } = await client
    .from(table)
    .select('stock')
    .eq('name', name)
    .single()
    .throwOnError();
  return data.stock ?? 0;
};

test('a file that cannot be received is refused in one sentence', async () => {
  const page = await openSignedIn('/ingredients');
  await acceptOrder(page);
  const whole = invoice('1', [milk]);
  // The first 200 characters end inside the first invoice line, so the closing tags are missing.
  // The dialog stays open throughout, and asks for a file again after a refusal.
  for (const [name, content, sentence] of [
    ['photo.jpg', '', 'Please select a valid XML or Excel file'],
    ['half.xml', whole.slice(0, 200), 'The file is damaged'],
    ['empty.xml', '', 'The file is damaged'],
    [
      'note.xml',
      invoice('1', [milk], '', 'NotaCreditoElectronica'),
      'This is no electronic invoice',
    ],
    ['bare.xml', invoice('1', []), 'The invoice has no lines'],
    ['old.xls', 'ÐÏ', 'Invalid Excel file format'],
  ] as const) {
    await drop(page, name, content);
    // Two files in a row give the same sentence, and last() copes with both messages being on the
    // page.
    await page.getByText(sentence).last().waitFor();
    await page.getByText('Drag and drop an XML').waitFor();
  }
});

test('the list of a supplier without electronic invoices is read from a spreadsheet', async () => {
  const page = await openSignedIn('/ingredients');
  await acceptOrder(page);
  const rows = [
    ['Nombre de ingrediente', 'Cantidad a guardar'],
    ['Culantro coyote', 12],
  ];
  const sheet = {
    name: 'Pedido',
    widths: [30, 10],
    rows: rows.map((row) => ({ cells: row.map((v) => ({ v })) })),
  };
  // The app's own writer makes the workbook, so the import reads what the app itself would
  // produce.
  await drop(page, 'pedido.xlsx', await writeWorkbook('', [sheet]).arrayBuffer());
  await page.getByText('Culantro coyote').waitFor();
  expect(await page.getByLabel('Quantity: Culantro coyote').inputValue()).toBe('12');
});

test('an invoice is received once, with what the catalog did not know', async () => {
  const before = await stockOf('ingredients', 'Leche');
  const page = await openSignedIn('/ingredients', PHONE);
  await acceptOrder(page);
  const cheese = { code: 'QUE', name: 'QUESO', quantity: '900' };
  // Two have no code of the supplier, and one went back to them.
  const lines = [
    milk,
    cheese,
    { name: 'PEREJIL', quantity: '40' },
    { name: 'BOLSAS', quantity: '9' },
    { ...milk, name: 'ENVASE DEVUELTO', quantity: '-12', unit: 'Sp' },
  ];
  // Milk and cheese are known by their codes and chosen at once, hence 2. Capitals in the file
  // name and the fe: prefix must make no difference.
  await drop(page, 'FACTURA.XML', invoice('0017', lines, 'fe:'));
  await page.getByText('2 of 5').waitFor();
  // Even with a typed amount above zero, the line that came with -12 cannot be chosen.
  await page.getByLabel('Quantity: ENVASE').fill('12');
  expect(await page.getByLabel('Select row: ENVASE').isDisabled()).toBe(true);
  // It was on the invoice, and not in the van.
  await page.getByLabel('Select row: QUESO').click();
  await page.getByText('1 of 5').waitFor();
  await press(page, 'Add: PEREJIL');
  await press(page, 'Add Ingredient');
  await page.getByText('2 of 5').waitFor();
  // Closed before it was saved, it still knows what was added.
  await press(page, 'Close');
  await acceptOrder(page);
  await drop(page, 'FACTURA.XML', invoice('0017', lines, 'fe:'));
  // Milk, cheese and the parsley linked before closing: the link was kept, the unticked cheese was
  // not.
  await page.getByText('3 of 5').waitFor();
  await page.getByLabel('Select row: QUESO').click();
  // In this field the point separates thousands, so 2600 is meant; in the file it marks decimals.
  await page.getByLabel('Quantity: LECHE').fill('2.600');
  await page.getByRole('button', { name: 'Save ingredients' }).dblclick();
  await page.getByText('Pending ingredients').waitFor();
  await page.getByRole('alertdialog').getByText('ENVASE').waitFor();
  await page.getByRole('button', { name: 'Continue' }).dblclick();
  await page.getByText('2 ingredients saved').waitFor();
  expect(await stockOf('ingredients', 'PEREJIL')).toBe(40);
  // Received twice through the double clicks, it would be 5200 here and 80 above.
  expect((await stockOf('ingredients', 'Leche')) - before).toBe(2600);

  await acceptOrder(page);
  // Another file name and no prefix: the order is recognised by what it contains.
  await drop(page, 'again.xml', invoice('0017', lines));
  await page.getByText('This order was already accepted').waitFor();
  expect(await page.getByRole('button', { name: 'Save ingredients' }).isDisabled()).toBe(true);

  await page.goto('/products');
  await acceptOrder(page);
  // Received as ingredients, the same invoice is still new to the products.
  await drop(page, 'products.xml', invoice('0017', lines));
  await page.getByText('0 of 5').waitFor();
  expect(await page.getByText('This order was already accepted').count()).toBe(0);
});

test('a delivery is counted like the ingredient, or somebody says how much it is', async () => {
  const page = await openSignedIn('/ingredients');
  await acceptOrder(page);
  const lines = [
    { code: 'POL', name: 'MUSLO', quantity: '2.5', unit: 'Kg' },
    { code: 'RES', name: 'LOMO', quantity: '2', unit: 'Unid' },
    { code: 'SAC', name: 'SACO DE CARBON', quantity: '2', unit: 'Unid' },
  ];
  const butcher = 'Carnes El Corral';
  await drop(page, 'kilos.xml', invoice('0018', lines, '', 'FacturaElectronica', butcher));
  await page.getByText('1 of 3').waitFor();
  // 2.5 Kg become 2500 g, and 2.5 × 1500 / 2500 gives a cost of 1.5 per gram.
  expect(await page.getByLabel('Quantity: MUSLO').inputValue()).toBe('2500');
  expect(await page.getByLabel('Cost: MUSLO').inputValue()).toBe('1.5');
  await page.getByText('The invoice says 2 Unid. How much is it in g?').waitFor();
  // 3000 g for the 2 pieces: 2 × 1500 / 3000 = 1 per gram.
  await page.getByLabel('Quantity: LOMO').fill('3.000');
  await page.getByText('2 of 3').waitFor();
  expect(await page.getByLabel('Cost: LOMO').inputValue()).toBe('1');

  await press(page, 'In Stock: LOMO, Res');
  await page.getByRole('dialog').getByPlaceholder('Search ingredients...').fill('cerdo');
  await press(page, /^Cerdo/);
  await page.getByRole('button', { name: 'In Stock: LOMO, Cerdo' }).waitFor();

  // Nobody knows what a gram costs of what comes in sacks.
  await press(page, 'Add: SACO');
  const cost = page.getByLabel('Cost', { exact: true });
  expect(await cost.inputValue()).toBe('1500');
  await page.getByLabel('Unit of measure').click();
  await page.getByRole('option', { name: 'Grams' }).click();
  // 1500 was the price of one sack. With grams chosen it no longer applies, and the field is
  // emptied instead of converted.
  expect(await cost.inputValue()).toBe('');
});

test('an invoice from the mailbox gives a known product its code, and leaves the mailbox', async () => {
  const before = await stockOf('products', 'Té frío de limón');
  const page = await openSignedIn('/products');
  await acceptOrder(page);
  await press(page, 'Open: Licores del Valle');
  await press(page, /^Add: CERV/);
  await press(page, 'Link to an existing product');
  // Typed without accents, it must still find Té frío.
  await page.getByRole('dialog').getByPlaceholder('Search products...').fill('te frio');
  await press(page, /^Té frío/);
  await press(page, 'Update Product');
  await page.getByText('4 of 4').waitFor();

  // The first answer gets lost, and everything was saved.
  await loseAnswer(page, 'receive_supplier_order');
  // Pressed once: the page tries again by itself after the lost answer, and the stock rises by 12,
  // not by 24.
  await press(page, 'Save products');
  await page.getByText('4 products saved').waitFor();
  expect((await stockOf('products', 'Té frío de limón')) - before).toBe(12);

  await page.getByRole('radio', { name: 'Import history' }).click();
  await page.getByRole('row', { name: /Licores del Valle.*₡96,720/ }).click();
  await page.getByRole('dialog').getByText('CERVEZA NACIONAL').waitFor();
  await press(page, 'Close');
  await page.getByRole('radio', { name: 'Catalog' }).click();
  await acceptOrder(page);
  await press(page, 'Dismiss: Verduras de Zarcero');
  await press(page, 'Cancel');
  await page.getByRole('button', { name: 'Open: Verduras de Zarcero' }).waitFor();
  // The entry above shows that the list has loaded and that cancelling kept it, so the received
  // invoice is really gone.
  await page.getByRole('button', { name: 'Open: Licores del Valle' }).waitFor({ state: 'hidden' });
});

test('a bundle is defined with the product that it sells', async () => {
  const page = await openSignedIn('/products');
  await page.getByRole('radio', { name: 'Promotions' }).click();
  await press(page, 'Manage');
  await page.getByRole('menuitem', { name: 'New promotion' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Name').fill('Merienda');
  await dialog.getByRole('combobox', { name: /^Category/ }).click();
  await page.getByRole('option', { name: 'Postres' }).click();
  // Read as 2460, again with the point for thousands.
  await dialog.getByLabel('Final price').fill('2.460');
  await press(page, 'Save');
  await dialog.getByText('Each group needs at least one component product').waitFor();
  for (const name of ['Tres leches', 'Horchata']) {
    await dialog.getByRole('combobox', { name: 'Component products' }).click();
    await page.keyboard.type(name);
    await page.getByRole('option', { name }).click();
  }
  await dialog.getByRole('button', { name: 'Save' }).dblclick();
  await dialog.waitFor({ state: 'hidden' });
  await page.getByRole('article').filter({ hasText: 'Merienda' }).getByText('₡2,460.00').waitFor();
  const { client } = await connectToDemo();
  const { data } = await client
    .from('products')
    .select('price, product_promotions (is_active)')
    .eq('name', 'Merienda')
    .throwOnError();
  // One row in spite of the double click. It stores 2000 where the card shows 2,460, a factor of
  // 1.23.
  expect(data).toEqual([{ price: 2000, product_promotions: { is_active: true } }]);
});
