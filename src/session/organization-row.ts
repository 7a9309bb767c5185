/*
 * Translates database rows into the objects of the session, and changes to an organization back
 * into columns. Reading fills the gaps that null leaves. Writing passes undefined for a field that
 * was not given, which JSON leaves out, so the column stays as it is; null empties a column,
 * except for the name, where it counts as left out. Closed days go through the same sanitizers
 * both ways, and an empty list of weekdays is stored as null.
 */
import type { Database } from '../data/database.types';
import type { Row } from '../data/rows';
import type {
  Organization,
  OrganizationChanges,
  OrganizationMembership,
  OrganizationSettings,
} from './organization';
import { sanitizePermissionOverrides } from './permissions';
import {
  DEFAULT_TIME_ZONE,
  normalizeTimeOfDay,
  sanitizeClosedDates,
  sanitizeClosedWeekdays,
} from './reservation-rules';

/**
 * The operators differ on purpose of the value: `??` replaces null alone, so a maximum of 0 guests
 * stays 0, while `||` replaces 0 and empty text as well, so a service charge of 0 comes out as
 * undefined. A null in a switch such as `is_active` reads as off, and a missing date becomes the
 * start of 1970. The settings are cast and not checked, so their readers have to expect odd
 * values.
 */
export function mapDbToOrganization(row: Row<'organizations'>): Organization {
  return {
    id: row.id,
    name: row.name,
    slug: row.slug,
    slogan: row.slogan ?? '',
    address: row.address ?? '',
    phone: row.phone ?? '',
    email: row.email ?? '',
    taxRate: row.tax_rate ?? 0,
    currency: row.currency || 'USD',
    exchangeRate: row.exchange_rate ?? 0,
    timezone: row.timezone || DEFAULT_TIME_ZONE,
    settings: (row.settings ?? {}) as OrganizationSettings,
    serviceChargeRate: row.service_charge_rate || undefined,
    ivaRate: row.iva_rate || undefined,
    isActive: row.is_active === true,
    createdAt: new Date(row.created_at ?? 0),
    updatedAt: new Date(row.updated_at ?? 0),
    digitalInvoicesEnabled: row.digital_invoices_enabled === true,
    haciendaApiKey: row.mh_api_key ?? '',
    reservationMaxPaxPerHour: row.reservation_max_pax_per_hour ?? undefined,
    reservationOpensAt: normalizeTimeOfDay(row.reservation_opens_at),
    reservationClosesAt: normalizeTimeOfDay(row.reservation_closes_at),
    reservationImagePath: row.reservation_image_path || null,
    reservationClosedWeekdays: sanitizeClosedWeekdays(row.reservation_closed_weekdays),
    reservationClosedDates: sanitizeClosedDates(row.reservation_closed_dates),
  };
}

/** A field left out keeps its column. The settings are written on their own. */
export const toOrganizationColumns = (changes: OrganizationChanges) =>
  ({
    name: changes.name ?? undefined,
    slogan: changes.slogan,
    address: changes.address,
    phone: changes.phone,
    email: changes.email,
    tax_rate: changes.taxRate,
    currency: changes.currency,
    exchange_rate: changes.exchangeRate,
    timezone: changes.timezone,
    service_charge_rate: changes.serviceChargeRate,
    is_active: changes.isActive,
    digital_invoices_enabled: changes.digitalInvoicesEnabled,
    mh_api_key: changes.haciendaApiKey,
    iva_rate: changes.ivaRate,
    reservation_max_pax_per_hour: changes.reservationMaxPaxPerHour,
    reservation_opens_at: changes.reservationOpensAt,
    reservation_closes_at: changes.reservationClosesAt,
    reservation_image_path: changes.reservationImagePath,
    reservation_closed_weekdays:
      changes.reservationClosedWeekdays &&
      sanitizeClosedWeekdays(changes.reservationClosedWeekdays),
    reservation_closed_dates:
      changes.reservationClosedDates && sanitizeClosedDates(changes.reservationClosedDates),
  }) satisfies Database['public']['Tables']['organizations']['Update'];

export function mapDbToMembership(row: Row<'organization_memberships'>): OrganizationMembership {
  // The exceptions are compared with this role, so it needs its default first: with a null role, a
  // stored `maxDiscount: 30` is dropped as the cashier's own limit.
  const role = row.role ?? 'cashier';
  // A missing joining date becomes the moment of the read, so it changes from one read to the
  // next.
  return {
    id: row.id,
    userId: row.user_id,
    organizationId: row.organization_id ?? '',
    role,
    isActive: row.is_active === true,
    joinedAt: row.joined_at ? new Date(row.joined_at) : new Date(),
    permissionOverrides: sanitizePermissionOverrides(row.permission_overrides, role),
  };
}
