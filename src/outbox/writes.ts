import type { NewSale } from '../sales/record-sale-service';
import type { Order } from '../tabs/order-line';
import type { OrderedQuantityChange } from '../tabs/tab-items-service';
import type { MoveItemsBetweenTabsVariables } from '../tabs/tab-move';
import type { NewTab, TabChanges } from '../tabs/tabs-service';

export type CreateTabVariables = NewTab;
export type RecordSaleAndCloseTabVariables = NewSale;

export type UpdateTabVariables = {
  writeId: string;
  tabId: string;
  organizationId: string;
  changes: TabChanges;
};

export type ChangeLineQuantityVariables = OrderedQuantityChange & { tabId: string };

export type CreateElectronicTicketVariables = {
  saleId: string;
  organizationId: string;
  currency: 'USD' | 'CRC';
};

export type MailAdminsVariables = {
  /** Sent again under the same one, it stays one mail. */
  mailId: string;
  organizationId: string;
  message: Record<string, unknown>;
};

/** The register's writes that survive a lost connection and a restart, with what each carries. */
export type OfflineVariables = {
  createTab: CreateTabVariables;
  updateTab: UpdateTabVariables;
  addItemsToTab: Order;
  changeLineQuantity: ChangeLineQuantityVariables;
  moveItemsBetweenTabs: MoveItemsBetweenTabsVariables;
  moveAllItemsAndCloseTab: MoveItemsBetweenTabsVariables;
  recordSaleAndCloseTab: RecordSaleAndCloseTabVariables;
  createElectronicTicket: CreateElectronicTicketVariables;
  mailAdmins: MailAdminsVariables;
};

export type OfflineKind = keyof OfflineVariables;

/** One write, with the variables of its kind. */
export type OfflineWrite = {
  [Kind in OfflineKind]: { kind: Kind; variables: OfflineVariables[Kind] };
}[OfflineKind];

/** The same write, started twice, has the same id. */
export function posOutboxEntryId({ kind, variables }: OfflineWrite): string {
  switch (kind) {
    case 'createTab':
      return `create:${variables.tabId}`;
    case 'addItemsToTab': {
      const lineIds = variables.items.map(({ id }) => id);
      return `items:${variables.tabId}:${lineIds.sort().join(',')}`;
    }
    case 'recordSaleAndCloseTab':
      return `sale:${variables.saleId}`;
    case 'createElectronicTicket':
      return `ticket:${variables.saleId}`;
    case 'mailAdmins':
      return `mail:${variables.mailId}`;
    case 'updateTab':
    case 'changeLineQuantity':
      return `change:${variables.writeId}`;
    default:
      return `move:${variables.writeId}`;
  }
}

export function tabsOf({ variables }: OfflineWrite): string[] {
  if ('sourceTabId' in variables) {
    const { sourceTabId, targetTabId } = variables;
    return targetTabId ? [sourceTabId, targetTabId] : [sourceTabId];
  }
  return 'tabId' in variables ? [variables.tabId] : [];
}

/** Writes that share one of these run in the order in which they were started. */
export function queuesOf(write: OfflineWrite) {
  const { variables } = write;
  if ('mailId' in variables) return [variables.mailId];
  return 'saleId' in variables ? [...tabsOf(write), variables.saleId] : tabsOf(write);
}
