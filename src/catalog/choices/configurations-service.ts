/*
 * Reads, saves and deletes product configurations with their nested groups and options. Reads
 * fetch the whole tree in one query and map it to the domain types. Create and update both end in
 * save, which hands everything to one database function and then reads the row back, so callers
 * get what was stored. Each query is limited to the organization passed in, and database errors
 * are thrown.
 */
import { readAllPages } from '../../data/read-all-pages';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import type { ProductConfiguration } from './configuration';
import { type GroupInput, mapGroupRow, mapSortedById, toGroupColumns } from './definition-groups';

/**
 * Nests options within groups within configurations; ConfigurationRow has to mirror this shape,
 * because the result of a single read is cast to it.
 */
const CONFIGURATION_SELECT =
  '*, product_configuration_groups (*, product_configuration_options (*))';

type ConfigurationRow = Row<'product_configurations'> & {
  product_configuration_groups: (Row<'product_configuration_groups'> & {
    product_configuration_options: Row<'product_configuration_options'>[];
  })[];
};

/**
 * Groups and options are sorted by id, which restores the editor's order because toGroupColumns
 * hands out ascending ids.
 */
const mapConfigurationRow = (row: ConfigurationRow): ProductConfiguration => ({
  id: row.id,
  organizationId: row.organization_id,
  productId: row.product_id,
  isActive: row.is_active,
  groups: mapSortedById(row.product_configuration_groups, (group) => ({
    ...mapGroupRow(group),
    productConfigurationId: group.product_configuration_id,
    options: mapSortedById(group.product_configuration_options, (option) => ({
      id: option.id,
      groupId: option.group_id,
      ingredientId: option.ingredient_id,
      quantity: option.quantity,
      defaultQuantity: option.default_quantity,
    })),
  })),
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
});

export type ConfigurationGroupInput = GroupInput<{
  ingredientId: string;
  quantity: number;
  /**
   * Left out, it is saved as 0 picks.
   */
  defaultQuantity?: number;
}>;

export type ConfigurationDefinitionInput = {
  organizationId: string;
  productId: string;
  isActive?: boolean;
  groups: readonly ConfigurationGroupInput[];
};

/**
 * Gives null when the organization has no configuration with this id; the callers turn that into
 * an error of their own.
 */
async function findConfiguration(organizationId: string, id: string) {
  const { data } = await getBackendClient()
    .from('product_configurations')
    .select(CONFIGURATION_SELECT)
    .match({ organization_id: organizationId, id })
    .maybeSingle()
    .throwOnError();
  return data && mapConfigurationRow(data as ConfigurationRow);
}

async function save(
  id: string,
  input: ConfigurationDefinitionInput,
  occasion: 'create' | 'update',
) {
  // The groups travel with the configuration in one call, so no separate requests for groups or
  // options can fail halfway.
  await getBackendClient()
    .rpc('save_configuration', {
      p_organization_id: input.organizationId,
      p_id: id,
      p_product_id: input.productId,
      p_is_active: input.isActive ?? true,
      p_groups: toGroupColumns(input.groups, (option) => ({
        ingredient_id: option.ingredientId,
        quantity: option.quantity,
        default_quantity: option.defaultQuantity ?? 0,
      })),
    })
    .throwOnError();
  const saved = await findConfiguration(input.organizationId, id);
  // The write has already gone through at this point, so this error does not mean that nothing was
  // saved.
  if (!saved) throw new Error(`Failed to load configuration after ${occasion}`);
  return saved;
}

export const productConfigurationsService = {
  /** Newest first. */
  async listConfigurations(organizationId: string) {
    // The id settles the order among rows with the same creation time. Without it, such rows could
    // swap places between two page requests and be read twice or skipped.
    const rows = await readAllPages<ConfigurationRow>((from, to) =>
      getBackendClient()
        .from('product_configurations')
        .select(CONFIGURATION_SELECT)
        .eq('organization_id', organizationId)
        .order('created_at', { ascending: false })
        .order('id')
        .range(from, to),
    );
    return rows.map(mapConfigurationRow);
  },

  // The id is made before the write, so that save can read the new row back by it.
  createConfigurationDefinition: (input: ConfigurationDefinitionInput) =>
    save(generateUuid(), input, 'create'),

  /** Replaces the groups as a whole; the product and the switch stay when they are left out. */
  async updateConfigurationDefinition(
    organizationId: string,
    configurationId: string,
    input: Partial<ConfigurationDefinitionInput> & Pick<ConfigurationDefinitionInput, 'groups'>,
  ) {
    // Read first, both to refuse an unknown id and to have values for the fields left out.
    const stored = await findConfiguration(organizationId, configurationId);
    if (!stored) throw new Error('Configuration not found');
    // Defaults apply to undefined alone, so an explicit false still switches it off. Without the
    // stored value, save would fall back to true and put an inactive configuration back on sale.
    const { productId = stored.productId, isActive = stored.isActive, groups } = input;
    return save(configurationId, { organizationId, productId, isActive, groups }, 'update');
  },

  async deleteConfigurationDefinition(organizationId: string, configurationId: string) {
    // An id that matches no row deletes nothing and raises no error.
    await getBackendClient()
      .from('product_configurations')
      .delete()
      .match({ id: configurationId, organization_id: organizationId })
      .throwOnError();
  },
};
