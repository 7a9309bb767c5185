/*
 * Renders kitchen and bar tickets as plain text through onPaper and checks what staff would read.
 * One order and one combo with every kind of extra feed the tests, which cover an order, a
 * cancellation on narrow paper and the cashier's copy.
 */
import { expect, test, vi } from 'vitest';
import type { TabItem } from '../../tabs/tab';
import { onPaper } from '../testing/on-paper';
import { buildDispatchCopyTemplate, buildDispatchTemplate } from './dispatch-ticket';

// The real quip is drawn at random, which would make the snapshot differ from run to run.
vi.mock('./kitchen-quips', () => ({ pickKitchenFooterQuip: () => '¡Con todo, equipo!' }));

/**
 * Months count from 0, so 4 is May. The tab id ends in b3f, which prints as #B3F.
 */
const order = {
  organizationName: 'Soda La Amistad',
  tabId: '0d1f5b0e-0000-4000-8000-00000000ab3f',
  customerName: 'Luis',
  createdAt: new Date(2026, 4, 1, 19, 5),
  serverName: 'Karla',
  tableName: 'Mesa 4',
  roomName: 'Terraza',
  isTakeaway: true,
  showCategories: true,
};
const line = (name: string, more: Partial<TabItem> = {}) =>
  ({ product: { name, productCategory: { name: 'Platos' } }, quantity: 1, ...more }) as TabItem;

/**
 * Ordered twice, so its parts must double on paper: 3 empanadas become x6 and 0.1 of cheese
 * becomes x0.2. The spaces around the note must go.
 */
const combo = line('Combo familiar', {
  quantity: 2,
  notes: ' sin hielo ',
  customerPosition: 3,
  modifiers: [{ name: 'Extra queso' }] as TabItem['modifiers'],
  promotionComponents: [{ productName: 'Empanada', quantity: 3 }] as TabItem['promotionComponents'],
  configurationComponents: [
    { ingredientName: 'Queso (g)', quantity: 0.1 },
  ] as TabItem['configurationComponents'],
});

test('the kitchen reads what to make, for whom and where', () => {
  const ticket = buildDispatchTemplate(
    order,
    [combo, line('Queso', { weightKg: 0.25 })],
    'cocina',
    'order',
    80,
  );
  expect(onPaper(ticket)).toMatchInlineSnapshot(`
    "         ORDEN DE COCINA
                    SODA LA AMISTAD

                 ORDEN: #B3F
                 PARA LLEVAR

    Salón: Terraza
    Mesa: Mesa 4
    Cliente: Luis
    Salonero: Karla
    Fecha: 01/05/2026 19:05
    --------------------------------------------
    2 x Combo familiar
       Categoria: Platos
       + Extra queso
       - Empanada x6
       - Queso (g) x0.2
       Nota: sin hielo
       Puesto: 3

    250 g Queso
       Categoria: Platos



                     ¡Con todo, equipo!"
  `);
});

// At double width 58 mm holds 16 characters, so the 18 of "CANCELACION DE BAR" break before the
// last word. The order is still marked as takeaway, which shows that the variant suppresses it.
test('a cancellation says so first, and nothing of taking away', () => {
  const coffee = line('Café', { quantity: 3, notes: 'con la leche aparte, por favor' });
  const ticket = onPaper(buildDispatchTemplate(order, [coffee], 'bar', 'cancellation', 58), 32);
  expect(ticket).toMatch(/^ +CANCELACION DE\n +BAR\n/);
  expect(ticket).toContain('\n   Nota: con la leche aparte,\n   por favor\n');
  expect(ticket).toContain('3 x Café');
  expect(ticket).not.toContain('PARA LLEVAR');
});

test('the cashier gets both on one paper', () => {
  const groups = { kitchen: [combo], bar: [line('Cerveza')] };
  const copy = onPaper(buildDispatchCopyTemplate(order, groups, 'order', 80));
  expect(copy).toMatch(/COPIA DE COMANDA[\s\S]*COCINA\n2 x Combo[\s\S]*BAR\n1 x Cerveza/);
});
