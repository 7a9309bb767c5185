/**
 * Holds what the demo restaurant sells as plain data: categories with their products, one bundle,
 * one dish the guest puts together, and the modifiers. The parts refer to each other by name and
 * not by id; ids are made only when the data is inserted. Therefore a product that is renamed in
 * `menu` has to be renamed in the bundle, in `configurable`, in `offeredWith` and in the open tabs
 * of the evening as well.
 */
export interface DemoProduct {
  /**
   * Serves as the key of the product, so it must be unique over the whole menu and not only within
   * its category.
   */
  name: string;
  /** What the guest pays, with IVA and service. */
  price: number;
  /**
   * For one unit as sold. It is 0 for 'Casado al gusto', whose ingredients depend on what the
   * guest chooses.
   */
  cost: number;
  /** Bottles and the like are counted; what the kitchen makes is not, unless it has a recipe. */
  stock?: number;
  /** A quarter of the stock, unless it is said. */
  minimum?: number;
  /**
   * Given here only to bought drinks, and in each case together with a `provider`.
   */
  sku?: string;
  /**
   * The name of a supplier and not an id; `addMenu` receives the ids that `addSupplies` made from
   * those names.
   */
  provider?: string;
  notes?: string;
  /** Ingredients of one portion. */
  recipe?: Record<string, number>;
  /**
   * The price is then for a kilo: at 12,500, half a kilo of chicharrón comes to 6,250, and the
   * quantity need not be whole.
   */
  soldByWeight?: boolean;
  /**
   * No category has more than one of these, and some have none.
   */
  pinned?: boolean;
  /** 0 is Sunday. */
  weekdays?: number[];
}

/**
 * The place of printing and the tax code are set here for the whole category. A product that needs
 * another printer or another code therefore has to go into another category.
 */
export interface DemoCategory {
  /**
   * Other data refers to it too: the bundle is filed under 'Casados' by this name.
   */
  name: string;
  /** Nowhere, and not on the register, when it is what lies in the stockroom. */
  prints: 'kitchen' | 'bar' | 'nowhere';
  /**
   * A code from CABYS, the Costa Rican catalog of goods and services used on electronic invoices.
   * It is a string of 13 digits, an identifier and not a number to reckon with.
   */
  cabysCode: string;
  products: DemoProduct[];
}

/**
 * Shared by the categories of food, and also by the stockroom, which has to carry some code
 * although its products have a price of 0.
 */
const MEALS = '6331000000100';
/**
 * Covers hot drinks as well as cold ones.
 */
const SOFT_DRINKS = '6339900000200';
const ALCOHOL = '6339900000300';

/**
 * A missing `stock` means the product is not counted, while 0 means it is counted and has run out,
 * as with 'Queque seco'. That cake (0 of at least 8) and the IPA (9 of at least 12) start below
 * their minimum on purpose of the data, so raising their stock leaves the demo without a product
 * that runs short. Recipe amounts are in the unit of each ingredient: 150 of Arroz stands beside
 * half a Plátano maduro. The names in a recipe have to match the ingredients in the supplies.
 */
