import type { BackendClient } from './backend-client';
import { mergeSettings } from './merge-settings';
import type {
  Organization,
  OrganizationChanges,
  OrganizationMembership,
  OrganizationSettings,
} from './organization';
import { getCachedCurrentOrganization } from './organization-cache';
import { type AppRole, sanitizePermissionOverrides } from './permissions';
import {
  DEFAULT_TIME_ZONE,
  normalizeTimeOfDay,
  sanitizeClosedDates,
  sanitizeClosedWeekdays,
} from './reservation-rules';
import { getBackendClient } from './tenant-service';

type Row = Record<string, unknown>;

const text = (value: unknown) => (typeof value === 'string' ? value : '');
const textOrNull = (value: unknown) => text(value) || null;
/** The backend sends decimals as numbers or as texts, depending on its version. */
const number = (value: unknown) => Number(value ?? 0);
const numberUnlessZero = (value: unknown) => number(value) || undefined;

export function mapDbToOrganization(row: Row): Organization {
  return {
    id: text(row.id),
    name: text(row.name),
    slug: text(row.slug),
    slogan: text(row.slogan),
    address: text(row.address),
    phone: text(row.phone),
    email: text(row.email),
    taxRate: number(row.tax_rate),
    currency: text(row.currency) || 'USD',
    exchangeRate: number(row.exchange_rate),
    timezone: text(row.timezone) || DEFAULT_TIME_ZONE,
    settings: (row.settings ?? {}) as OrganizationSettings,
    serviceChargeRate: numberUnlessZero(row.service_charge_rate),
    ivaRate: numberUnlessZero(row.iva_rate),
    isActive: row.is_active === true,
    createdAt: new Date(text(row.created_at)),
    updatedAt: new Date(text(row.updated_at)),
    digitalInvoicesEnabled: row.digital_invoices_enabled === true,
    haciendaApiKey: text(row.mh_api_key),
    reservationMaxPaxPerHour:
      row.reservation_max_pax_per_hour == null
        ? undefined
        : number(row.reservation_max_pax_per_hour),
    reservationOpensAt: normalizeTimeOfDay(text(row.reservation_opens_at)),
    reservationClosesAt: normalizeTimeOfDay(text(row.reservation_closes_at)),
    reservationImagePath: textOrNull(row.reservation_image_path),
    reservationClosedWeekdays: sanitizeClosedWeekdays(row.reservation_closed_weekdays),
    reservationClosedDates: sanitizeClosedDates(row.reservation_closed_dates),
  };
}

const WRITABLE_COLUMNS = {
  name: 'name',
  slogan: 'slogan',
  address: 'address',
  phone: 'phone',
  email: 'email',
  taxRate: 'tax_rate',
  currency: 'currency',
  exchangeRate: 'exchange_rate',
  timezone: 'timezone',
  settings: 'settings',
  serviceChargeRate: 'service_charge_rate',
  isActive: 'is_active',
  digitalInvoicesEnabled: 'digital_invoices_enabled',
  haciendaApiKey: 'mh_api_key',
  ivaRate: 'iva_rate',
  reservationMaxPaxPerHour: 'reservation_max_pax_per_hour',
  reservationOpensAt: 'reservation_opens_at',
  reservationClosesAt: 'reservation_closes_at',
  reservationImagePath: 'reservation_image_path',
  reservationClosedWeekdays: 'reservation_closed_weekdays',
  reservationClosedDates: 'reservation_closed_dates',
} as const satisfies Partial<Record<keyof Organization, string>>;

function toColumns(changes: OrganizationChanges): Row {
  const columns: Row = {};
  for (const [field, column] of Object.entries(WRITABLE_COLUMNS)) {
    const value = changes[field as keyof typeof WRITABLE_COLUMNS];
    if (value !== undefined) columns[column] = value;
  }
  if (changes.reservationClosedWeekdays !== undefined) {
    columns.reservation_closed_weekdays = sanitizeClosedWeekdays(changes.reservationClosedWeekdays);
  }
  if (changes.reservationClosedDates !== undefined) {
    columns.reservation_closed_dates = sanitizeClosedDates(changes.reservationClosedDates);
  }
  return columns;
}

async function withStoredSettings(organizationId: string, wanted: OrganizationSettings) {
  const { data, error } = await getBackendClient()
    .from('organizations')
    .select('settings')
    .eq('id', organizationId)
    .single();
  if (error) throw error;
  const onPage = getCachedCurrentOrganization();
  const copy = onPage?.id === organizationId ? onPage.settings : {};
  return mergeSettings(copy, wanted, data.settings ?? {});
}

export const OrganizationDataService = {
  mapDbToOrganization,

  /** During a sign-in the organization is read on its own client, before it is the current one. */
  async getOrganizationBySlug(slug: string, client: BackendClient = getBackendClient()) {
    const { data, error } = await client
      .from('organizations')
      .select('*')
      .eq('slug', slug)
      .single();
    if (error) throw error;
    return mapDbToOrganization(data);
  },

  async getMembershipByUserAndOrg(
    userId: string,
    organizationId: string,
  ): Promise<OrganizationMembership> {
    const { data, error } = await getBackendClient()
      .from('organization_memberships')
      .select('*')
      .eq('user_id', userId)
      .eq('organization_id', organizationId)
      .single();
    if (error) throw error;
    const role = text(data.role) as AppRole;
    return {
      id: text(data.id),
      userId: text(data.user_id),
      organizationId: text(data.organization_id),
      role,
      isActive: data.is_active === true,
      joinedAt: new Date(data.joined_at ?? data.created_at ?? Date.now()),
      permissionOverrides: sanitizePermissionOverrides(data.permission_overrides, role),
    };
  },

  async updateOrganization(organizationId: string, changes: OrganizationChanges) {
    const columns = toColumns(changes);
    if (changes.settings) {
      columns.settings = await withStoredSettings(organizationId, changes.settings);
    }
    const { data, error } = await getBackendClient()
      .from('organizations')
      .update(columns)
      .eq('id', organizationId)
      .select('*')
      .single();
    if (error) throw error;
    return mapDbToOrganization(data);
  },
};
