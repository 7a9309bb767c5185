/*
 * Reads and changes whether the company is under the simplified regime, and keeps the answer in
 * the query cache per organization. Reading and updating share one cache key, so a change shows
 * wherever the hook is used.
 */
import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import {
  getSimplifiedRegime,
  setSimplifiedRegime,
} from '../../session/e-invoices/e-invoice-service';
import { useOrganizationContext } from '../../session/organization-context';
import { useOrganizationQuery } from '../../session/use-organization-query';

/**
 * An answer counts as fresh for five minutes, here 5 * 60,000 = 300,000 milliseconds.
 */
const regimeQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.companyRegime(organizationId),
    queryFn: getSimplifiedRegime,
    staleTime: 5 * 60_000,
  });

/** Whether the company issues no tickets. The e-invoice service knows, by the company's key. */
export function useSimplifiedRegime() {
  const client = useQueryClient();
  const { currentOrganization } = useOrganizationContext();
  // Without a key the question isn't asked, and the regime counts as not simplified.
  const hasKey = Boolean(currentOrganization?.haciendaApiKey);
  const { data, isLoading, isError } = useOrganizationQuery(regimeQuery, { enabled: hasKey });
  const { mutateAsync, isPending } = useMutation({
    mutationFn: setSimplifiedRegime,
    // Stores what the service call returned, not what was asked for, and saves reading it again.
    onSuccess: (isSimplified) =>
      client.setQueryData(regimeQuery(currentOrganization?.id ?? '').queryKey, isSimplified),
  });

  return {
    isSimplifiedRegime: hasKey && data === true,
    isLoading,
    isError,
    isUpdating: isPending,
    /** False when the service refused, or didn't answer. */
    updateSimplifiedRegime: (isSimplified: boolean) =>
      mutateAsync(isSimplified).then(
        () => true,
        () => false,
      ),
  };
}
