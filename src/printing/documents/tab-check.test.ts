/*
 * Prints checks to plain text and compares them with what a guest should read, then tests the
 * column arithmetic of the layout directly. A single receipt paid in cash serves as the base, and
 * each test overrides just the fields it is about. Between them they cover the cash drawer,
 * pre-bills, electronic invoices, both paper widths and characters outside the basic plane.
 */
import { expect, test } from 'vitest';
import { PAYMENT_METHOD_CARD, PAYMENT_METHOD_COLONES } from '../../tabs/payments/payment-method';
import { onPaper } from '../testing/on-paper';
import { createReceiptLayout, wrap } from './receipt-layout';
import { buildTabCheckTemplate, type InvoicePrintData } from './tab-check';

const casado = { product: { name: 'Casado' }, quantity: 2, unitPrice: 4500, discount: 0 };
/**
 * The amounts agree with each other. Two casados at 4,500 less their own 10% make 8,100, and the
 * cheese brings the subtotal to 9,600. The tab's 10% touches only the cheese, which has no
 * discount yet: 150. On the remaining 9,450 come 945 for service and 13% IVA, 1,228.50, for a
 * total of 11,623.50; 12,000 received leaves 376.50.
 */
const check: InvoicePrintData = {
  id: '00100001010000000042',
  organizationName: 'Soda La Amistad',
  organizationSlogan: 'Comida casera desde 1987',
  organizationPhone: '2222-8745',
  createdAt: new Date(2026, 4, 1, 19, 5),
  tableName: 'Mesa 4',
  customerName: 'Luis',
  serverName: 'Karla',
  tabId: '0d1f5b0e-0000-4000-8000-00000000ab3f',
  items: [
    { ...casado, discount: 10, modifiers: [{ id: '1', name: 'Sin cebolla', price: 0 }] as never },
    { ...casado, product: { name: 'Queso' }, quantity: 1, unitPrice: 1500, weightKg: 0.25 },
  ],
  subtotal: 9600,
  discount: 10,
  serviceCharge: 945,
  ivaCharge: 1228.5,
  ivaRate: 13,
  tip: 0,
  total: 11_623.5,
  paymentMethod: { name: 'Colones', defaultPaymentMethodId: PAYMENT_METHOD_COLONES },
  cashPaymentDetails: { amountReceived: 12_000, changeGiven: 376.5 },
};
/**
 * The column count given to onPaper must match the paper: 32 for 58 mm, 48 for 80 mm.
 */
const print = (more: Partial<InvoicePrintData>, paperWidth: 58 | 80 = 80) =>
  onPaper(
    buildTabCheckTemplate({ ...check, ...more }, { paperWidth, currency: 'CRC' }),
    paperWidth === 58 ? 32 : 48,
  );

// Also shows what is left out: a tip of 0 has no row, and service without a rate has a bare label.
test('a receipt paid in cash, which opens the drawer', () => {
  expect(print({})).toMatchInlineSnapshot(`
    "         SODA LA AMISTAD
                Comida casera desde 1987
                  Teléfono: 2222-8745


    Fecha: 01/05/2026 19:05
    Mesa: Mesa 4
    Cliente: Luis
    Salonero: Karla
    Factura: 00100001010000000042
    Orden: #B3F
    ============================================
    2  Casado                          ¢8,100.00
      + Sin cebolla
      Desc. 10%
    250 g Queso                        ¢1,500.00
    --------------------------------------------
    Subtotal                           ¢9,600.00
    Descuento 10%                        ¢150.00
    Servicio                             ¢945.00
    IVA 13%                            ¢1,228.50
    Total                             ¢11,623.50
    --------------------------------------------
    Método de pago                       Colones
    Recibido                          ¢12,000.00
    Cambio                               ¢376.50
    ============================================

                 Gracias por su visita!

                 Powered by Velmora Software


    [drawer]"
  `);
});

// The payment method is still colones here, so it is forPreview that keeps the drawer shut. The
// separator straight after "Factura" proves that the order line is gone.
test('a pre-bill has no order number, opens no drawer, and may name dollars', () => {
  const bill = print({ id: 'PREVIEW', forPreview: true, totalInDollars: 22.88 }, 58);
  expect(bill).toContain('Cuenta Pendiente\n');
  expect(bill).toContain('Factura: PREVIEW\n=====');
  expect(bill).toMatch(/Total USD +\$22\.88\n/);
  expect(bill).not.toContain('[drawer]');
});

// The cash details stay in the data, so the method alone decides about the drawer.
test('the drawer stays closed for a card', () => {
  const paymentMethod = { name: 'Tarjeta', defaultPaymentMethodId: PAYMENT_METHOD_CARD };
  expect(print({ paymentMethod })).not.toContain('[drawer]');
});

// The 50 digits have no space to break at, so wrap cuts them at 48 and leaves 78 for a second
// line. On 58 mm the legend breaks between words into three centred lines.
test('an electronic invoice shows its whole key and what authorises it', () => {
  const electronicInvoiceClave = '50601052600310200000000100001010000000042112345678';
  expect(print({ electronicInvoiceClave })).toMatch(
    new RegExp(
      `FACTURA ELECTRÓNICA[\\s\\S]*Clave:\n${electronicInvoiceClave.slice(0, 48)}\n78\n===`,
    ),
  );
  expect(print({ electronicInvoiceClave }, 58)).toMatch(
    / Autorizada mediante resolución\n No.MH-DGT-RES-0027-2024 del 19\n +de noviembre de 2024\n/,
  );
});

// 48 columns less a margin of 4 leave 44. The count takes 3 and the amount 9, so 32 remain for the
// name: 29 characters and three dots. A right-hand text of 50 fills the column alone, cut to 44.
test('amounts end at one column, whatever stands before them', () => {
  const { formatItem, padAmountLine } = createReceiptLayout(80);
  const name = 'Arroz con camarones, patacones y ensalada ver';
  expect(formatItem({ ...casado, product: { name: 'Cerveza 1 L' } }, 'CRC')).toBe(
    '2  Cerveza 1 L                     ¢9,000.00',
  );
  expect(formatItem({ ...casado, product: { name } }, 'CRC')).toBe(
    '2  Arroz con camarones, patacone...¢9,000.00',
  );
  expect(padAmountLine('Método de pago', 'x'.repeat(50))).toBe('x'.repeat(44));
});

// Each emoji is two UTF-16 units, so counting by `length` would misplace the amount. With 30 of
// the 32 columns taken on the right, two emojis still fit on the left.
test('an emoji takes one column and is never cut in half', () => {
  const { formatItem, padLine } = createReceiptLayout(58);
  expect(formatItem({ ...casado, product: { name: 'Pizza 🍕' } }, 'CRC')).toBe(
    '2  Pizza 🍕         ¢9,000.00',
  );
  expect(padLine('🍕🍕🍕', 'x'.repeat(30))).toBe(`🍕🍕${'x'.repeat(30)}`);
  expect(wrap('🍕🍕🍕', 2)).toEqual(['🍕🍕', '🍕']);
});
