import { readAllPages } from '../../../data/read-all-pages';
import { getBackendClient } from '../../../data/tenant-service';
import { haciendaClient } from '../../../session/e-invoices/hacienda-client';

/** An invoice that a supplier sent by e-mail, as the service that reads the mailbox hands it over. */
type RemoteProviderOrder = {
  id: string;
  invoice_clave: string;
  emisor_nombre: string;
  emisor_numero: string;
  total_invoice: number;
  xml: string;
  created_at: string;
};

/** An invoice that nobody has received or dismissed yet. */
export type ProviderOrder = {
  id: string;
  providerName: string | null;
  providerTaxId: string | null;
  total: number | null;
  retrievedAt: string | null;
  /** The catalog that took its part; the rest may belong to the other. */
  receivedIn: string | null;
};

export const providerOrdersService = {
  /** Fetches what is new. The service forgets an invoice once it is told that we have it: not earlier. */
  async sync(organizationId: string) {
    const { body } = await haciendaClient.ask<RemoteProviderOrder[]>('GET', '/provider-orders');
    if (!Array.isArray(body) || body.length === 0) return;
    await getBackendClient()
      .from('provider_orders')
      .upsert(
        body.map((order) => ({
          id: order.id,
          organization_id: organizationId,
          invoice_clave: order.invoice_clave,
          provider_name: order.emisor_nombre,
          provider_tax_id: order.emisor_numero,
          total: order.total_invoice,
          xml: order.xml,
          retrieved_at: order.created_at,
        })),
      )
      .throwOnError();
    await haciendaClient.ask('POST', '/provider-orders/ack', { ids: body.map(({ id }) => id) });
  },

  /** The newest first, without their documents, which are large. */
  async listPending(organizationId: string): Promise<ProviderOrder[]> {
    const rows = await readAllPages((from, to) =>
      getBackendClient()
        .from('provider_orders')
        .select('id, provider_name, provider_tax_id, total, retrieved_at, received_in')
        .eq('organization_id', organizationId)
        .order('retrieved_at', { ascending: false })
        .order('id')
        .range(from, to),
    );
    return rows.map((row) => ({
      id: row.id,
      providerName: row.provider_name,
      providerTaxId: row.provider_tax_id,
      total: row.total,
      retrievedAt: row.retrieved_at,
      receivedIn: row.received_in,
    }));
  },

  /** Null when it is gone: another device received or dismissed it. */
  async getXml(id: string, organizationId: string) {
    const { data } = await getBackendClient()
      .from('provider_orders')
      .select('xml')
      .match({ id, organization_id: organizationId })
      .maybeSingle()
      .throwOnError();
    return data?.xml ?? null;
  },

  async remove(id: string, organizationId: string) {
    await getBackendClient()
      .from('provider_orders')
      .delete()
      .match({ id, organization_id: organizationId })
      .throwOnError();
  },
};
