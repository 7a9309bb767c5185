import {
  calculateWeightLinePrice,
  getPricePerKg,
  WEIGHT_TOLERANCE_KG,
} from '../catalog/amounts/weights';
import { readOrderDefinitions } from '../catalog/order-definitions';
import type { Database } from '../data/database.types';
import { untilAnswered, type WriteOptions, writeToRegister } from '../data/register-write';
import type { Row } from '../data/rows';
import { getBackendClient } from '../data/tenant-service';
import { errorCode, errorMessage, isMissingFunctionError } from '../platform/failures';
import { generateUuid } from '../platform/uuid';
import { kitchenNotesOf } from './kitchen-notes';
import type { Order } from './order-line';
import { findImpossibleLines, toOrderLineRows } from './order-line-rows';
import {
  CONFIGURATION_COMPONENTS_EMBED,
  type LinePartRows,
  mapLineParts,
  TAB_ITEM_MODIFIERS_EMBED,
} from './tab-line-rows';

/** A line as the backend stores it, without what it consists of. */
export type StoredLine = Row<'tab_items'>;

export type TabItemWriteResult = {
  tabItem: StoredLine;
  isNewItem: boolean;
  /** When the order joined a line that was on the tab already. */
  previousQuantity?: number;
  /** On an order from outside that nobody has accepted yet: the kitchen gets it then. */
  isHeld: boolean;
};

/** What others add to the line meanwhile, stays: only the difference to what was seen counts. */
export type OrderedQuantityChange = {
  writeId: string;
  organizationId: string;
  lineId: string;
  quantity: number;
  seenQuantity: number;
  kitchenNotes?: string;
};

/** The other lines of the order are recorded. */
export class LinesRefused extends Error {
  override name = 'LINES_REFUSED';
  code: string | undefined;

  constructor(
    readonly lineIds: string[],
    reason: unknown,
  ) {
    super(errorMessage(reason), { cause: reason });
    this.code = errorCode(reason);
  }
}

/** The line may have changed all the same, and only the answer was lost. */
export class ChangeUnanswered extends Error {
  override name = 'CHANGE_UNANSWERED';
}

export const tabItemsService = {
  /**
   * Commits one order: lines, stock and the kitchen's ticket together. Repeated with the same line ids
   * it changes nothing and gives the first result. Fails with `LinesRefused` when some lines can't be
   * recorded as they are, and has recorded the others then.
   */
  async addProductsToTabBulk({
    organizationId,
    items,
    ...order
  }: Order): Promise<TabItemWriteResult[]> {
    const [first] = items;
    if (!first) return [];
    const definitions = await readOrderDefinitions(organizationId);
    const impossible = findImpossibleLines(items, definitions);
    const lines = toOrderLineRows(
      items.filter((item) => !impossible.some(({ line }) => line === item)),
      definitions,
    );
    const written = (await writeToRegister('add_tab_lines', {
      p_organization_id: organizationId,
      p_write_id: order.remainderId ?? first.id,
      p_tab_id: order.tabId,
      p_lines: order.createKitchenTickets
        ? lines
        : lines.map((line) => ({ ...line, goes_to_kitchen: false })),
      p_print_data: order.dispatchReprint,
    })) as unknown as (WrittenLine | RefusedLine)[];

    const refused = written.filter((line) => 'refused' in line);
    const refusedIds = refused.flatMap(
      ({ refused: id }) => lines.find((line) => line.id === id)?.line_ids ?? [],
    );
    const lineIds = [...impossible.map(({ line }) => line.id), ...refusedIds];
    if (lineIds.length > 0) throw new LinesRefused(lineIds, impossible[0]?.reason ?? refused[0]);
    return written
      .filter((line) => 'item' in line)
      .map(({ item, is_new, is_held, previous_quantity }) => ({
        tabItem: item,
        isNewItem: is_new,
        previousQuantity: is_new ? undefined : previous_quantity,
        isHeld: is_held ?? false,
      }));
  },

  /**
   * 0 or less removes the line and gives null. A weighed line is changed by its weight only. What
   * others have added to the quantity that the person saw, stays.
   */
  async updateTabItemQuantity(
    itemId: string,
    quantity: number,
    createKitchenTickets: boolean,
    seenQuantity?: number,
  ) {
    const line = await readLine(itemId);
    if (line.weight_kg !== null && quantity > 0) return line;
    return changeLine(line, {
      p_quantity: quantity,
      p_seen_quantity: seenQuantity,
      p_tells_kitchen: createKitchenTickets,
      p_kitchen_notes: kitchenNotesOf({ notes: line.notes, ...mapLineParts(line) }),
    });
  },

  /** The same for a line of this device, which the backend may know by another id since. May be repeated. */
  changeOrderedQuantity: (change: OrderedQuantityChange, operatorId?: string | null) =>
    writeLineChange(
      {
        p_organization_id: change.organizationId,
        p_write_id: change.writeId,
        p_line_id: change.lineId,
        p_quantity: change.quantity,
        p_seen_quantity: change.seenQuantity,
        p_tells_kitchen: true,
        p_kitchen_notes: change.kitchenNotes,
      },
      { operatorId },
    ),

  /** 0 or less removes the line and gives null. */
  async updateTabItemWeight(itemId: string, weightKg: number, createKitchenTickets: boolean) {
    const line = await readLine(itemId);
    const oldWeight = Number(line.weight_kg);
    if (oldWeight <= 0) throw new Error('Item is not a sold-by-weight line');
    if (weightKg <= 0) {
      return changeLine(line, { p_quantity: 0, p_tells_kitchen: createKitchenTickets });
    }
    if (Math.abs(weightKg - oldWeight) < WEIGHT_TOLERANCE_KG) return line;
    const pricePerKg = getPricePerKg(
      Number(line.unit_price),
      oldWeight,
      Number(line.product?.price ?? 0),
    );
    return changeLine(line, {
      p_quantity: 1,
      p_weight_kg: weightKg,
      p_unit_price: calculateWeightLinePrice(pricePerKg, weightKg),
    });
  },

  updateTabItemDiscount: (itemId: string, discount: number) => updateLine(itemId, { discount }),

  updateTabItemNotes: (itemId: string, notes: string) =>
    updateLine(itemId, { notes: notes.trim() || null }),
};

