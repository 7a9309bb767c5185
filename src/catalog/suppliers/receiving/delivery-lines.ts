import { plainText } from '../../../i18n/plain-text';
import type { ImportedInvoiceLine, OrderInformation } from '../invoice-files/imported-invoice';
import type { CorrectedAmount, StockUnit } from './received-amount';

/** A line of a delivery that is being received. */
export type DeliveryLine = ImportedInvoiceLine & {
  /** What was made or linked from this line; the supplier may have no code for it. */
  itemId?: string;
  corrected?: CorrectedAmount;
};

/** A delivery whose file has been read. */
export type OpenedDelivery = {
  /** Sent again, it is still received once. */
  writeId: string;
  lines: DeliveryLine[];
  order?: OrderInformation;
  /** The invoice came by e-mail. */
  pendingId?: string;
};

/** An article of the catalog that receives the delivery. */
export type StockItem = {
  id: string;
  name: string;
  unit: StockUnit;
  providerCode?: string | null;
  providerId?: string | null;
};

/** The item that a line brings. */
export type FoundItem = {
  item: StockItem;
  /** The code may be that of another supplier: somebody has to look. */
  isDoubtful: boolean;
};

const CODE_LENGTH = 50;

/** Some suppliers have no codes. Then their name for it is what next week's invoice says again. */
export const supplierCode = ({ providerCode, name }: Pick<DeliveryLine, 'providerCode' | 'name'>) =>
  providerCode.trim() || name.trim().slice(0, CODE_LENGTH).trim();

const wordsOf = (name: string) =>
  ` ${plainText(name)
    .replace(/[^a-z0-9]+/g, ' ')
    .trim()} `;

/** Who sent the invoice. Restaurants leave out the "S.A." that its issuer writes. */
export function findProvider<Known extends { name: string }>(
  providers: readonly Known[],
  issuer = '',
) {
  const wanted = wordsOf(issuer);
  if (!wanted.trim()) return undefined;
  const names = providers.map((provider) => ({ provider, words: wordsOf(provider.name) }));
  const found =
    names.find(({ words }) => words === wanted) ??
    names.find(({ words }) => words.trim() && wanted.includes(words)) ??
    names.find(({ words }) => words.includes(wanted));
  return found?.provider;
}

/**
 * Finds what a line brings, by the supplier's code. Nothing when the catalog doesn't know it. The supplier is
 * null when the restaurant has them on no list, and undefined when the file names none.
 */
export const itemFinder =
  (items: readonly StockItem[], providerId?: string | null) =>
  (line: DeliveryLine): FoundItem | undefined => {
    const linked = items.find(({ id }) => id === line.itemId);
    if (linked) return { item: linked, isDoubtful: false };
    const code = supplierCode(line);
    const known = items.filter((item) => code && item.providerCode?.trim() === code);
    const sure =
      known.find((item) => providerId && item.providerId === providerId) ??
      // Many suppliers invoice under a legal name that no restaurant uses.
      known.find((item) => wordsOf(line.name).includes(wordsOf(item.name)));
    const item = sure ?? known.find((other) => !other.providerId) ?? known[0];
    if (!item) return undefined;
    const isOfAnother = providerId !== undefined && Boolean(item.providerId);
    return { item, isDoubtful: !sure && (isOfAnother || known.length > 1) };
  };
