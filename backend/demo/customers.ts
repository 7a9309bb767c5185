/*
 * Holds a few invented customers, persons and companies, and inserts them as clients of the
 * organization. `addCustomers` reshapes the short entries into rows, building the phone, the
 * address and the e-mail from them.
 */
import type { Insert } from './rows';

type Customer = {
  name: string;
  /**
   * In this list '02' goes with the companies and '01' with the persons.
   */
  tipo: '01' | '02';
  identification: string;
  phone: string;
  /**
   * Codes and not names, kept as strings because the leading zeros count.
   */
  place: [province: string, canton: string, district: string];
  discount?: number;
};

/** The service for practice knows them too: typing the identification brings the name. */
const customers: Customer[] = [
  {
    name: 'Ana Lucía Mora Solano',
    tipo: '01',
    identification: '102340567',
    phone: '8800-0101',
    place: ['1', '01', '04'],
    discount: 10,
  },
  {
    name: 'Jorge Vargas Chaves',
    tipo: '01',
    identification: '204560789',
    phone: '8800-0102',
    place: ['2', '01', '01'],
  },
  {
    name: 'Mariela Quirós Arce',
    tipo: '01',
    identification: '303330333',
    phone: '8800-0103',
    place: ['3', '01', '02'],
    discount: 5,
  },
  {
    name: 'Comercial Las Brumas S.A.',
    tipo: '02',
    identification: '3101000001',
    phone: '2200-0104',
    place: ['1', '15', '01'],
  },
  {
    name: 'Ingeniería Cerro Chato S.A.',
    tipo: '02',
    identification: '3101000002',
    phone: '2200-0105',
    place: ['4', '01', '03'],
  },
];

/**
 * Only `phone` and `place` are taken apart; the other fields go to the table under their own
 * names, so a new field in `Customer` needs a column called the same. The e-mail contains the
 * identification, which keeps the addresses distinct.
 */
export const addCustomers = (insert: Insert, organization_id: string) =>
  insert(
    'clients',
    customers.map(({ phone, place: [province, canton, district], ...customer }) => ({
      ...customer,
      email: `facturas-${customer.identification}@example.com`,
      phone: { country_code: '506', number: phone },
      address: { province, canton, district, other: 'Costado norte del parque' },
      organization_id,
    })),
  );
