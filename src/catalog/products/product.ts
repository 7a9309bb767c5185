export type ProductCategory = {
  id: string;
  name: string;
  printInKitchen: boolean;
  printInBar: boolean;
  showInSales: boolean;
  organizationId: string;
  createdAt: Date;
  updatedAt: Date;
  cabysCode?: string;
  /** Percent. */
  cabysTax?: number;
  activityCode?: string;
};

/** Who an article is bought from. */
export type Provider = {
  id: string;
  name: string;
  phone?: string;
  bankAccountNumber?: string;
  bank?: string;
  email?: string;
  notes?: string;
  organizationId: string;
  createdAt: Date;
  updatedAt: Date;
};

/** What the register sells. On a tab line it is a copy made from the line, without the catalog's flags. */
export type Product = {
  id: string;
  name: string;
  /** The category's name. */
  category: string;
  categoryId: string | null;
  cost: number;
  /** Net, with up to 4 decimals; per kilogram when sold by weight. On a tab line, the line's own price. */
  price: number;
  /** Kilograms when sold by weight. */
  stock: number;
  isNeverCounted?: boolean;
  minimumStockLevel?: number;
  organizationId: string;
  providerId?: string | null;
  providerCode?: string | null;
  sku?: string;
  notes?: string | null;
  avoidTracking?: boolean;
  isEnabled?: boolean;
  /** 0 is Sunday; null means every day, an empty list no day. */
  availableWeekdays?: number[] | null;
  isPinned?: boolean;
  /** Made from a recipe: selling it moves its ingredients, never a stock of its own. */
  isComposite?: boolean;
  isSoldByWeight?: boolean;
  /** The modifiers that open by themselves when the product is ordered. */
  defaultModifierCategoryId?: string | null;
  provider?: Provider;
  productCategory?: ProductCategory;
};
