import type { ConfigurationSelection } from '../catalog/choices/configuration';
import type { ModifierChoice } from '../catalog/choices/modifier';
import type { PromotionSelection } from '../catalog/choices/promotion';
import type { Product } from '../catalog/products/product';

/** One line to add to a tab. */
export type TabItemAddEntry = {
  product: Product;
  quantity: number;
  notes?: string;
  customerPosition?: number;
  promotionSelections?: PromotionSelection[];
  configurationSelections?: ConfigurationSelection[];
  modifiers?: ModifierChoice[];
  /** The id that the device gave the line, so that a repeated write adds nothing. */
  clientItemId?: string;
  weightKg?: number;
};
