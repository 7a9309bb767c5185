/*
 * Puts a sample organization with printers into the store and the query cache, where code under
 * test can read it without a request. Partial profiles are completed by `newPrinter` and filed
 * under the settings key of their backend.
 */
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import type { Organization } from '../../session/organization';
import { useOrganizationStore } from '../../session/organization-store';
import { newPrinter, type PrinterBackend, type PrinterProfile } from '../printers/printer-profile';
import { PRINTER_SETTINGS_KEYS } from '../printers/printer-settings';

type Printers = { [Backend in PrinterBackend]?: Partial<PrinterProfile<Backend>>[] };

/** The device knows a restaurant with these printers, all switched on. */
export function setPrinters(printers: Printers, organization: Partial<Organization> = {}) {
  const slug = 'soda';
  const entries = Object.entries(printers).map(([backend, profiles]) => [
    PRINTER_SETTINGS_KEYS[backend as PrinterBackend],
    {
      enabled: true,
      printers: profiles.map((profile) => newPrinter(backend as PrinterBackend, profile)),
    },
  ]);
  // The given fields come after the defaults and replace them, such as the `id`; `printerSettings`
  // comes last and wins over any passed in.
  const soda = {
    id: 'soda',
    slug,
    name: 'Soda La Amistad',
    currency: 'CRC',
    exchangeRate: 508,
    ...organization,
    settings: { ...organization.settings, printerSettings: Object.fromEntries(entries) },
  } as Organization;
  // The store holds only the slug and the cache holds the organization under it, so both must use
  // the same one.
  useOrganizationStore.setState({ currentOrganizationSlug: slug });
  queryClient.setQueryData(queryKeys.organization(slug), { organization: soda, membership: null });
  return soda;
}
