import type { SelectionMode } from './promotion';

/** What a configurable product is made of: ingredients that the cashier chooses, at the product's own price. */
export type ProductConfiguration = {
  id: string;
  organizationId: string;
  productId: string;
  isActive: boolean;
  groups: ConfigurationGroup[];
  createdAt: Date;
  updatedAt: Date;
};

export type ConfigurationGroup = {
  id: string;
  productConfigurationId: string;
  label?: string;
  mode: SelectionMode;
  requiredUnits: number;
  options: ConfigurationOption[];
};

export type ConfigurationOption = {
  id: string;
  groupId: string;
  ingredientId: string;
  /** Stock that one pick uses, in the ingredient's unit. */
  quantity: number;
  /** The picks that a fixed group includes. */
  defaultQuantity: number;
};

/** What the cashier chose for one group; quantities are picks, not stock. */
export type ConfigurationSelection = {
  groupId: string;
  lines: { ingredientId: string; quantity: number }[];
};
