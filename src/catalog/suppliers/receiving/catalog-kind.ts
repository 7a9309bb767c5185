/** What a delivery goes into. */
export type CatalogKind = 'products' | 'ingredients';
