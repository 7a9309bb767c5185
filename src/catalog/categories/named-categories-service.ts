import { readAllPages } from '../../data/read-all-pages';
import { type Row, readTime } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';

/** A name under which staff find modifiers or ingredients. */
export type NamedCategory = {
  id: string;
  name: string;
  organizationId: string;
  createdAt: Date;
  updatedAt: Date;
};

type Table = 'product_modifier_categories' | 'ingredient_categories';

const mapRow = (row: Row<Table>): NamedCategory => ({
  id: row.id,
  name: row.name,
  organizationId: row.organization_id,
  createdAt: readTime(row.created_at),
  updatedAt: readTime(row.updated_at),
});

export const createNamedCategoryService = (table: Table) => ({
  async getCategories(organizationId: string) {
    const rows = await readAllPages<Row<Table>>((from, to) =>
      getBackendClient()
        .from(table)
        .select()
        .eq('organization_id', organizationId)
        .order('name')
        .range(from, to),
    );
    return rows.map(mapRow);
  },

  /** Fails with 23505 when the name is taken. The id is made on the device, so that twice makes one. */
  async createCategory({ id, name }: { id: string; name: string }, organizationId: string) {
    await getBackendClient()
      .from(table)
      .upsert({ id, name, organization_id: organizationId })
      .throwOnError();
  },

  async updateCategory({ id, name }: { id: string; name: string }) {
    await getBackendClient()
      .from(table)
      .update({ name, updated_at: new Date().toISOString() })
      .eq('id', id)
      .select('id')
      .single()
      .throwOnError();
  },

  /** What was in it stays, without a category. */
  async deleteCategory(id: string) {
    await getBackendClient().from(table).delete().eq('id', id).throwOnError();
  },
});

export const modifierCategoriesService = createNamedCategoryService('product_modifier_categories');
export const ingredientCategoriesService = createNamedCategoryService('ingredient_categories');
