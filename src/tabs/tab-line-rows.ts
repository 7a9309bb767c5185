import type { TabItemModifier } from '../catalog/choices/modifier';
import type { Row } from '../data/rows';
import type { TabItemConfigurationComponent, TabItemPromotionComponent } from './tab';

export const TAB_ITEM_MODIFIERS_EMBED =
  'tab_item_modifiers (id, tab_item_id, modifier_id, name, price)';
export const PROMOTION_COMPONENTS_EMBED =
  'tab_item_promotion_components (id, tab_item_id, component_product_id, quantity, product_name)';
export const CONFIGURATION_COMPONENTS_EMBED =
  'tab_item_configuration_components (id, tab_item_id, ingredient_id, quantity, ingredient_name)';

/** What a line consists of, as the backend embeds it. */
export type LinePartRows = {
  tab_item_modifiers?: Row<'tab_item_modifiers'>[] | null;
  tab_item_promotion_components?: Row<'tab_item_promotion_components'>[] | null;
  tab_item_configuration_components?: Row<'tab_item_configuration_components'>[] | null;
};

/** Screens and tickets list parts by name. */
function mapSorted<Stored extends { id: string }, Part extends { id: string }>(
  rows: readonly (Stored | null)[] | null | undefined,
  map: (row: Stored) => Part,
  nameOf: (part: Part) => string,
) {
  const parts = (rows ?? []).filter((row) => row !== null).map(map);
  return parts.sort(
    (a, b) => nameOf(a).localeCompare(nameOf(b)) || a.id.toString().localeCompare(b.id.toString()),
  );
}

const unlessEmpty = <Part>(parts: Part[]) => (parts.length > 0 ? parts : undefined);

export const mapTabItemModifierRows = (rows: LinePartRows['tab_item_modifiers']) =>
  unlessEmpty(
    mapSorted(
      rows,
      (row): TabItemModifier => ({
        id: row.id,
        tabItemId: row.tab_item_id,
        modifierId: row.modifier_id,
        name: row.name,
        price: Number(row.price ?? 0),
      }),
      (modifier) => modifier.name,
    ),
  );

export const mapPromotionComponentRows = (rows: LinePartRows['tab_item_promotion_components']) =>
  mapSorted(
    rows,
    (row): TabItemPromotionComponent => ({
      id: row.id,
      tabItemId: row.tab_item_id,
      componentProductId: row.component_product_id,
      quantity: Number(row.quantity ?? 0),
      productName: row.product_name ?? '',
    }),
    (component) => component.productName,
  );

export const mapConfigurationComponentRows = (
  rows: LinePartRows['tab_item_configuration_components'],
) =>
  mapSorted(
    rows,
    (row): TabItemConfigurationComponent => ({
      id: row.id,
      tabItemId: row.tab_item_id,
      ingredientId: row.ingredient_id,
      quantity: Number(row.quantity ?? 0),
      ingredientName: row.ingredient_name ?? '',
    }),
    (component) => component.ingredientName,
  );

/** The parts of a line; a line without any of a kind has no such field. */
export const mapLineParts = (row: LinePartRows) => ({
  modifiers: mapTabItemModifierRows(row.tab_item_modifiers),
  promotionComponents: unlessEmpty(mapPromotionComponentRows(row.tab_item_promotion_components)),
  configurationComponents: unlessEmpty(
    mapConfigurationComponentRows(row.tab_item_configuration_components),
  ),
});
