import { readAllPages } from '../../data/read-all-pages';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import type { ChoiceDefinition, ChoiceGroup, ChoiceKind, ChoiceOption } from './choice';
import { byId } from './resolve-choices';

/** Where each kind lies, and how it is asked for in the same words. */
const KINDS = {
  promotion: {
    table: 'product_promotions',
    select: `id, organization_id, product_id:promo_product_id, is_active, created_at, updated_at,
      groups:product_promotion_groups (id, label, mode, required_units,
        options:product_promotion_options (id, item_id:component_product_id, default_quantity))`,
    save: 'save_promotion',
    itemColumn: 'component_product_id',
  },
  configuration: {
    table: 'product_configurations',
    select: `id, organization_id, product_id, is_active, created_at, updated_at,
      groups:product_configuration_groups (id, label, mode, required_units,
        options:product_configuration_options (id, item_id:ingredient_id, quantity, default_quantity))`,
    save: 'save_configuration',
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
  options: readonly (Pick<ChoiceOption, 'itemId'> & Partial<Omit<ChoiceOption, 'id'>>)[];
};

export type ChoiceDefinitionInput = {
  organizationId: string;
  productId: string;
  isActive?: boolean;
  groups: readonly ChoiceGroupInput[];
};

/** Groups and options are read in the order of their ids: these keep the order of the editor. */
const withOrderedIds = <Part extends object>(parts: readonly Part[]) => {
  const ids = parts.map(() => generateUuid()).sort();
  return parts.map((part, index) => ({ ...part, id: ids[index] }));
};

function choicesService(kind: ChoiceKind) {
  const { table, select, itemColumn } = KINDS[kind];

  async function find(organizationId: string, id: string) {
    const { data } = await getBackendClient()
      .from(table)
      .select(select)
      .match({ organization_id: organizationId, id })
      .maybeSingle()
      .throwOnError();
    return data && toDefinition(kind, data as unknown as DefinitionRow);
  }

  async function save(id: string, input: ChoiceDefinitionInput, occasion: 'create' | 'update') {
    const groups = input.groups.map(({ mode, requiredUnits, label, options }) => ({
      mode,
      required_units: requiredUnits,
      label: label ?? null,
      options: withOrderedIds(
        options.map(({ itemId, quantity = 1, defaultQuantity = 0 }) => ({
          [itemColumn]: itemId,
          quantity,
          default_quantity: defaultQuantity,
        })),
      ),
    }));
    await getBackendClient()
      .rpc(KINDS[kind].save, {
        p_organization_id: input.organizationId,
        p_id: id,
        p_product_id: input.productId,
        p_is_active: input.isActive ?? true,
        p_groups: withOrderedIds(groups),
      })
      .throwOnError();
    const saved = await find(input.organizationId, id);
    if (!saved) throw new Error(`Failed to load ${kind} after ${occasion}`);
    return saved;
  }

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

    create: (input: ChoiceDefinitionInput) => save(generateUuid(), input, 'create'),

    /** Replaces the groups as a whole; the product and the switch stay when they are left out. */
    async update(
      organizationId: string,
      id: string,
      input: Partial<ChoiceDefinitionInput> & Pick<ChoiceDefinitionInput, 'groups'>,
    ) {
      const stored = await find(organizationId, id);
      if (!stored) {
        throw new Error(`${kind === 'promotion' ? 'Promotion' : 'Configuration'} not found`);
      }
      const { productId = stored.productId, isActive = stored.isActive, groups } = input;
      return save(id, { organizationId, productId, isActive, groups }, 'update');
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
