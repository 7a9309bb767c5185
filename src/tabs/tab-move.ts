/** One line to move to another tab. The backend copies the rest from the line as it then is. */
export type MoveItemSnapshot = {
  itemId: string;
  /** 1 for part of a weighed line. */
  quantityToMove: number;
  isFullMove: boolean;
  /** The id of the line that a partial move makes. */
  newItemId?: string;
  /** Of the part that moves. */
  unitPrice: number;
  weightKg: number | null;
  remainingWeightKg?: number;
  remainingUnitPrice?: number;
};

export type MoveItemsBetweenTabsVariables = {
  /** Made on the device, so that a repeated move changes nothing. */
  writeId: string;
  organizationId: string;
  sourceTabId: string;
  /** Null only when an empty tab is closed. */
  targetTabId: string | null;
  items: MoveItemSnapshot[];
};
