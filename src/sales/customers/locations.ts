import { useQuery } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { getLocations } from '../../session/e-invoices/e-invoice-service';
import { useOrganizationContext } from '../../session/organization-context';
import type { ComboboxOption } from '../../ui/combobox-options';
import type { Client } from './client';

const options = (places: [code: string, name: string][]): ComboboxOption[] =>
  places
    .map(([value, label]) => ({ value, label }))
    .sort((one, other) => one.value.localeCompare(other.value, 'en', { numeric: true }));

const named = (places: Record<string, { nombre: string }> = {}) =>
  options(Object.entries(places).map(([code, { nombre }]) => [code, nombre]));

/** The provinces, and the cantons and districts inside those chosen. Only the invoice service has them. */
export function useCrLocations(province = '', canton = '') {
  const { currentOrganization: organization } = useOrganizationContext();
  const {
    data: catalog,
    isLoading,
    isError,
    refetch,
  } = useQuery({
    queryKey: queryKeys.locationsAll(organization?.id ?? ''),
    queryFn: getLocations,
    enabled: Boolean(organization?.haciendaApiKey),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const cantones = catalog?.[province.trim()]?.cantones;
  return {
    provinces: named(catalog),
    cantons: named(cantones),
    districts: options(Object.entries(cantones?.[canton.trim()]?.distritos ?? {})),
    isLoading,
    isError,
    refetch,
  };
}

type LocationLists = Pick<ReturnType<typeof useCrLocations>, 'provinces' | 'cantons' | 'districts'>;

/** In one line. A place says nothing without the one around it. */
export function formatClientAddress(address: Client['address'] | undefined, lists: LocationLists) {
  const [province, canton, district, other] = [
    address?.province,
    address?.canton,
    address?.district,
    address?.other,
  ].map((part) => part?.trim() ?? '') as [string, string, string, string];
  const labelIn = (places: ComboboxOption[], code: string) =>
    places.find(({ value }) => value === code)?.label ?? code;
  return [
    labelIn(lists.provinces, province),
    province && labelIn(lists.cantons, canton),
    province && canton && labelIn(lists.districts, district),
    other,
  ]
    .filter(Boolean)
    .join(', ');
}
