import type { Ingredient } from '../../ingredients/ingredient';

/** A supplier's delivery, read from a file. */
export type ImportedInvoice = {
  lines: ImportedInvoiceLine[];
  /** Of an electronic invoice; a spreadsheet has none. */
  order?: OrderInformation;
};

export type OrderInformation = {
  /** The invoice's consecutive number. */
  orderId: string;
  providerName: string;
};

export type ImportedInvoiceLine = {
  id: string;
  name: string;
  /** Of one unit. */
  cost: number;
  /** What was delivered. */
  stock: number;
  /** In which the invoice counts it. A spreadsheet counts like the catalog. */
  unit?: string;
  /** What the supplier calls the item; empty when the file doesn't say. */
  providerCode: string;
  price?: number;
  minimumStockLevel?: number;
  notes?: string;
  ingredientCategory?: Ingredient['category'];
  ingredientUnit?: Ingredient['unit'];
};

export type ImportFileKind = 'xml' | 'excel';

export function getImportFileKind(fileName: string): ImportFileKind | undefined {
  if (/\.xml$/i.test(fileName)) return 'xml';
  return /\.xlsx?$/i.test(fileName) ? 'excel' : undefined;
}

/** The number that a text begins with; 0 when there is none. */
export function leadingNumber(text: string) {
  const number = Number.parseFloat(text);
  return Number.isFinite(number) ? number : 0;
}
