import { type QueryKey, type UseQueryOptions, useQuery } from '@tanstack/react-query';
import { useShownRead } from '../data/use-shown-read';
import { useOrganizationContext } from './organization-context';

/** Reads something of the current organization; without one there is nothing to read. */
export function useOrganizationQuery<Data, Shown, Key extends QueryKey>(
  describe: (organizationId: string) => UseQueryOptions<Data, Error, Shown, Key>,
  {
    enabled = true,
    refetchInterval,
    refetchOnMount,
  }: {
    enabled?: boolean;
    refetchInterval?: UseQueryOptions<Data, Error, Shown, Key>['refetchInterval'];
    refetchOnMount?: 'always';
  } = {},
) {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  return useShownRead(
    useQuery({
      ...describe(organizationId ?? ''),
      enabled: enabled && organizationId !== undefined,
      refetchInterval,
      refetchOnMount,
    }),
  );
}
