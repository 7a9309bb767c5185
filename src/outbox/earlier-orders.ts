import type { ChoiceSelection } from '../catalog/choices/choice';
import type { OrderLine } from '../tabs/order-line';
import type { PosOutboxEntry } from './outbox';

/** A line as the program kept it on the device up to version 11.1. */
type EarlierLine = Omit<OrderLine, 'id' | 'selections'> & {
  itemId: string;
  promotionSelections?: EarlierSelection[];
  configurationSelections?: EarlierSelection[];
};
type EarlierSelection = {
  groupId: string;
  lines: { productId?: string; ingredientId?: string; quantity: number }[];
};

/** An order that waited while the program was updated reads like one of today. */
export function fromEarlierVersion<Entry extends PosOutboxEntry>(entry: Entry): Entry {
  if (entry.kind !== 'addItemsToTab') return entry;
  const items = (entry.variables.items as (OrderLine | EarlierLine)[]).map((line) =>
    'itemId' in line ? toOrderLine(line) : line,
  );
  return { ...entry, variables: { ...entry.variables, items } };
}

const toOrderLine = ({
  itemId: id,
  promotionSelections,
  configurationSelections,
  ...line
}: EarlierLine): OrderLine => ({
  id,
  ...line,
  selections: (promotionSelections ?? configurationSelections)?.map(toSelection),
});

const toSelection = ({ groupId, lines }: EarlierSelection): ChoiceSelection => ({
  groupId,
  lines: lines.map(({ productId, ingredientId = '', quantity }) => ({
    itemId: productId ?? ingredientId,
    quantity,
  })),
});