type RefusedLine = { refused: string; code: string; message: string };

type WrittenLine = {
  item: StoredLine;
  is_new: boolean;
  previous_quantity: number;
  /** Absent in older databases, which send every line to the kitchen at once. */
  is_held?: boolean;
};

const LINE_SELECT = `*, tab:tabs!tab_id (organization_id), product:products!product_id (price),
  ${TAB_ITEM_MODIFIERS_EMBED}, ${CONFIGURATION_COMPONENTS_EMBED}`;

type LineRow = StoredLine &
  LinePartRows & { tab: { organization_id: string }; product: { price: number } | null };

async function readLine(itemId: string) {
  const { data } = await untilAnswered(() =>
    getBackendClient()
      .from('tab_items')
      .select(LINE_SELECT)
      .eq('id', itemId)
      .single()
      .throwOnError(),
  );
  return data as unknown as LineRow;
}

/**
 * Some twenty seconds. The kitchen's printer hears of a change once it is answered: given up too soon,
 * one that was recorded would stand on the bill and on no ticket.
 */
const ATTEMPTS_TO_CHANGE = 8;

type LineChange = Database['public']['Functions']['change_tab_line']['Args'];

const changeLine = (
  line: LineRow,
  change: Omit<LineChange, 'p_organization_id' | 'p_write_id' | 'p_line_id'>,
) =>
  writeLineChange(
    {
      p_organization_id: line.tab.organization_id,
      p_write_id: generateUuid(),
      p_line_id: line.id,
      ...change,
    },
    { attempts: ATTEMPTS_TO_CHANGE },
  ).catch((error) => {
    // Who refuses it gives a code, unlike a dead line, or a gateway that has lost the answer.
    throw errorCode(error) ? error : new ChangeUnanswered(errorMessage(error), { cause: error });
  });

async function writeLineChange(
  { p_seen_quantity, ...change }: LineChange,
  options: WriteOptions,
): Promise<StoredLine | null> {
  const write = (seen: Pick<LineChange, 'p_seen_quantity'>) =>
    writeToRegister('change_tab_line', { ...change, ...seen }, options);
  const written = await write({ p_seen_quantity }).catch((error) => {
    // An older database takes the new quantity only.
    if (p_seen_quantity === undefined || !isMissingFunctionError(error)) throw error;
    return write({});
  });
  return written as unknown as StoredLine | null;
}

async function updateLine(
  itemId: string,
  changes: Database['public']['Tables']['tab_items']['Update'],
) {
  const { data } = await untilAnswered(() =>
    getBackendClient()
      .from('tab_items')
      .update(changes)
      .eq('id', itemId)
      .select()
      .single()
      .throwOnError(),
  );
  return data;
}
