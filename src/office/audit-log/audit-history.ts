import type { ItemsSnapshot } from './items-snapshot';

interface AuditRecord {
  id: string;
  at: Date;
  /** The PIN user who operated, or else the member signed in on the device; their id without a name. */
  byName: string | null;
  tabCustomerName: string | null;
  /** None once the tab was deleted. */
  tabId: string | null;
}

/** Something that left a tab. */
export interface TabItemDeletionRecord extends AuditRecord {
  eventType: 'item_deleted' | 'quantity_reduced';
  productName: string;
  removedQuantity: number;
  /** None on rows from before it was recorded. */
  removedAmount: number | null;
}

export interface TabDeletionRecord extends AuditRecord {
  itemsCount: number;
  /** None on rows from before it was recorded. */
  tabTotal: number | null;
  itemsSnapshot: ItemsSnapshot | null;
}

export interface DiscountApplicationRecord extends AuditRecord {
  /** None when the whole tab got it. */
  productName: string | null;
  discountPercent: number;
  discountAmount: number;
}

export interface CashWithdrawalRecord {
  id: string;
  amount: number;
  justification: string;
  withdrawnAt: Date;
  withdrawnByName: string;
  /** Set on one that was deleted. */
  deletedByName?: string | null;
}
