/*
 * Describes the tabs that are open in the demo's dining room, each with its orders and how far the
 * kitchen is with them. It is plain data: products are named as in the menu, tables by their
 * number, and times as minutes before now, so the evening looks fresh whenever the demo is made.
 */
import type { KitchenItemStatus } from '../../src/kitchen/kitchen-ticket';

export type DemoOrder = {
  /**
   * Counted back from the moment of filling, so a larger number is an earlier order. Tabs with two
   * orders list the older one first, such as 52 and then 24.
   */
  minutesAgo: number;
  /** How far the kitchen is with it. */
  status: KitchenItemStatus;
  /**
   * Product name to quantity. The names have to be spelled exactly as in `menu`, accents included,
   * and a product can stand only once in an order.
   */
  items: Record<string, number>;
  notes?: string;
};

/**
 * A tab without a `table` is either a takeaway or guests who sit at no numbered table. Two tabs
 * may share one: table 6 has a party of 2 and a party of 1, each with its own bill. `server`
 * counts from 0 and goes up to 2 here.
 */
type DemoTab = {
  name: string;
  /** The number of a floor table. */
  table?: number;
  guests?: number;
  /** Which of the PIN users serves them. */
  server?: number;
  isTakeaway?: boolean;
  /**
   * The status belongs to the order and not to the tab, so one tab can have a delivered round and
   * a pending one.
   */
  orders: DemoOrder[];
};

/** The soda at half past seven. The first table is free, as are those near the door. */
export const openTabs: DemoTab[] = [
  {
    name: 'Familia Solano',
    table: 2,
    guests: 4,
    server: 0,
    orders: [
      { minutesAgo: 52, status: 'delivered', items: { Chifrijo: 2, 'Fresco de cas': 4 } },
      {
        minutesAgo: 24,
        status: 'preparing',
        items: { 'Casado con pollo': 2, 'Arroz con pollo': 2 },
      },
    ],
  },
  {
    name: 'Cumpleaños de Irene',
    table: 5,
    guests: 7,
    server: 1,
    orders: [
      {
        minutesAgo: 13,
        status: 'preparing',
        items: {
          'Fajitas mixtas': 3,
          'Lomito en salsa de hongos': 2,
          'Casado vegetariano': 2,
          'Cerveza artesanal IPA': 5,
        },
        notes: 'Sin cebolla',
      },
    ],
  },
  {
    name: 'Gerardo',
    table: 6,
    guests: 2,
    server: 1,
    orders: [
      {
        minutesAgo: 17,
        status: 'ready',
        items: { 'Ceviche de tilapia': 1, 'Patacones con frijoles molidos': 1 },
      },
    ],
  },
  {
    name: 'Silvia',
    table: 6,
    guests: 1,
    server: 1,
    orders: [
      { minutesAgo: 6, status: 'pending', items: { 'Sopa negra con huevo': 1, Horchata: 1 } },
    ],
  },
  {
    name: 'Oficina Rojas',
    table: 9,
    guests: 5,
    server: 2,
    orders: [
      { minutesAgo: 35, status: 'delivered', items: { 'Empanada de queso': 5 } },
      {
        minutesAgo: 2,
        status: 'pending',
        items: { 'Casado con chuleta': 3, 'Casado con pescado': 2, 'Té frío de limón': 5 },
      },
    ],
  },
  {
    name: 'Pareja del ventanal',
    table: 12,
    guests: 2,
    server: 2,
    orders: [
      {
        minutesAgo: 70,
        status: 'delivered',
        items: { 'Arroz con camarones': 2, 'Tres leches': 1 },
      },
    ],
  },
  {
    name: 'Don Rigoberto',
    server: 0,
    orders: [
      { minutesAgo: 48, status: 'delivered', items: { 'Café chorreado': 1, 'Tres leches': 1 } },
    ],
  },
  {
    name: 'Equipo de los jueves',
    server: 1,
    orders: [
      {
        minutesAgo: 41,
        status: 'delivered',
        items: { Chifrijo: 3, 'Patacones con frijoles molidos': 2 },
      },
      {
        minutesAgo: 19,
        status: 'delivered',
        items: { 'Cerveza nacional 350 ml': 6, 'Gallo de salchichón': 4 },
      },
    ],
  },
  {
    name: 'Nuria y Pablo',
    server: 2,
    orders: [
      { minutesAgo: 27, status: 'delivered', items: { 'Arroz con pollo': 2, 'Batido de mora': 2 } },
    ],
  },
  {
    name: 'Barra, el de la gorra',
    server: 1,
    orders: [{ minutesAgo: 15, status: 'delivered', items: { 'Cerveza artesanal IPA': 2 } }],
  },
  {
    name: 'Karla, para llevar',
    isTakeaway: true,
    orders: [{ minutesAgo: 9, status: 'ready', items: { 'Arroz cantonés': 2 } }],
  },
];
