import type { IngredientAmount } from '../ingredients/ingredient';

/** A wish that staff can add to an order line: no onions, extra cheese. */
export type ProductModifier = {
  id: string;
  name: string;
  organizationId: string;
  type?: string;
  notes?: string;
  /** Net; added to the line's unit price. */
  price: number;
  ingredients: IngredientAmount[];
  categoryId: string | null;
  createdAt: Date;
  updatedAt: Date;
};

/** A modifier chosen for a line that isn't written yet. */
export type ModifierChoice = { modifierId: string; name: string; price: number };

/** A modifier as it was when the line was ordered; the line's price already includes it. */
export type TabItemModifier = {
  id: string;
  tabItemId: string;
  /** Null once the modifier has been deleted from the catalog. */
  modifierId: string | null;
  name: string;
  price: number;
};
