import { endOfDay, startOfDay } from 'date-fns';
import { readAllPages } from '../../../data/read-all-pages';
import { getBackendClient } from '../../../data/tenant-service';
import type { AppRole } from '../../../session/permissions';
import { addUpClientSales, type ReportClient, type ReportSale } from './client-sales';

/** What each saved customer bought on these calendar days. */
export async function getClientSalesReport(
  organizationId: string,
  from: Date,
  to: Date,
  role: AppRole | undefined,
) {
  if (role !== 'admin' && role !== 'manager') {
    throw new Error('Insufficient permissions: admin or manager role required');
  }
  const clients = await readAllPages<ReportClient>((first, last) =>
    getBackendClient()
      .from('clients')
      .select('id, name, identification')
      .eq('organization_id', organizationId)
      .order('name')
      .order('id')
      .range(first, last),
  );
  if (clients.length === 0) return [];
  const sales = await readAllPages<ReportSale>((first, last) =>
    getBackendClient()
      .from('sales')
      .select('customer_name, total, sale_date')
      .eq('organization_id', organizationId)
      .gte('sale_date', startOfDay(from).toISOString())
      .lte('sale_date', endOfDay(to).toISOString())
      // The oldest first: a new sale then moves no page.
      .order('sale_date')
      .order('id')
      .range(first, last),
  );
  return addUpClientSales(clients, sales);
}
