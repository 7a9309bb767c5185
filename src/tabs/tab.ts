import type { TabItemModifier } from '../catalog/choices/modifier';
import type { Product } from '../catalog/products/product';

/** An open account of one customer or one party. */
export type Tab = {
  id: string;
  customerName: string;
  /** Percent; reaches only the lines without a discount of their own. */
  discount: number;
  isOpen: boolean;
  isCredit: boolean;
  isQuickSale?: boolean;
  createdAt: Date;
  updatedAt: Date;
  createdBy: string;
  organizationId: string;
  tableId: string | null;
  ivaDisabled: boolean;
  serviceChargeDisabled: boolean;
  isTakeaway: boolean;
  partySize?: number;
  serverName?: string;
  /** Oldest first. */
  items: TabItem[];
};

/** One line of a tab. */
export type TabItem = {
  id: string;
  productId: string;
  product: Product;
  /** Whole units; always 1 on a weighed line. */
  quantity: number;
  /** Net, with modifiers; on a weighed line the price of its whole weight. */
  unitPrice: number;
  /** Percent. */
  discount: number;
  notes?: string;
  /** The guest's seat. */
  customerPosition?: number;
  /** Only on a weighed line. */
  weightKg?: number;
  createdAt?: Date;
  promotionComponents?: TabItemPromotionComponent[];
  configurationComponents?: TabItemConfigurationComponent[];
  modifiers?: TabItemModifier[];
};

/** A product that one unit of a bundle line is made of. */
export type TabItemPromotionComponent = {
  id: string;
  tabItemId: string;
  componentProductId: string;
  quantity: number;
  productName: string;
};

/** An ingredient chosen for one unit of a configured line, in stock units. */
export type TabItemConfigurationComponent = {
  id: string;
  tabItemId: string;
  ingredientId: string;
  quantity: number;
  /** With its unit, as in "Queso (g)". */
  ingredientName: string;
};
