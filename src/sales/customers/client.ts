import type { Row } from '../../data/rows';

/** A customer of the restaurant, for a fixed discount and for invoices. */
export type Client = {
  id: string;
  organizationId: string;
  name: string;
  /** The code of an identification type. */
  tipo: string | null;
  identification: string | null;
  email: string | null;
  phone: { country_code: string; number: string };
  /** Codes of the places, and a free text. */
  address: { province: string; canton: string; district: string; other: string };
  /** Percent. */
  discount: number;
};

/** What the customer form holds. */
export type ClientFormValues = Pick<Client, 'name' | 'phone' | 'address'> & {
  tipo: string;
  identification: string;
  /** Said on the invoice only; it is not kept. */
  activityCode: string;
  email: string;
  discount?: number;
};

export const EMPTY_CLIENT: ClientFormValues = {
  name: '',
  tipo: '',
  identification: '',
  activityCode: '',
  address: { province: '', canton: '', district: '', other: '' },
  phone: { country_code: '', number: '' },
  email: '',
};

/** For an invoice: whoever asks for one at the till says neither address nor telephone. */
export const CLIENT_FORM_DEFAULTS: ClientFormValues = {
  ...EMPTY_CLIENT,
  address: { ...EMPTY_CLIENT.address, other: 'Costa Rica' },
  phone: { country_code: '506', number: '88888888' },
};

export const toFormValues = (client: Client): ClientFormValues => ({
  name: client.name,
  tipo: client.tipo ?? '',
  identification: client.identification ?? '',
  activityCode: '',
  address: client.address,
  phone: client.phone,
  email: client.email ?? '',
  discount: client.discount,
});

export type ClientRecord = Row<'clients'>;

/** Old rows lack the object, or parts of it. */
const textsOf = <Part extends string>(json: unknown, parts: Part[]) => {
  const stored = (json ?? {}) as Partial<Record<Part, string | null>>;
  return Object.fromEntries(parts.map((part) => [part, stored[part] ?? ''])) as Record<
    Part,
    string
  >;
};

export const toClient = (row: ClientRecord): Client => ({
  id: row.id,
  organizationId: row.organization_id ?? '',
  name: row.name,
  tipo: row.tipo,
  identification: row.identification,
  email: row.email,
  phone: textsOf(row.phone, ['country_code', 'number']),
  address: textsOf(row.address, ['province', 'canton', 'district', 'other']),
  discount: Number(row.discount ?? 0),
});

/** A saved customer must not be saved twice because of a blank. */
export function hasDuplicateIdentification(
  clients: Client[],
  identification: string,
  excludeId?: string,
) {
  const comparable = (text: string | null) => text?.trim().toLowerCase() ?? '';
  const wanted = comparable(identification);
  return (
    wanted !== '' &&
    clients.some(
      ({ id, ...client }) => id !== excludeId && comparable(client.identification) === wanted,
    )
  );
}
