import type { ImportedInvoiceLine, OrderInformation } from '../invoice-files/imported-invoice';

/** A line of a delivery that is being received. */
export type OrderLine = ImportedInvoiceLine & {
  /** What was made or linked from this line; the supplier may have no code for it. */
  itemId?: string;
};

/** A delivery whose file has been read. */
export type OpenedOrder = {
  /** Sent again, it is still received once. */
  writeId: string;
  lines: OrderLine[];
  order?: OrderInformation;
  /** The invoice came by e-mail. */
  pendingId?: string;
};

type CodedItem = { id: string; providerCode?: string | null };

/** The item that a line brings, by the supplier's code. Nothing when the catalog doesn't know it. */
export function itemFinder(items: readonly CodedItem[]) {
  const idsByCode = new Map<string, string>();
  for (const { id, providerCode } of items) {
    const code = providerCode?.trim();
    // Where two items have one code, the first in the list is meant, always.
    if (code && !idsByCode.has(code)) idsByCode.set(code, id);
  }
  return ({ itemId, providerCode }: OrderLine) => itemId ?? idsByCode.get(providerCode.trim());
}
