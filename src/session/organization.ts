import type { CurrencyCode } from './currency';
import type { AppRole, PermissionOverrides } from './permissions';

/** The business switches of an organization, one JSON object in its row. Every key may be absent. */
export interface OrganizationSettings {
  /** Off when absent; the rates are columns of their own. */
  serviceCharge?: { enabled: boolean };
  iva?: { enabled: boolean };
  showIvaLabels?: boolean;
  allowSalesSummaryVisualization?: boolean;
  showExpectedCash?: boolean;
  showDispatchCategories?: boolean;
  /** Spanish when absent. */
  invoiceLanguage?: 'es' | 'en';
  legalIdentity?: { name?: string; idNumber?: string };
  /** "yyyy-MM-dd": later sales of that day belong to the next one. */
  lastCashBalanceDate?: string;
  printerSettings?: Record<string, unknown>;
}

export interface Organization {
  id: string;
  name: string;
  slug: string;
  slogan: string;
  address: string;
  phone: string;
  email: string;
  taxRate: number;
  /** Usually "CRC" or "USD"; an unknown code is shown in colones. */
  currency: CurrencyCode | (string & {});
  /** Local currency per US dollar; 0 when nobody set it. */
  exchangeRate: number;
  timezone: string;
  settings: OrganizationSettings;
  /** Percent. Absent also when it is 0: never fill in a default behind it. */
  serviceChargeRate?: number;
  /** Percent. Absent also when it is 0: never fill in a default behind it. */
  ivaRate?: number;
  isActive: boolean;
  createdAt: Date;
  updatedAt: Date;
  digitalInvoicesEnabled: boolean;
  /** A secret, not kept on the device: absent until the organization was read in this run. */
  haciendaApiKey?: string;
  reservationMaxPaxPerHour?: number;
  reservationOpensAt: string | null;
  reservationClosesAt: string | null;
  reservationImagePath: string | null;
  reservationClosedWeekdays: number[] | null;
  reservationClosedDates: string[] | null;
}

/** The keys of the settings that change; undefined removes one. */
export type SettingsChanges = Partial<OrganizationSettings>;

/** A field left out keeps its column; null empties it. */
export type OrganizationChanges = {
  [Field in Exclude<keyof Organization, 'settings'>]?: Organization[Field] | null;
} & {
  /** A function where the new value builds on the stored one, as one printer among others does. */
  settings?: SettingsChanges | ((stored: OrganizationSettings) => SettingsChanges);
};

export interface OrganizationMembership {
  id: string;
  userId: string;
  organizationId: string;
  role: AppRole;
  isActive: boolean;
  joinedAt: Date;
  permissionOverrides: PermissionOverrides;
}
