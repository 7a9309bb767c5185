import { changedFields } from '../../data/changed-fields';
import { readAllPages } from '../../data/read-all-pages';
import { untilAnswered } from '../../data/register-write';
import { getBackendClient } from '../../data/tenant-service';
import { type Client, type ClientFormValues, type ClientRecord, toClient } from './client';

const clients = () => getBackendClient().from('clients');

/**
 * Finds the text as it stands: `%` and `_` are letters here. They are escaped for the search, and then
 * once more for the quotes around the value.
 */
export function buildClientSearchPattern(search: string) {
  const text = search.trim();
  if (!text) return undefined;
  const literal = text.replace(/[\\%_]/g, '\\$&');
  return `"%${literal.replace(/[\\"]/g, '\\$&')}%"`;
}

const SEARCHED = ['name', 'email', 'identification', 'phone->>number'];

const orNull = (text: string | null) => text || null;

const partsOrNull = (parts: Record<string, string>) =>
  Object.fromEntries(Object.entries(parts).map(([name, text]) => [name, orNull(text)]));

const withParts = (client: Client) => ({
  ...client,
  phone: partsOrNull(client.phone),
  address: partsOrNull(client.address),
});

const toColumns = (client: Client) => {
  const { name, email, tipo, identification, phone, address, discount } = withParts(client);
  return {
    name,
    email: orNull(email),
    tipo: orNull(tipo),
    identification: orNull(identification),
    phone,
    address,
    discount,
  };
};

export const clientsService = {
  async getClients(organizationId: string): Promise<Client[]> {
    const rows = await readAllPages<ClientRecord>((from, to) =>
      clients()
        .select()
        .eq('organization_id', organizationId)
        .order('name')
        .order('id')
        .range(from, to),
    );
    return rows.map(toClient);
  },

  async getClientsPage(
    organizationId: string,
    { page, search = '', pageSize = 20 }: { page: number; search?: string; pageSize?: number },
  ) {
    let query = clients().select('*', { count: 'exact' }).eq('organization_id', organizationId);
    const pattern = buildClientSearchPattern(search);
    if (pattern) query = query.or(SEARCHED.map((field) => `${field}.ilike.${pattern}`).join());
    const first = (page - 1) * pageSize;
    const { data, count } = await query
      .order('name')
      .order('id')
      .range(first, first + pageSize - 1)
      .throwOnError();
    return { clients: data.map(toClient), total: count ?? 0 };
  },

  /** Repeated with the same id, because an answer was lost, it adds nobody. */
  async createClient(values: ClientFormValues, organizationId: string, id: string) {
    const { name, email, phone, address, tipo, identification, discount = 0 } = values;
    const { data } = await untilAnswered(() =>
      clients()
        .upsert({
          id,
          name,
          email,
          phone,
          address,
          tipo,
          identification,
          discount,
          organization_id: organizationId,
        })
        .select()
        .single()
        .throwOnError(),
    );
    return data;
  },

  async updateClient(client: Client, before: Client) {
    const { data } = await untilAnswered(() =>
      clients()
        .update({
          ...changedFields(toColumns(client), withParts(before)),
          updated_at: new Date().toISOString(),
        })
        .eq('id', client.id)
        .select()
        .single()
        .throwOnError(),
    );
    return data;
  },

  async deleteClient(id: string) {
    await untilAnswered(() => clients().delete().eq('id', id).throwOnError());
    return true;
  },

  async getClientById(id: string) {
    const { data } = await clients().select().eq('id', id).single().throwOnError();
    return toClient(data);
  },

  async getClientByIdentification(organizationId: string, identification: string) {
    const wanted = identification.trim();
    if (!wanted) return null;
    const { data } = await clients()
      .select()
      .eq('organization_id', organizationId)
      .eq('identification', wanted)
      .maybeSingle()
      .throwOnError();
    return data && toClient(data);
  },
};
