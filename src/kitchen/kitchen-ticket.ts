export type KitchenItemStatus = 'pending' | 'preparing' | 'ready' | 'delivered';
export type KitchenTicketStatus = KitchenItemStatus | 'cancelled';

/** What one commit told the kitchen. A tab can have several tickets at once. */
export type KitchenTicket = {
  id: string;
  tabId: string;
  organizationId: string;
  status: KitchenTicketStatus;
  customerName: string;
  serverName?: string;
  isTakeaway: boolean;
  tableId: string | null;
  items: KitchenTicketItem[];
  createdAt: Date;
  updatedAt: Date;
  startedAt: Date | null;
  readyAt: Date | null;
  deliveredAt: Date | null;
  cancelledAt: Date | null;
};

export type KitchenTicketItem = {
  id: string;
  productId?: string;
  productName: string;
  quantity: number;
  /** Units taken off the tab after the kitchen was told; they never go down. */
  cancelledQuantity: number;
  categoryName?: string;
  status: KitchenItemStatus;
  startedAt: Date | null;
  readyAt: Date | null;
  deliveredAt: Date | null;
  notes?: string;
  /** What a bundle consists of. */
  components?: { id: string; productId?: string; productName: string; quantity: number }[];
};
