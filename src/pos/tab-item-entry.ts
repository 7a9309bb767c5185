import type { ConfigurationSelection } from './configuration';
import type { ModifierChoice } from './modifier';
import type { Product } from './product';
import type { PromotionSelection } from './promotion';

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
