/** How the cashier fills a group: nothing to choose, any mix, or one option for all units. */
export type SelectionMode = 'fixed' | 'choose' | 'same_product';

/** A bundle: one product sold as a combination of others, at its own price. */
export type Promotion = {
  id: string;
  organizationId: string;
  promoProductId: string;
  isActive: boolean;
  groups: PromotionGroup[];
  createdAt: Date;
  updatedAt: Date;
};

export type PromotionGroup = {
  id: string;
  productPromotionId: string;
  label?: string;
  mode: SelectionMode;
  requiredUnits: number;
  options: PromotionOption[];
};

export type PromotionOption = {
  id: string;
  groupId: string;
  componentProductId: string;
  /** The units that a fixed group includes. */
  defaultQuantity: number;
};

/** What the cashier chose for one group. */
export type PromotionSelection = {
  groupId: string;
  lines: { productId: string; quantity: number }[];
};
