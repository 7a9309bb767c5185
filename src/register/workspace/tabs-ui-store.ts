import { create } from 'zustand';
import { readStoredText } from '../../platform/storage';
import type { InvoiceSale, PendingInvoiceReceipt } from '../../sales/closed-sale';
import { useStagedProductsStore } from '../order-entry/staged-products-store';

export const VIEW_MODE_STORAGE_KEY = 'tabs-view-mode';

export type TabsViewMode = 'list' | 'tables';
export type CategoryTabsMode = 'open' | 'credit';

type Fields = {
  selectedTabId: string | null;
  viewMode: TabsViewMode;
  categoryTabsMode: CategoryTabsMode;
  /** Whether the tables of the floor plan stay where they are. */
  isTablesLocked: boolean;
  isNewTabOpen: boolean;
  isProductCatalogOpen: boolean;
  /** The selected tab in a dialog over the floor plan. */
  isTableModalOpen: boolean;
  /** The selected tab in a dialog over the list, on narrow screens. */
  isTabDetailsModalOpen: boolean;
  isCloseTabOpen: boolean;
  isSplitTabOpen: boolean;
  newCustomerName: string;
  newCustomerDiscount: number;
  /** What is typed as the discount of a tab. */
  discountInput: string;
  /** Waits for the customer's data of its electronic invoice. */
  pendingSaleForInvoice: InvoiceSale | null;
  pendingInvoiceReceipt: PendingInvoiceReceipt | null;
  currentRoomId: string | null;
};

type Setters = {
  [Field in keyof Fields as `set${Capitalize<Field>}`]: (value: Fields[Field]) => void;
};

type TabsUI = Fields &
  Setters & {
    /** Draws a tab beneath the floor plan. What was picked for another one stays. */
    drawTableTab: (tabId: string) => void;
    /** Shows a tab over the floor plan. */
    openTableTab: (tabId: string) => void;
    /** Leaves the selected tab, and its payment. */
    closeTabSelection: () => void;
    clearPendingSaleForInvoice: () => void;
  };

const storedViewMode = (): TabsViewMode =>
  readStoredText(VIEW_MODE_STORAGE_KEY) === 'tables' ? 'tables' : 'list';

/** What the screens of the register share. It outlives the page, but not a restart. */
export const useTabsUIStore = create<TabsUI>()((set, get) => ({
  selectedTabId: null,
  viewMode: storedViewMode(),
  categoryTabsMode: 'open',
  isTablesLocked: true,
  isNewTabOpen: false,
  isProductCatalogOpen: false,
  isTableModalOpen: false,
  isTabDetailsModalOpen: false,
  isCloseTabOpen: false,
  isSplitTabOpen: false,
  newCustomerName: '',
  newCustomerDiscount: 0,
  discountInput: '',
  pendingSaleForInvoice: null,
  pendingInvoiceReceipt: null,
  currentRoomId: null,

  setSelectedTabId: (selectedTabId) => {
    // Products picked for one customer must not end up with the next one.
    if (selectedTabId) useStagedProductsStore.getState().setStagedTab(selectedTabId);
    set({ selectedTabId, discountInput: '' });
  },
  setViewMode: (viewMode) => {
    const leavesFloor = get().viewMode === 'tables' && viewMode === 'list';
    set({
      viewMode,
      ...(leavesFloor && { selectedTabId: null, isTabDetailsModalOpen: false }),
    });
  },
  setCategoryTabsMode: (categoryTabsMode) => set({ categoryTabsMode }),
  setIsTablesLocked: (isTablesLocked) => set({ isTablesLocked }),
  setIsNewTabOpen: (isNewTabOpen) => set({ isNewTabOpen }),
  setIsProductCatalogOpen: (isProductCatalogOpen) => set({ isProductCatalogOpen }),
  setIsTableModalOpen: (isTableModalOpen) => set({ isTableModalOpen }),
  setIsTabDetailsModalOpen: (isTabDetailsModalOpen) => set({ isTabDetailsModalOpen }),
  setIsCloseTabOpen: (isCloseTabOpen) => set({ isCloseTabOpen }),
  setIsSplitTabOpen: (isSplitTabOpen) => set({ isSplitTabOpen }),
  setNewCustomerName: (newCustomerName) => set({ newCustomerName }),
  setNewCustomerDiscount: (newCustomerDiscount) => set({ newCustomerDiscount }),
  setDiscountInput: (discountInput) => set({ discountInput }),
  setPendingSaleForInvoice: (pendingSaleForInvoice) => set({ pendingSaleForInvoice }),
  setPendingInvoiceReceipt: (pendingInvoiceReceipt) => set({ pendingInvoiceReceipt }),
  setCurrentRoomId: (currentRoomId) => set({ currentRoomId }),

  drawTableTab: (selectedTabId) => set({ selectedTabId }),
  openTableTab: (tabId) => {
    get().setSelectedTabId(tabId);
    set({ isTableModalOpen: true });
  },
  closeTabSelection: () =>
    set({
      selectedTabId: null,
      isCloseTabOpen: false,
      isTabDetailsModalOpen: false,
      isTableModalOpen: false,
    }),
  clearPendingSaleForInvoice: () => set({ pendingSaleForInvoice: null }),
}));
