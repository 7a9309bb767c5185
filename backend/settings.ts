import { resolve } from 'node:path';
import { z } from 'zod';

const onOff = z.enum(['on', 'off']).transform((value) => value === 'on');

const webAddress = z.url({ protocol: /^https?$/ });

const shape = z.object({
  PORT: z.coerce.number().int().min(0).max(65_535).default(4000),
  HOST: z.string().default('127.0.0.1'),
  DOMAIN: z
    .string()
    .regex(/^[a-z0-9.-]+$/i)
    .default('localhost'),
  TLS_CERTIFICATE: z.string().optional(),
  TLS_KEY: z.string().optional(),
  PROXY_ADDRESS: z.union([z.ipv4(), z.ipv6()]).optional(),
  DATA_FOLDER: z.string().default('data'),
  DATABASE_URL: z.url({ protocol: /^postgres(ql)?$/ }).optional(),
  TOKEN_LIFE: z.coerce.number().int().positive().default(3600),
  CONFIRM_EMAIL: onOff.default(false),
  // The page asks for 1000 rows at a time, and takes a shorter answer for the last.
  ROW_LIMIT: z.coerce.number().int().min(1000).default(1000),
  E_INVOICE_URL: z.url().optional(),
  INVOICING_PORTAL_URL: z.url().optional(),
  TAX_AUTHORITY_URL: z.url().optional(),
  EXCHANGE_RATE_URL: z.url().optional(),
  BOOKING_SITE_URL: z.url().optional(),
  AI_API_URL: z.url().optional(),
  FACE_API_URL: z.url().optional(),
  FACE_API_KEY: z.string().optional(),
  CRASH_REPORTING_DSN: webAddress.optional(),
  MAKER_URL: webAddress.optional(),
  MAKER_NAME: z.string().optional(),
});

export interface Settings {
  /** 0 takes a free one. */
  port: number;
  host: string;
  /** Each project gets a name below it: `demo.localhost`. */
  domain: string;
  /** The files with which it speaks HTTPS. */
  certificateFiles?: { cert: string; key: string };
  /** Of a proxy in front of it, which tells where calls come from. */
  proxyAddress?: string;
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
  bookingSiteUrl?: string;
  aiApiUrl?: string;
  faceApiUrl?: string;
  faceApiKey?: string;
  crashReportDsn?: string;
  /** The link at the foot of the sign-in page. */
  makerUrl?: string;
  makerName?: string;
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
  const { TLS_CERTIFICATE: cert, TLS_KEY: key } = values;
  if (Boolean(cert) !== Boolean(key)) {
    throw new Error('TLS_CERTIFICATE and TLS_KEY belong together: set both, or none.');
  }
  return {
    port: values.PORT,
    host: values.HOST,
    domain: values.DOMAIN.toLowerCase(),
    certificateFiles: cert && key ? { cert, key } : undefined,
    proxyAddress: values.PROXY_ADDRESS,
    dataFolder: resolve(values.DATA_FOLDER),
    databaseUrl: values.DATABASE_URL,
    tokenLife: values.TOKEN_LIFE,
    confirmEmail: values.CONFIRM_EMAIL,
    rowLimit: values.ROW_LIMIT,
    eInvoiceUrl: values.E_INVOICE_URL,
    invoicingPortalUrl: values.INVOICING_PORTAL_URL,
    taxAuthorityUrl: values.TAX_AUTHORITY_URL,
    exchangeRateUrl: values.EXCHANGE_RATE_URL,
    bookingSiteUrl: values.BOOKING_SITE_URL,
    aiApiUrl: values.AI_API_URL,
    faceApiUrl: values.FACE_API_URL,
    faceApiKey: values.FACE_API_KEY,
    crashReportDsn: values.CRASH_REPORTING_DSN,
    makerUrl: values.MAKER_URL,
    makerName: values.MAKER_NAME,
  };
}

/** Whether the other devices of the house reach it. */
export const isOpenToHouse = ({ host }: Settings) =>
  !['127.0.0.1', '::1', 'localhost'].includes(host);

/** What the start has to say about the tablets of the house, if anything. */
export function adviseOnTablets(settings: Settings) {
  const guide = 'README.md tells how, under "Tablets".';
  if (!isOpenToHouse(settings)) return `To use it on tablets too: ${guide}`;
  if (/(^|\.)localhost$/.test(settings.domain)) {
    return `Tablets can't use it yet: to them, ${settings.domain} is the tablet itself. Set DOMAIN: ${guide}`;
  }
  if (settings.certificateFiles) return undefined;
  return `Over plain HTTP tablets can neither start offline nor use their camera. Set TLS_CERTIFICATE and TLS_KEY: ${guide}`;
}
