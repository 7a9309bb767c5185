/*
 * Works out what each ordered line costs, consists of and tells the kitchen, and merges equal
 * lines into rows. `describe` turns one line into a kind, a key and a row; `toOrderLineRows` adds
 * up rows with the same key and orders them by kind. `findImpossibleLines` runs the same
 * `describe` and keeps only the lines on which it throws. One such line makes `toOrderLineRows`
 * throw as a whole, so sort them out first where the rest must go through.
 */
import { priceWithModifiers } from '../catalog/amounts/prices';
import { calculateWeightLinePrice, isValidWeightKg } from '../catalog/amounts/weights';
import type { ChoiceDefinition } from '../catalog/choices/choice';
import { resolveChoices, selectionSignature } from '../catalog/choices/resolve-choices';
import type { OrderDefinitions } from '../catalog/order-definitions';
import { ingredientLabelWithUnit, kitchenNotesWithConfiguration } from './kitchen-notes';
import { buildModifierNotes, modifierSignature } from './line-modifiers';
import type { OrderLine } from './order-line';

/** One line as `add_tab_lines` takes it: all that can be decided without the tab is decided. */
export type OrderLineRow = {
  /**
   * Comes from the first line merged into the row, so it is also the first of `line_ids`.
   */
  id: string;
  /** The ids of all ordered lines that this row stands for. */
  line_ids: string[];
  product_id: string;
  product_name: string;
  product_category: string;
  category_id?: string;
  quantity: number;
  /**
   * Computed from the weight on a weighed row and with the modifiers on a plain one; bundles and
   * configured dishes keep the product's price.
   */
  unit_price: number;
  notes?: string;
  customer_position?: number;
  weight_kg?: number;
  /** Its units may join a line that is already on the tab. */
  joins_equal_line: boolean;
  modifier_signature: string;
  modifiers?: { modifier_id: string; name: string; price: number }[];
  promotion_components?: { product_id: string; quantity: number; product_name: string }[];
  configuration_components?: { ingredient_id: string; quantity: number; ingredient_name: string }[];
  goes_to_kitchen: boolean;
  kitchen_notes?: string;
};

/** Equal lines become one. The kitchen reads bundles first, then configured dishes, then the rest. */
export function toOrderLineRows(lines: OrderLine[], definitions: OrderDefinitions): OrderLineRow[] {
  // String keys like these keep the order they are written in, so this literal decides which kind
  // comes first in the result.
  const kinds = { promotion: [], configuration: [], plain: [] } as Record<string, OrderLineRow[]>;
  const rows = new Map<string, OrderLineRow>();
  for (const line of lines) {
    const { kind, key, row } = describe(line, definitions);
    const equal = rows.get(key);
    if (equal) {
      // The same row object is in `rows` and in `kinds`, so adding here changes the result too:
      // quantities 2 and 1 give one row of 3 with two ids.
      equal.quantity += row.quantity;
      equal.line_ids.push(line.id);
    } else {
      rows.set(key, row);
      kinds[kind]?.push(row);
    }
  }
  return Object.values(kinds).flat();
}

/** A bundle may have changed since it was chosen: such lines can't be had, and the others can. */
export function findImpossibleLines(lines: OrderLine[], definitions: OrderDefinitions) {
  return lines.flatMap((line) => {
    try {
      // Only whether it throws matters here; the row itself is dropped.
      describe(line, definitions);
      return [];
    } catch (reason) {
      return { line, reason };
    }
  });
}

function describe(line: OrderLine, definitions: OrderDefinitions) {
  const { id, product, selections, modifiers, weightKg } = line;
  const notes = line.notes?.trim() || undefined;
  // Seat 0 counts as no seat, so such a line can merge with one that has none.
  const seat =
    line.customerPosition && line.customerPosition > 0 ? line.customerPosition : undefined;
  const row: OrderLineRow = {
    id,
    line_ids: [id],
    product_id: product.id,
    product_name: product.name,
    product_category: product.category,
    category_id: product.productCategory?.id,
    quantity: isValidWeightKg(weightKg) ? 1 : line.quantity,
    unit_price: product.price,
    notes,
    customer_position: seat,
    joins_equal_line: false,
    modifier_signature: '',
    goes_to_kitchen: product.productCategory?.printInKitchen ?? false,
    kitchen_notes: notes,
  };
  // What is undefined joins as an empty text: product `p` at seat 2, without a note or modifiers,
  // gets `p::2:mods:`.
  const key = (suffix: string) => [product.id, notes, seat, suffix].join(':');

  const definition = definitions.choices.find(
    ({ productId, isActive }) => isActive && productId === product.id,
  );
  if (definition) {
    const parts = partsOf(definition, selections, definitions);
    const { kind } = definition;
    // A promotion has no `configuration_components`, so its kitchen notes are just the note.
    const kitchenNotes = kitchenNotesWithConfiguration(
      notes,
      parts.configuration_components?.map((part) => ({
        ingredientName: part.ingredient_name,
        quantity: part.quantity,
      })),
    );
    return {
      kind,
      key: key(`${kind}:${selectionSignature(selections)}`),
      row: { ...row, ...parts, kitchen_notes: kitchenNotes },
    };
  }

  if (isValidWeightKg(weightKg)) {
    row.weight_kg = weightKg;
    row.unit_price = calculateWeightLinePrice(product.price, weightKg);
    // The line's own id in the key keeps two weighed lines apart, even at the same weight.
    return { kind: 'plain', key: key(`weight:${id}`), row };
  }

  // Reached only when the product has no active definition and the line no valid weight.
  row.joins_equal_line = true;
  row.modifier_signature = modifierSignature(modifiers);
  row.unit_price = priceWithModifiers(product, modifiers);
  row.kitchen_notes = buildModifierNotes(notes, modifiers);
  row.modifiers = modifiers?.map(({ modifierId, name, price }) => ({
    modifier_id: modifierId,
    name,
    price,
  }));
  return { kind: 'plain', key: key(`mods:${row.modifier_signature}`), row };
}

/** The names are kept as they are now: the catalog may change before the guest pays. */
function partsOf(
  definition: ChoiceDefinition,
  selections: OrderLine['selections'],
  { products, ingredients }: OrderDefinitions,
): Pick<OrderLineRow, 'promotion_components' | 'configuration_components'> {
  const components = resolveChoices(definition, selections);
  if (definition.kind === 'promotion') {
    return {
      promotion_components: components.map(({ itemId, quantity }) => ({
        product_id: itemId,
        quantity,
        product_name: products.find(({ id }) => id === itemId)?.name ?? 'Product',
      })),
    };
  }
  return {
    configuration_components: components.map(({ itemId, quantity }) => {
      // An ingredient that is not in the definitions doesn't stop the order; it gets a general
      // name.
      const ingredient = ingredients.find(({ id }) => id === itemId);
      return {
        ingredient_id: itemId,
        quantity,
        ingredient_name: ingredient
          ? ingredientLabelWithUnit(ingredient.name, ingredient.unit)
          : 'Ingredient',
      };
    }),
  };
}
