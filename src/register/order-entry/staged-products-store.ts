import { create } from 'zustand';
import { isValidWeightKg } from '../../catalog/amounts/weights';
import type { ChoiceSelection } from '../../catalog/choices/choice';
import type { ModifierChoice } from '../../catalog/choices/modifier';
import type { Product } from '../../catalog/products/product';
import type { OrderLine } from '../../tabs/order-line';
import { addUnits, changeWishes, stageLine, unlessEmpty } from './staged-line';

type StageOptions = {
  /** Keeps the unit apart, for wishes of its own. */
  asNewLine?: boolean;
  /** What goes into a bundle or a configurable product. */
  selections?: ChoiceSelection[];
  weightKg?: number;
};

type StagedProducts = {
  /** In the order in which they will be on the tab. */
  stagedProducts: OrderLine[];
  stagedTabId: string | null;
  /** Adds one unit, and gives the id of the line that took it. */
  stageProduct: (product: Product, options?: StageOptions) => string;
  increaseQuantity: (lineId: string) => void;
  decreaseQuantity: (lineId: string) => void;
  /** 0 or less removes the line, as a weight does that is none. */
  setQuantity: (lineId: string, quantity: number) => void;
  setWeight: (lineId: string, weightKg: number) => void;
  /** Without a list of modifiers, those of the line stay. */
  updateNotes: (lineId: string, notes: string, modifiers?: ModifierChoice[]) => void;
  updateCustomerPosition: (lineId: string, customerPosition?: number) => void;
  clearStagedProducts: () => void;
  /** Drops what was picked for another tab. */
  setStagedTab: (tabId: string) => void;
};

export const useStagedProductsStore = create<StagedProducts>()((set, get) => {
  const change = (edit: (lines: OrderLine[]) => OrderLine[]) =>
    set(({ stagedProducts }) => ({ stagedProducts: edit(stagedProducts) }));
  const changeLine = (lineId: string, changes: Partial<OrderLine>) =>
    change((lines) => lines.map((line) => (line.id === lineId ? { ...line, ...changes } : line)));
  const remove = (lineId: string) => change((lines) => lines.filter((line) => line.id !== lineId));

  return {
    stagedProducts: [],
    stagedTabId: null,

    stageProduct: (product, { asNewLine, selections, weightKg } = {}) => {
      const staged = stageLine(
        get().stagedProducts,
        {
          product,
          quantity: 1,
          weightKg: isValidWeightKg(weightKg) ? weightKg : undefined,
          selections: unlessEmpty(selections),
        },
        asNewLine,
      );
      set({ stagedProducts: staged.lines });
      return staged.lineId;
    },
    increaseQuantity: (lineId) => change((lines) => addUnits(lines, lineId, 1)),
    decreaseQuantity: (lineId) => change((lines) => addUnits(lines, lineId, -1)),
    setQuantity: (lineId, quantity) =>
      quantity > 0 ? changeLine(lineId, { quantity }) : remove(lineId),
    setWeight: (lineId, weightKg) =>
      isValidWeightKg(weightKg) ? changeLine(lineId, { weightKg, quantity: 1 }) : remove(lineId),
    updateNotes: (lineId, notes, modifiers) =>
      change((lines) => changeWishes(lines, lineId, notes, modifiers)),
    updateCustomerPosition: (lineId, customerPosition) => changeLine(lineId, { customerPosition }),
    clearStagedProducts: () => set({ stagedProducts: [] }),
    setStagedTab: (tabId) => {
      if (get().stagedTabId !== tabId) set({ stagedTabId: tabId, stagedProducts: [] });
    },
  };
});

/** How many units are staged. Beneath the products nobody sees it, and drawing would hold up a tap. */
export const useStagedUnits = (isUnseen = false) =>
  useStagedProductsStore((state) =>
    isUnseen ? 0 : state.stagedProducts.reduce((units, { quantity }) => units + quantity, 0),
  );
