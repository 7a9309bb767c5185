/** What a delivery goes into. */
export type CatalogKind = 'products' | 'ingredients';

export const otherCatalog = (catalog: CatalogKind): CatalogKind =>
  catalog === 'products' ? 'ingredients' : 'products';
