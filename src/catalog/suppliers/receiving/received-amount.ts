/** What the stock of an article is counted in. */
export type StockUnit = 'unit' | 'kg' | 'g' | 'oz';

/** Of solids and of liquids; an ounce is either. The tax authority's codes, in small letters. */
const MEASURES: Record<string, number>[] = [
  { g: 1, kg: 1000, t: 1_000_000, oz: 28.3495 },
  { ml: 1, l: 1000, gal: 3785.41, oz: 29.5735 },
];

type Delivered = {
  /** As the invoice writes it; a spreadsheet counts like the catalog. */
  unit?: string;
  cost: number;
  stock: number;
  corrected?: CorrectedAmount;
};

/** What staff found instead, counted like the article. */
export type CorrectedAmount = { unit: StockUnit; cost?: number; stock?: number };

const round = (amount: number) => Math.round(amount * 1000) / 1000;

/** How many of the article's units are in one of the invoice's; undefined when nobody can know. */
function unitsIn(delivered: string | undefined, kept: StockUnit) {
  const unit = delivered?.trim().toLowerCase();
  if (!unit || unit === kept) return 1;
  const measure = MEASURES.find((sizes) => unit in sizes && kept in sizes);
  if (measure) return (measure[unit] ?? 1) / (measure[kept] ?? 1);
  // Whatever the supplier calls a piece.
  return kept === 'unit' && !MEASURES.some((sizes) => unit in sizes) ? 1 : undefined;
}

/** Amount and unit cost as the article counts them. Without a stock, somebody must say how much it is. */
export function receivedAmount({ unit, cost, stock, corrected }: Delivered, kept: StockUnit) {
  const size = unitsIn(unit, kept);
  const found = corrected?.unit === kept ? corrected : undefined;
  const received = found?.stock ?? (size && round(stock * size));
  // However it is counted, the delivery costs what the invoice says.
  const unitCost = size ? cost / size : received ? (cost * stock) / received : cost;
  return { stock: received, cost: found?.cost ?? unitCost };
}
