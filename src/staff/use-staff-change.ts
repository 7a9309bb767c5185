import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { useOrganizationContext } from '../session/organization-context';

/** A change to people or their marks. Whoever starts it tells what came of it. */
export function useStaffChange<Values, Result>(
  change: (values: Values, organizationId: string) => Promise<Result>,
  refreshes: readonly ((organizationId: string) => QueryKey)[],
  inTheLog = 'Error changing staff:',
) {
  const queryClient = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  return useMutation({
    mutationFn: async (values: Values) => {
      if (!organizationId) throw new Error('No organization selected');
      return change(values, organizationId);
    },
    onError: (error) => console.error(inTheLog, error),
    // Also after a failure: its answer may have been lost on the way back.
    onSettled: () => {
      for (const keyOf of refreshes) {
        void queryClient.invalidateQueries({ queryKey: keyOf(organizationId ?? '') });
      }
    },
  });
}