export const menu: DemoCategory[] = [
  {
    name: 'Desayunos',
    prints: 'kitchen',
    cabysCode: MEALS,
    products: [
      {
        name: 'Gallo pinto con huevos',
        price: 2800,
        cost: 780,
        recipe: { Arroz: 120, Frijoles: 90, Huevo: 2, Natilla: 30 },
      },
      {
        name: 'Gallo pinto con salchichón',
        price: 3100,
        cost: 960,
        recipe: { Arroz: 120, Frijoles: 90, Salchichón: 80, Natilla: 30 },
      },
      {
        name: 'Desayuno campesino',
        price: 3900,
        cost: 1310,
        recipe: {
          Arroz: 120,
          Frijoles: 90,
          Huevo: 2,
          'Queso Turrialba': 50,
          'Plátano maduro': 0.5,
        },
      },
      { name: 'Huevos rancheros', price: 2700, cost: 820, recipe: { Huevo: 2, Tomate: 80 } },
      { name: 'Omelette de jamón y queso', price: 3300, cost: 1050 },
      { name: 'Tortilla aliñada con natilla', price: 2200, cost: 640 },
      { name: 'Tostadas con mantequilla y jalea', price: 1400, cost: 380 },
      { name: 'Panqueques con miel', price: 2600, cost: 700 },
      { name: 'Plato de frutas con granola', price: 2400, cost: 850 },
    ],
  },
  {
    name: 'Casados',
    prints: 'kitchen',
    cabysCode: MEALS,
    products: [
      {
        name: 'Casado con pollo',
        price: 3900,
        cost: 1280,
        pinned: true,
        recipe: { Arroz: 150, Frijoles: 100, Pollo: 160, 'Plátano maduro': 0.5, Repollo: 60 },
      },
      {
        name: 'Casado con bistec',
        price: 4400,
        cost: 1720,
        recipe: { Arroz: 150, Frijoles: 100, Res: 150, 'Plátano maduro': 0.5, Repollo: 60 },
      },
      {
        name: 'Casado con chuleta',
        price: 4200,
        cost: 1490,
        recipe: { Arroz: 150, Frijoles: 100, Cerdo: 170, 'Plátano maduro': 0.5, Repollo: 60 },
      },
      {
        name: 'Casado con pescado',
        price: 4600,
        cost: 1790,
        recipe: { Arroz: 150, Frijoles: 100, Tilapia: 160, 'Plátano maduro': 0.5, Repollo: 60 },
      },
      { name: 'Casado vegetariano', price: 3600, cost: 1040 },
      { name: 'Casado al gusto', price: 4300, cost: 0 },
    ],
  },
  {
    name: 'Platos fuertes',
    prints: 'kitchen',
    cabysCode: MEALS,
    products: [
      {
        name: 'Arroz con pollo',
        price: 3700,
        cost: 1150,
        pinned: true,
        recipe: { Arroz: 180, Pollo: 120 },
      },
      { name: 'Arroz con camarones', price: 5200, cost: 2150 },
      { name: 'Arroz cantonés', price: 4100, cost: 1400 },
      { name: 'Olla de carne', price: 4500, cost: 1600, weekdays: [0, 6] },
      { name: 'Sopa negra con huevo', price: 2900, cost: 720, recipe: { Frijoles: 180, Huevo: 1 } },
      { name: 'Fajitas mixtas', price: 5400, cost: 2050 },
      { name: 'Lomito en salsa de hongos', price: 6900, cost: 3100 },
      { name: 'Pollo a la plancha con ensalada', price: 4300, cost: 1450 },
      { name: 'Chicharrón por kilo', price: 12_500, cost: 6200, stock: 8, soldByWeight: true },
    ],
  },
  {
    name: 'Bocas',
    prints: 'kitchen',
    cabysCode: MEALS,
    products: [
      {
        name: 'Chifrijo',
        price: 3600,
        cost: 1250,
        pinned: true,
        recipe: { Arroz: 80, Frijoles: 80, Cerdo: 110, Tomate: 60, Aguacate: 40 },
      },
      { name: 'Patacones con frijoles molidos', price: 2500, cost: 690 },
      { name: 'Yuca frita con chicharrón', price: 3700, cost: 1350 },
      { name: 'Ceviche de tilapia', price: 3900, cost: 1480, recipe: { Tilapia: 140 } },
      { name: 'Gallo de salchichón', price: 1300, cost: 420 },
      { name: 'Gallo de papa con chorizo', price: 1200, cost: 360 },
      { name: 'Empanada de queso', price: 1100, cost: 330, stock: 24 },
      { name: 'Empanada de carne', price: 1200, cost: 390, stock: 24 },
      { name: 'Papas a la francesa', price: 1900, cost: 480 },
    ],
  },
  {
    name: 'Postres',
    prints: 'kitchen',
    cabysCode: MEALS,
    products: [
      { name: 'Arroz con leche', price: 1500, cost: 410, stock: 12 },
      { name: 'Flan de coco', price: 1800, cost: 520, stock: 10 },
      { name: 'Tres leches', price: 2100, cost: 640, stock: 10 },
      { name: 'Queque seco', price: 1200, cost: 350, stock: 0, minimum: 8 },
      { name: 'Ensalada de frutas con helado', price: 2300, cost: 800 },
    ],
  },
  {
    name: 'Bebidas calientes',
    prints: 'bar',
    cabysCode: SOFT_DRINKS,
    products: [
      {
        name: 'Café chorreado',
        price: 1100,
        cost: 210,
        pinned: true,
        recipe: { 'Café molido': 18 },
      },
      { name: 'Café con leche', price: 1300, cost: 320, recipe: { 'Café molido': 14, Leche: 5 } },
      { name: 'Capuchino', price: 1800, cost: 460, recipe: { 'Café molido': 16, Leche: 6 } },
      { name: 'Aguadulce con leche', price: 1200, cost: 300, recipe: { Leche: 6 } },
      { name: 'Chocolate caliente', price: 1600, cost: 450, recipe: { Leche: 8 } },
      { name: 'Té de manzanilla', price: 900, cost: 140 },
    ],
  },
  {
    name: 'Refrescos',
    prints: 'bar',
    cabysCode: SOFT_DRINKS,
    products: [
      { name: 'Fresco de cas', price: 1200, cost: 310, pinned: true },
      { name: 'Fresco de tamarindo', price: 1200, cost: 290 },
      { name: 'Fresco de maracuyá', price: 1300, cost: 360 },
      { name: 'Horchata', price: 1300, cost: 340 },
      { name: 'Batido de mora', price: 1700, cost: 520 },
      { name: 'Batido de papaya', price: 1700, cost: 480 },
      {
        name: 'Gaseosa 355 ml',
        price: 1200,
        cost: 520,
        stock: 72,
        sku: 'REF-GAS-355',
        provider: 'Distribuidora La Sabana',
      },
      {
        name: 'Agua embotellada 600 ml',
        price: 1000,
        cost: 350,
        stock: 48,
        sku: 'REF-AGU-600',
        provider: 'Distribuidora La Sabana',
      },
      { name: 'Té frío de limón', price: 1300, cost: 560, stock: 36 },
    ],
  },
  {
    name: 'Cervezas y cocteles',
    prints: 'bar',
    cabysCode: ALCOHOL,
    products: [
      {
        name: 'Cerveza nacional 350 ml',
        price: 1900,
        cost: 820,
        stock: 96,
        pinned: true,
        sku: 'CER-NAC-350',
        provider: 'Licores del Valle',
      },
      {
        name: 'Cerveza nacional light 350 ml',
        price: 1900,
        cost: 820,
        stock: 72,
        sku: 'CER-LIG-350',
        provider: 'Licores del Valle',
      },
      {
        name: 'Cerveza artesanal IPA',
        price: 3200,
        cost: 1600,
        stock: 9,
        minimum: 12,
        sku: 'CER-IPA-330',
        provider: 'Licores del Valle',
        notes: 'Se pide los lunes, llega los miércoles',
      },
      { name: 'Michelada', price: 2500, cost: 980 },
      { name: 'Guaro sour', price: 2900, cost: 850 },
      { name: 'Copa de vino de la casa', price: 3300, cost: 1250 },
    ],
  },
  {
    // The name by which the program knows it.
    name: 'Stockroom',
    prints: 'nowhere',
    cabysCode: MEALS,
    products: [
      { name: 'Servilletas, paquete', price: 0, cost: 850, stock: 30 },
      { name: 'Envases para llevar, paquete', price: 0, cost: 2400, stock: 14 },
      { name: 'Gas, cilindro', price: 0, cost: 9500, stock: 2, minimum: 2 },
    ],
  },
];

