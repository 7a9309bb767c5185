import type { Provider } from '../products/product';

export type Ingredient = {
  id: string;
  name: string;
  organizationId: string;
  category: 'food' | 'drink';
  unit: 'g' | 'oz' | 'unit';
  cost: number;
  /** Up to 2 decimals, because a recipe may use part of a unit; never below 0. */
  stock: number;
  isNeverCounted?: boolean;
  minimumStockLevel?: number;
  notes?: string;
  providerId?: string;
  providerCode?: string;
  sku?: string;
  categoryId?: string;
  avoidTracking: boolean;
  createdAt: Date;
  updatedAt: Date;
  provider?: Provider;
};

/** So much of an ingredient goes into one unit of what is made from it. */
export type IngredientAmount = { ingredientId: string; quantity: number };

/** One ingredient of a composite product. */
export type RecipeLine = IngredientAmount & {
  id: string;
  productId: string;
  organizationId: string;
  createdAt: Date;
};
