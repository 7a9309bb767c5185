import type { Tab, TabItem } from '../tab';

/** What one commit sends to the kitchen and bar printers. */
export type DispatchPrintTab = Pick<Tab, 'id' | 'customerName' | 'createdAt' | 'serverName'> & {
  items: TabItem[];
  tableId?: string | null;
  /** As the register knows it, which may be more than the backend knows yet. */
  isTakeaway?: boolean;
};

/** A kept commit, so that its tickets can be printed again. */
export type DispatchReprintRecord = {
  id: string;
  organizationId: string;
  tabId: string;
  printData: DispatchPrintTab;
  createdAt: Date;
};
