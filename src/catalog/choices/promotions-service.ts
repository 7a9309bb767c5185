/*
 * Keeps the bundles of an organization: lists them, creates them, replaces their groups and
 * deletes them. Creating and updating share save, which writes the whole definition in one
 * database call and then reads it back, so callers receive the promotion as it is stored. An
 * update first reads the stored promotion, to fill in what the input leaves out. Every read goes
 * through mapPromotionRow, which turns the nested rows into a Promotion.
 */
import { readAllPages } from '../../data/read-all-pages';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { generateUuid } from '../../platform/uuid';
import { type GroupInput, mapGroupRow, mapSortedById, toGroupColumns } from './definition-groups';
import type { Promotion } from './promotion';

/**
 * Fetches groups and options nested in their promotion, in one query; PromotionRow has to describe
 * the same nesting, since the result is cast to it.
 */
const PROMOTION_SELECT = '*, product_promotion_groups (*, product_promotion_options (*))';

type PromotionRow = Row<'product_promotions'> & {
  product_promotion_groups: (Row<'product_promotion_groups'> & {
    product_promotion_options: Row<'product_promotion_options'>[];
  })[];
};

const mapPromotionRow = (row: PromotionRow): Promotion => ({
  id: row.id,
  organizationId: row.organization_id,
  promoProductId: row.promo_product_id,
  isActive: row.is_active,
  groups: mapSortedById(row.product_promotion_groups, (group) => ({
    ...mapGroupRow(group),
    productPromotionId: group.product_promotion_id,
    options: mapSortedById(group.product_promotion_options, (option) => ({
      id: option.id,
      groupId: option.group_id,
      componentProductId: option.component_product_id,
      defaultQuantity: option.default_quantity,
    })),
  })),
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
});

export type PromotionGroupInput = GroupInput<{
  componentProductId: string;
  defaultQuantity?: number;
}>;

export type PromotionDefinitionInput = {
  organizationId: string;
  promoProductId: string;
  isActive?: boolean;
  groups: readonly PromotionGroupInput[];
};

/**
 * Both the organization and the id must match, so an id from another organization finds nothing.
 * No match gives null rather than an error, and the callers decide what that means.
 */
async function findPromotion(organizationId: string, id: string) {
  const { data } = await getBackendClient()
    .from('product_promotions')
    .select(PROMOTION_SELECT)
    .match({ organization_id: organizationId, id })
    .maybeSingle()
    .throwOnError();
  return data && mapPromotionRow(data as PromotionRow);
}

/**
 * The input stands for the whole definition: a missing switch means active, and a missing default
 * quantity means 0. The occasion is used in the error text alone.
 */
async function save(id: string, input: PromotionDefinitionInput, occasion: 'create' | 'update') {
  await getBackendClient()
    .rpc('save_promotion', {
      p_organization_id: input.organizationId,
      p_id: id,
      p_product_id: input.promoProductId,
      p_is_active: input.isActive ?? true,
      p_groups: toGroupColumns(input.groups, (option) => ({
        component_product_id: option.componentProductId,
        default_quantity: option.defaultQuantity ?? 0,
      })),
    })
    .throwOnError();
  // The result of the call above isn't used; the groups, options and times come from this second
  // read. If it finds nothing, the error comes after the write has already gone through.
  const saved = await findPromotion(input.organizationId, id);
  if (!saved) throw new Error(`Failed to load promotion after ${occasion}`);
  return saved;
}

export const promotionsService = {
  /** Newest first. */
  async listPromotions(organizationId: string) {
    // The id comes second in the order so that promotions of the same moment keep their places
    // from page to page.
    const rows = await readAllPages<PromotionRow>((from, to) =>
      getBackendClient()
        .from('product_promotions')
        .select(PROMOTION_SELECT)
        .eq('organization_id', organizationId)
        .order('created_at', { ascending: false })
        .order('id')
        .range(from, to),
    );
    return rows.map(mapPromotionRow);
  },

  // The id is made anew on each call, so a caller that repeats a failed create sends a different
  // id than before.
  createPromotionDefinition: (input: PromotionDefinitionInput) =>
    save(generateUuid(), input, 'create'),

  /** Replaces the groups as a whole; the product and the switch stay when they are left out. */
  async updatePromotionDefinition(
    organizationId: string,
    promotionId: string,
    input: Partial<PromotionDefinitionInput> & Pick<PromotionDefinitionInput, 'groups'>,
  ) {
    // Throws for an unknown promotion before anything is written.
    const stored = await findPromotion(organizationId, promotionId);
    if (!stored) throw new Error('Promotion not found');
    // The defaults apply to undefined only, so isActive: false does switch the promotion off. An
    // organizationId inside the input is passed over in favour of the parameter.
    const { promoProductId = stored.promoProductId, isActive = stored.isActive, groups } = input;
    return save(promotionId, { organizationId, promoProductId, isActive, groups }, 'update');
  },

  async deletePromotionDefinition(organizationId: string, promotionId: string) {
    // Deleting a promotion that doesn't exist matches no row and raises no error.
    await getBackendClient()
      .from('product_promotions')
      .delete()
      .match({ id: promotionId, organization_id: organizationId })
      .throwOnError();
  },
};