/**
 * A group of changes that a guest can ask for. `addModifiers` makes one modifier category of it,
 * then its modifiers, and then a row for what each of them uses.
 */
interface DemoModifiers {
  /**
   * Must differ from the other groups, because the ids are looked up by this name. It is a
   * category of modifiers and has nothing to do with the categories of `menu`.
   */
  category: string;
  /**
   * Copied to each modifier of the group, so food and drink cannot be mixed in one.
   */
  type: 'Food' | 'Drink';
  /**
   * `price` is what the guest pays on top, and it goes through `netPrice` before it is stored; 0
   * marks a mere wish, such as leaving out the onion. `recipe` says what the modifier uses beyond
   * the dish: 'Queso extra' costs 700 and takes 50 of Queso Turrialba.
   */
  modifiers: { name: string; price: number; recipe?: Record<string, number> }[];
  /** Ordering one of these products asks for them. */
  offeredWith?: string[];
}

/** A main dish, a fresco and a dessert for one price. */
export const bundle = {
  name: 'Almuerzo ejecutivo',
  category: 'Casados',
  price: 5200,
  groups: [
    {
      label: 'Casado',
      mode: 'choose',
      options: [
        'Casado con pollo',
        'Casado con bistec',
        'Casado con chuleta',
        'Casado vegetariano',
      ],
    },
    {
      label: 'Fresco',
      mode: 'choose',
      options: ['Fresco de cas', 'Fresco de tamarindo', 'Horchata'],
    },
    { label: 'Postre', mode: 'fixed', options: ['Arroz con leche'] },
  ],
} as const;

/** The guest puts it together; what they choose leaves the stock. */
export const configurable = {
  product: 'Casado al gusto',
  groups: [
    { label: 'Base', mode: 'fixed', units: 1, options: { Arroz: 150, Frijoles: 100 } },
    {
      label: 'Carne',
      mode: 'choose',
      units: 1,
      options: { Pollo: 160, Res: 150, Cerdo: 170, Tilapia: 160 },
    },
    {
      label: 'Acompañamientos',
      mode: 'choose',
      units: 2,
      options: { 'Plátano maduro': 1, Huevo: 1, 'Queso Turrialba': 50, Aguacate: 60 },
    },
  ],
} as const;

/**
 * Only the drinks have `offeredWith`, so the map that `addModifiers` returns has two entries, one
 * for each batido, both with the id of 'Bebidas'. 'Cocina' still gets its category and modifiers,
 * but no product is tied to it there. The recipes use ingredient names, as those of the menu do.
 */
export const modifiers: DemoModifiers[] = [
  {
    category: 'Cocina',
    type: 'Food',
    modifiers: [
      { name: 'Sin cebolla', price: 0 },
      { name: 'Sin culantro', price: 0 },
      { name: 'Bien cocido', price: 0 },
      { name: 'Huevo extra', price: 500, recipe: { Huevo: 1 } },
      { name: 'Queso extra', price: 700, recipe: { 'Queso Turrialba': 50 } },
      { name: 'Aguacate', price: 800, recipe: { Aguacate: 60 } },
    ],
  },
  {
    category: 'Bebidas',
    type: 'Drink',
    modifiers: [
      { name: 'Sin azúcar', price: 0 },
      { name: 'Sin hielo', price: 0 },
      { name: 'En leche', price: 400, recipe: { Leche: 8 } },
    ],
    offeredWith: ['Batido de mora', 'Batido de papaya'],
  },
];
