import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import type { Provider } from '../products/product';
import { mapProviderRow } from '../products/product-rows';

/** What staff fill in. */
export type ProviderInput = Omit<Provider, 'organizationId' | 'createdAt' | 'updatedAt'>;

const toColumns = (provider: ProviderInput) => ({
  name: provider.name,
  phone: provider.phone || null,
  bank_account_number: provider.bankAccountNumber || null,
  bank: provider.bank || null,
  email: provider.email || null,
  notes: provider.notes || null,
});

export const providersService = {
  /** By name. */
  async getProviders(organizationId: string) {
    const rows = await readAllPages<Row<'providers'>>((from, to) =>
      getBackendClient()
        .from('providers')
        .select()
        .eq('organization_id', organizationId)
        .order('name')
        .order('id')
        .range(from, to),
    );
    return rows.map(mapProviderRow);
  },

  /** The id is made on the device, so that saving twice makes one. */
  async createProvider(provider: ProviderInput, organizationId: string) {
    await getBackendClient()
      .from('providers')
      .upsert({ ...toColumns(provider), id: provider.id, organization_id: organizationId })
      .throwOnError();
  },

  async updateProvider(provider: ProviderInput, opened: ProviderInput, organizationId: string) {
    await getBackendClient()
      .from('providers')
      .update({
        ...changedFields(toColumns(provider), toColumns(opened)),
        updated_at: new Date().toISOString(),
      })
      .match({ id: provider.id, organization_id: organizationId })
      .select('id')
      .single()
      .throwOnError();
  },

  /** Refused (23503) while an article still names the provider. */
  async deleteProvider(providerId: string, organizationId: string) {
    await getBackendClient()
      .from('providers')
      .delete()
      .match({ id: providerId, organization_id: organizationId })
      .throwOnError();
  },
};
