import type { productCategories as english } from '../en/product-categories';

export const productCategories: typeof english = {
  All: 'Todos',
  General: 'General',
  Appetizers: 'Aperitivos',
  MainCourse: 'Plato principal',
  Snacks: 'Bocadillos',
  Desserts: 'Postres',
  Extras: 'Extras',
  Beer: 'Cerveza',
  Food: 'Comida',
  Wine: 'Vino',
  Beverages: 'Bebidas',
  Spirits: 'Licores',
  Cocktails: 'Cócteles',
  MixedDrinks: 'Bebidas mixtas',
  'Coffee&Tea': 'Café y té',
  Stockroom: 'Bodega',
  Salads: 'Ensaladas',
};
