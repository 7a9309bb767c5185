/** A bundle is made of products, a configurable product of ingredients. */
export type ChoiceKind = 'promotion' | 'configuration';

/** How the cashier fills a group: nothing to choose, any mix, or one option for all units. */
export type ChoiceMode = 'fixed' | 'choose' | 'same_product';

/** What a product is made of, of which the cashier chooses a part; it keeps its own price. */
export type ChoiceDefinition = {
  id: string;
  kind: ChoiceKind;
  organizationId: string;
  /** What is sold. */
  productId: string;
  isActive: boolean;
  groups: ChoiceGroup[];
  createdAt: Date;
  updatedAt: Date;
};

export type ChoiceGroup = {
  id: string;
  label?: string;
  mode: ChoiceMode;
  requiredUnits: number;
  options: ChoiceOption[];
};

export type ChoiceOption = {
  id: string;
  /** A product or an ingredient. */
  itemId: string;
  /** Stock that one pick uses, in the unit of the ingredient; 1 for a product. */
  quantity: number;
  /** The picks that a fixed group includes. */
  defaultQuantity: number;
};

/** What the cashier chose for one group; quantities are picks, not stock. */
export type ChoiceSelection = {
  groupId: string;
  lines: { itemId: string; quantity: number }[];
};

/** What one unit of the product takes of an item: the stock, and how often it was picked. */
export type ChoiceComponent = { itemId: string; quantity: number; picks: number };
