import { create } from 'zustand';
import { devtools } from 'zustand/middleware';
import type { ConfigurationSelection } from '../../pos/configuration';
import type { ModifierChoice } from '../../pos/modifier';
import type { Product } from '../../pos/product';
import type { PromotionSelection } from '../../pos/promotion';

/** A line that is picked for a tab, and not yet ordered. */
export type StagedProduct = {
  lineId: string;
  product: Product;
  /** Always 1 on a weighed line. */
  quantity: number;
  notes: string;
  weightKg?: number;
  promotionSelections?: PromotionSelection[];
  configurationSelections?: ConfigurationSelection[];
  modifiers?: ModifierChoice[];
  /** The guest's seat. */
  customerPosition?: number;
};

type StagedProducts = {
  stagedProducts: StagedProduct[];
  stagedTabId: string | null;
  isCommitting: boolean;
  clearStagedProducts: () => void;
  /** Drops what was picked for another tab. */
  setStagedTab: (tabId: string) => void;
  setIsCommitting: (isCommitting: boolean) => void;
};

export const useStagedProductsStore = create<StagedProducts>()(
  devtools(
    (set) => ({
      stagedProducts: [],
      stagedTabId: null,
      isCommitting: false,
      clearStagedProducts: () => set({ stagedProducts: [] }),
      setStagedTab: (tabId) =>
        set((state) =>
          state.stagedTabId === tabId ? state : { stagedTabId: tabId, stagedProducts: [] },
        ),
      setIsCommitting: (isCommitting) => set({ isCommitting }),
    }),
    { name: 'staged-products-store' },
  ),
);
