import { roundKg } from '../amounts/weights';

/** Something that broke, spoiled or went back, as it was worth then. */
export type InventoryLoss = {
  id: string;
  itemType: 'product' | 'ingredient';
  itemName: string;
  unit: 'unit' | 'kg' | 'g' | 'oz';
  quantity: number;
  /** Of one unit. */
  unitCost: number;
  /** Of one unit; ingredients have none. */
  unitPrice: number | null;
  source: 'catalog' | 'tab';
  tabCustomerName: string | null;
  note: string | null;
  reportedByName: string | null;
  reportedAt: string;
};

type LossPart = {
  /** How much was lost, added up for each unit of measure. */
  quantities: Partial<Record<InventoryLoss['unit'], number>>;
  amount: number;
};

export type LossSummary = { total: number; products: LossPart; ingredients: LossPart };

/** A product would have been sold, an ingredient was only bought. */
export const getLossValue = ({ itemType, quantity, unitCost, unitPrice }: InventoryLoss) =>
  quantity * (itemType === 'product' ? (unitPrice ?? 0) : unitCost);

export function summarizeLosses(losses: readonly InventoryLoss[]): LossSummary {
  const summary: LossSummary = {
    total: 0,
    products: { quantities: {}, amount: 0 },
    ingredients: { quantities: {}, amount: 0 },
  };
  for (const loss of losses) {
    const part = summary[loss.itemType === 'product' ? 'products' : 'ingredients'];
    const value = getLossValue(loss);
    summary.total += value;
    part.amount += value;
    part.quantities[loss.unit] = roundKg((part.quantities[loss.unit] ?? 0) + loss.quantity);
  }
  return summary;
}
