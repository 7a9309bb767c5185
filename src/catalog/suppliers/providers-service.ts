import { readAllPages } from '../../data/read-all-pages';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { mapProviderRow } from '../products/product-rows';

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
};
