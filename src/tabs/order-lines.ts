/*
 * Turns the entries of an order into lines for a tab, adding up the equal ones. `toOrderLines`
 * asks `describe` for the kind, key and finished line of each entry; the key decides what merges,
 * the kind where it stands in the result. `describe` tries a bundle, then a configured dish, then
 * a weighed one, and takes the rest as plain. It fills one line object on the way, so each branch
 * changes only what differs from the defaults.
 */
import { priceWithModifiers } from '../catalog/amounts/prices';
import { calculateWeightLinePrice, isValidWeightKg } from '../catalog/amounts/weights';
import type { ProductConfiguration } from '../catalog/choices/configuration';
import { resolveConfigurationSelections } from '../catalog/choices/configuration-selections';
import type { Promotion } from '../catalog/choices/promotion';
import { resolvePromotionSelections } from '../catalog/choices/promotion-selections';
import { selectionSignature } from '../catalog/choices/selections';
import type { OrderDefinitions } from '../catalog/order-definitions';
import { ingredientLabelWithUnit, kitchenNotesWithConfiguration } from './kitchen-notes';
import { buildModifierNotes, modifierSignature } from './line-modifiers';
import type { TabItemAddEntry } from './tab-item-entry';

/** One line as `add_tab_lines` takes it: all that can be decided without the tab is decided. */
export type OrderLine = {
  /**
   * The client's id of the first entry with this key; entries merged in later leave theirs behind.
   */
  id: string;
  product_id: string;
  product_name: string;
  product_category: string;
  category_id?: string;
  quantity: number;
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

type Entry = TabItemAddEntry & { clientItemId: string };

/** Equal entries become one line. The kitchen reads bundles first, then configured dishes, then the rest. */
export function toOrderLines(entries: Entry[], definitions: OrderDefinitions): OrderLine[] {
  const kinds = { bundle: [], configured: [], plain: [] } as Record<string, OrderLine[]>;
  const lines = new Map<string, OrderLine>();
  for (const entry of entries) {
    const { kind, key, line } = describe(entry, definitions);
    const equal = lines.get(key);
    // Only the quantity grows, so the key must hold whatever else has to stay apart: all other
    // fields are taken from the first entry.
    if (equal) equal.quantity += line.quantity;
    else {
      lines.set(key, line);
      // A kind without a list in `kinds` would drop out of the result without an error, so a new
      // kind needs one there.
      kinds[kind]?.push(line);
    }
  }
  return Object.values(kinds).flat();
}

function describe(entry: Entry, definitions: OrderDefinitions) {
  const { product, clientItemId } = entry;
  const notes = entry.notes?.trim() || undefined;
  const seat =
    entry.customerPosition && entry.customerPosition > 0 ? entry.customerPosition : undefined;
  const line: OrderLine = {
    id: clientItemId,
    product_id: product.id,
    product_name: product.name,
    product_category: product.category,
    category_id: product.productCategory?.id,
    quantity: isValidWeightKg(entry.weightKg) ? 1 : entry.quantity,
    unit_price: product.price,
    notes,
    customer_position: seat,
    joins_equal_line: false,
    modifier_signature: '',
    goes_to_kitchen: product.productCategory?.printInKitchen ?? false,
    kitchen_notes: notes,
  };
  // Product, note and seat are part of the key for each kind; the suffix adds what else sets such
  // entries apart.
  const key = (suffix: string) => [product.id, notes, seat, suffix].join(':');

  // Looked up before the configurations, so a product with both is sold as a bundle. An inactive
  // promotion is passed over.
  const promotion = definitions.promotions.find(
    ({ promoProductId, isActive }) => isActive && promoProductId === product.id,
  );
  if (promotion) {
    line.promotion_components = bundleComponents(promotion, entry, definitions);
    return {
      kind: 'bundle',
      key: key(`promo:${selectionSignature(entry.promotionSelections)}`),
      line,
    };
  }

  const configuration = definitions.configurations.find(
    ({ productId, isActive }) => isActive && productId === product.id,
  );
  if (configuration) {
    const components = chosenIngredients(configuration, entry, definitions);
    line.configuration_components = components;
    // With the note `poco` and 30 of `Queso (g)`, the kitchen reads `poco` and below it `Queso (g)
    // × 30`.
    line.kitchen_notes = kitchenNotesWithConfiguration(
      notes,
      components.map((c) => ({ ingredientName: c.ingredient_name, quantity: c.quantity })),
    );
    return {
      kind: 'configured',
      key: key(`config:${selectionSignature(entry.configurationSelections)}`),
      line,
    };
  }

  if (isValidWeightKg(entry.weightKg)) {
    line.weight_kg = entry.weightKg;
    line.unit_price = calculateWeightLinePrice(product.price, entry.weightKg);
    // The price already contains this entry's weight, so the id in the suffix stops two weighed
    // entries from being added up.
    return { kind: 'plain', key: key(`weight:${clientItemId}`), line };
  }

  // Bundles, configured dishes and weighed lines have returned by now, so they keep false.
  line.joins_equal_line = true;
  line.modifier_signature = modifierSignature(entry.modifiers);
  line.unit_price = priceWithModifiers(product, entry.modifiers);
  line.kitchen_notes = buildModifierNotes(notes, entry.modifiers);
  line.modifiers = entry.modifiers?.map(({ modifierId, name, price }) => ({
    modifier_id: modifierId,
    name,
    price,
  }));
  return { kind: 'plain', key: key(`mods:${line.modifier_signature}`), line };
}

/**
 * Selections are resolved against the promotion first; a component that is not among the products
 * is named `Product` and doesn't stop the order.
 */
const bundleComponents = (
  promotion: Promotion,
  { promotionSelections }: Entry,
  { products }: OrderDefinitions,
) =>
  resolvePromotionSelections(promotion, promotionSelections).map(
    ({ componentProductId, quantity }) => ({
      product_id: componentProductId,
      quantity,
      product_name: products.find(({ id }) => id === componentProductId)?.name ?? 'Product',
    }),
  );

/**
 * The unit goes into the name, because the quantity is a bare number.
 */
const chosenIngredients = (
  configuration: ProductConfiguration,
  { configurationSelections }: Entry,
  { ingredients }: OrderDefinitions,
) =>
  resolveConfigurationSelections(configuration, configurationSelections).map(
    ({ ingredientId, quantity }) => {
      const ingredient = ingredients.find(({ id }) => id === ingredientId);
      return {
        ingredient_id: ingredientId,
        quantity,
        ingredient_name: ingredient
          ? ingredientLabelWithUnit(ingredient.name, ingredient.unit)
          : 'Ingredient',
      };
    },
  );
