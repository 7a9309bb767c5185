import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { writeToRegister } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import type { Product } from '../products/product';
import type { ChoiceDefinition, ChoiceGroup, ChoiceKind, ChoiceOption } from './choice';
import { byId } from './resolve-choices';

/** Where each kind lies, and how it is asked for in the same words. */
const KINDS = {
  promotion: {
    table: 'product_promotions',
    select: `id, organization_id, product_id:promo_product_id, is_active, created_at, updated_at,
      groups:product_promotion_groups (id, label, mode, required_units,
        options:product_promotion_options (id, item_id:component_product_id, default_quantity))`,
    itemColumn: 'component_product_id',
  },
  configuration: {
    table: 'product_configurations',
    select: `id, organization_id, product_id, is_active, created_at, updated_at,
      groups:product_configuration_groups (id, label, mode, required_units,
        options:product_configuration_options (id, item_id:ingredient_id, quantity, default_quantity))`,
    itemColumn: 'ingredient_id',
  },
} as const;

type DefinitionRow = {
  id: string;
  organization_id: string;
  product_id: string;
  is_active: boolean;
  created_at: string;
  updated_at: string;
  groups: {
    id: string;
    label: string | null;
    mode: ChoiceGroup['mode'];
    required_units: number;
    options: { id: string; item_id: string; quantity?: number; default_quantity: number }[];
  }[];
};

const toDefinition = (kind: ChoiceKind, row: DefinitionRow): ChoiceDefinition => ({
  id: row.id,
  kind,
  organizationId: row.organization_id,
  productId: row.product_id,
  isActive: row.is_active,
  groups: row.groups.toSorted(byId).map((group) => ({
    id: group.id,
    label: group.label ?? undefined,
    mode: group.mode,
    requiredUnits: group.required_units,
    options: group.options.toSorted(byId).map((option) => ({
      id: option.id,
      itemId: option.item_id,
      quantity: option.quantity ?? 1,
      defaultQuantity: option.default_quantity,
    })),
  })),
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
});

/** A group as an editor hands it over: without ids, in the order in which it is to be read again. */
export type ChoiceGroupInput = Omit<ChoiceGroup, 'id' | 'options'> & {
  options: readonly Omit<ChoiceOption, 'id'>[];
};

type SoldProduct = Pick<Product, 'id' | 'name' | 'category' | 'categoryId' | 'price'>;

const toProductColumns = ({ name, category, categoryId, price }: SoldProduct) => ({
  name,
  category,
  category_id: categoryId,
  price,
});

/** The ids are made on the device, so that saving twice makes one. */
export type ChoiceDefinitionInput = {
  id: string;
  isActive: boolean;
  /** Left out, the known definition stays as it is, on sale or not. */
  groups?: readonly ChoiceGroupInput[];
  /** What is sold. */
  product: SoldProduct;
  /** The product as it was when the form opened. */
  opened?: SoldProduct;
  isNew: boolean;
};

/** Groups and options are read in the order of their ids: these keep the order of the editor. */
const withOrderedIds = <Part extends object>(parts: readonly Part[]) => {
  const ids = parts.map(() => generateUuid()).sort();
  return parts.map((part, index) => ({ ...part, id: ids[index] }));
};

function choicesService(kind: ChoiceKind) {
  const { table, select, itemColumn } = KINDS[kind];

  return {
    /** Newest first. */
    async list(organizationId: string) {
      const rows = await readAllPages<DefinitionRow>(
        (from, to) =>
          getBackendClient()
            .from(table)
            .select(select)
            .eq('organization_id', organizationId)
            .order('created_at', { ascending: false })
            .order('id')
            .range(from, to) as never,
      );
      return rows.map((row) => toDefinition(kind, row));
    },

    /** The product and its definition are saved together or not at all. */
    async save(
      { id, isActive, groups, product, opened, isNew }: ChoiceDefinitionInput,
      organizationId: string,
    ) {
      const columns = toProductColumns(product);
      const p_product = {
        ...(opened ? changedFields(columns, toProductColumns(opened)) : columns),
        // Selling it moves the stock of what it is made of.
        avoid_tracking: true,
        ...(isNew && { stock: 0 }),
      };
      const sold = { p_organization_id: organizationId, p_is_new: isNew, p_product };
      if (!groups) {
        await writeToRegister('save_product', { ...sold, p_id: product.id });
        return;
      }
      await writeToRegister('save_sold_by_choice', {
        ...sold,
        p_kind: kind,
        p_id: id,
        p_is_active: isActive,
        p_groups: withOrderedIds(
          groups.map(({ mode, requiredUnits, label, options }) => ({
            mode,
            required_units: requiredUnits,
            label: label ?? null,
            options: withOrderedIds(
              options.map(({ itemId, quantity, defaultQuantity }) => ({
                [itemColumn]: itemId,
                quantity,
                default_quantity: defaultQuantity,
              })),
            ),
          })),
        ),
        p_product_id: product.id,
      });
    },

    async delete(organizationId: string, id: string) {
      await getBackendClient()
        .from(table)
        .delete()
        .match({ id, organization_id: organizationId })
        .throwOnError();
    },
  };
}

export const promotionsService = choicesService('promotion');
export const productConfigurationsService = choicesService('configuration');
