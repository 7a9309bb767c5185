import { resolve } from 'node:path';
import { z } from 'zod';

const onOff = z.enum(['on', 'off']).transform((value) => value === 'on');

const shape = z.object({
  PORT: z.coerce.number().int().min(0).max(65_535).default(4000),
  HOST: z.string().default('127.0.0.1'),
  DOMAIN: z
    .string()
    .regex(/^[a-z0-9.-]+$/i)
    .default('localhost'),
  DATA_FOLDER: z.string().default('data'),
  DATABASE_URL: z.url({ protocol: /^postgres(ql)?$/ }).optional(),
  TOKEN_LIFE: z.coerce.number().int().positive().default(3600),
  CONFIRM_EMAIL: onOff.default(false),
  ROW_LIMIT: z.coerce.number().int().positive().default(1000),
  E_INVOICE_URL: z.url().optional(),
  INVOICING_PORTAL_URL: z.url().optional(),
  TAX_AUTHORITY_URL: z.url().optional(),
  EXCHANGE_RATE_URL: z.url().optional(),
});

export interface Settings {
  /** 0 takes a free one. */
  port: number;
  host: string;
  /** Each project gets a name below it: `demo.localhost`. */
  domain: string;
  dataFolder: string;
  /** A PostgreSQL of your own, in place of the one under the data folder. */
  databaseUrl?: string;
  tokenLife: number;
  confirmEmail: boolean;
  rowLimit: number;
  /** Without these addresses, services for practice take their place. */
  eInvoiceUrl?: string;
  invoicingPortalUrl?: string;
  taxAuthorityUrl?: string;
  exchangeRateUrl?: string;
}

/** Settings come from the environment; an empty one counts as absent. */
export function readSettings(environment: Record<string, string | undefined>): Settings {
  const given = Object.entries(environment).filter(([, value]) => value);
  const result = shape.safeParse(Object.fromEntries(given));
  if (!result.success) {
    const [issue] = result.error.issues;
    throw new Error(`The setting ${issue?.path.join('.')} is not usable: ${issue?.message}.`);
  }
  const values = result.data;
  return {
    port: values.PORT,
    host: values.HOST,
    domain: values.DOMAIN.toLowerCase(),
    dataFolder: resolve(values.DATA_FOLDER),
    databaseUrl: values.DATABASE_URL,
    tokenLife: values.TOKEN_LIFE,
    confirmEmail: values.CONFIRM_EMAIL,
    rowLimit: values.ROW_LIMIT,
    eInvoiceUrl: values.E_INVOICE_URL,
    invoicingPortalUrl: values.INVOICING_PORTAL_URL,
    taxAuthorityUrl: values.TAX_AUTHORITY_URL,
    exchangeRateUrl: values.EXCHANGE_RATE_URL,
  };
}
