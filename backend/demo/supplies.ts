import { plainText } from '../../src/i18n/plain-text';

export const providers = [
  { name: 'Distribuidora La Sabana', phone: '2222-4180', email: 'pedidos@lasabana.example' },
  { name: 'Verduras de Zarcero', phone: '2463-0917', email: 'ventas@verduraszarcero.example' },
  { name: 'Carnes El Corral', phone: '2237-5526', email: 'pedidos@elcorral.example' },
  { name: 'Licores del Valle', phone: '2290-7743', email: 'facturas@licoresdelvalle.example' },
];

interface Supplies {
  group: string;
  provider: string;
  items: {
    name: string;
    unit: 'g' | 'oz' | 'unit';
    cost: number;
    stock: number;
    /** A fifth of the stock, unless it is said. */
    minimum?: number;
    category?: 'drink';
  }[];
}

/** What the supplier calls it. */
export const supplierCode = (name: string) => plainText(name).slice(0, 3).toUpperCase();

/** Costs are colones for one gram, ounce or piece. */
export const ingredients: Supplies[] = [
  {
    group: 'Abarrotes',
    provider: 'Distribuidora La Sabana',
    items: [
      { name: 'Arroz', unit: 'g', cost: 1.2, stock: 25_000 },
      { name: 'Frijoles', unit: 'g', cost: 1.9, stock: 18_000 },
      { name: 'Café molido', unit: 'g', cost: 9.5, stock: 5_000, category: 'drink' },
    ],
  },
  {
    group: 'Lácteos y huevos',
    provider: 'Distribuidora La Sabana',
    items: [
      { name: 'Huevo', unit: 'unit', cost: 110, stock: 180 },
      { name: 'Leche', unit: 'oz', cost: 28, stock: 640, category: 'drink' },
      { name: 'Natilla', unit: 'g', cost: 3.4, stock: 4_000 },
      { name: 'Queso Turrialba', unit: 'g', cost: 5.2, stock: 5_000 },
    ],
  },
  {
    group: 'Verduras y frutas',
    provider: 'Verduras de Zarcero',
    items: [
      { name: 'Plátano maduro', unit: 'unit', cost: 220, stock: 60 },
      { name: 'Repollo', unit: 'g', cost: 0.9, stock: 6_000 },
      { name: 'Tomate', unit: 'g', cost: 1.4, stock: 7_000 },
      { name: 'Aguacate', unit: 'g', cost: 3.8, stock: 3_000 },
    ],
  },
  {
    group: 'Carnes',
    provider: 'Carnes El Corral',
    items: [
      { name: 'Pollo', unit: 'g', cost: 4.2, stock: 14_000 },
      { name: 'Res', unit: 'g', cost: 7.8, stock: 9_000 },
      { name: 'Cerdo', unit: 'g', cost: 5.6, stock: 10_000 },
      { name: 'Tilapia', unit: 'g', cost: 6.9, stock: 6_000 },
      { name: 'Salchichón', unit: 'g', cost: 4.6, stock: 900, minimum: 1_000 },
    ],
  },
];

/** Rows of tables as they stand in the room. */
export const rooms = [
  { name: 'Salón', rows: [4, 4] },
  { name: 'Terraza', rows: [3, 3] },
];
