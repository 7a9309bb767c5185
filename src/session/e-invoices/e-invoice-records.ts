/** The documents: an invoice for a named customer, a ticket for whoever came in, and what annuls either. */
export type InvoiceType = 'FE' | 'TE' | 'NC';

export type InvoiceLine = {
  codigo_cabys?: string;
  quantity: number;
  unit: 'Kg' | 'Unid';
  description: string;
  unit_price: number;
  /** A fraction: 0.13. */
  tax: number;
  type: 'service' | 'product';
  activity_code?: string;
  discount?: { discount_amount: string; discount_code: string; discount_nature: string };
};

export type InvoiceCustomer = {
  name: string;
  tipo: string;
  identification: string;
  address: { province: string; canton: string; district: string; other: string };
  phone: { country_code: string; number: string };
  email: string;
  activityCode?: string;
};

export type InvoiceOtherCharge =
  | { document_type: '06'; detail: string; percentage: number }
  | { document_type: '99'; other_type_description: string; detail: string; amount: number };

export type ReferenceDocument = {
  tipo: string;
  clave: string;
  fecha_emision: string;
  codigo: string;
  razon: string;
};

/** A document as the service takes it. */
export type InvoicePayload = {
  invoice_type: InvoiceType;
  customer?: InvoiceCustomer;
  payment_condition: string;
  currency: 'CRC' | 'USD';
  items: InvoiceLine[];
  medio_pago: string;
  other_charges?: InvoiceOtherCharge[];
  isSimplifiedRegime?: boolean;
  reference_document?: ReferenceDocument;
};

export type InvoiceCreateAnswer = {
  /** Missing only when the service breaks its word; the document exists all the same. */
  invoice_id?: string;
  /** 50 digits. */
  key?: string;
  /** 20 digits. */
  consecutive?: string;
};

/** A document as the service keeps it. */
export type InvoiceRecord = {
  /** What the tax authority says of it: "aceptada", "rechazada", "pendiente", "procesando". */
  status?: string;
  type?: string;
  key?: string;
  created_at?: string;
  payload?: InvoicePayload;
  xml?: string;
};

/** Provinces by their code, with their cantons and districts. */
export type LocationCatalog = Record<
  string,
  {
    nombre: string;
    cantones: Record<string, { nombre: string; distritos: Record<string, string> }>;
  }
>;

export type InvoicingPortalToken = {
  token: string;
  expiresIn?: number;
  refreshToken?: string;
  refreshExpiresIn?: number;
};
