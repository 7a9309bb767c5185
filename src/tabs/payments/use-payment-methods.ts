import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationContext } from '../../session/organization-context';
import { withFreshSession } from '../../session/refresh-session';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { PaymentMethod } from './payment-method';
import { type PaymentMethodInput, paymentMethodsService } from './payment-methods-service';

const NO_METHODS: PaymentMethod[] = [];

export const paymentMethodsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.paymentMethods(organizationId),
    queryFn: () => withFreshSession(() => paymentMethodsService.getPaymentMethods(organizationId)),
    staleTime: 5 * 60_000,
  });

/** How guests of the current organization can pay. */
export function usePaymentMethods() {
  const client = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { data, isLoading, error, refetch } = useOrganizationQuery(paymentMethodsQuery);

  const readAgain = () =>
    client.invalidateQueries({ queryKey: queryKeys.paymentMethods(organizationId ?? '') });
  // Only the answer may be lost: whoever doesn't see the new method would add it twice.
  const outcome = { onSuccess: readAgain, onError: () => void readAgain() };
  const create = useMutation({
    mutationFn: async (input: PaymentMethodInput) => {
      if (!organizationId) throw new Error('No organization selected');
      return paymentMethodsService.createPaymentMethod(input, organizationId);
    },
    ...outcome,
  });
  const update = useMutation({
    mutationFn: paymentMethodsService.updatePaymentMethod,
    ...outcome,
  });
  const remove = useMutation({
    mutationFn: paymentMethodsService.deletePaymentMethod,
    ...outcome,
  });

  return {
    paymentMethods: data ?? NO_METHODS,
    isLoading,
    error,
    refetch,
    createPaymentMethod: create.mutate,
    updatePaymentMethod: update.mutate,
    deletePaymentMethod: remove.mutate,
    isCreating: create.isPending,
    isUpdating: update.isPending,
    isDeleting: remove.isPending,
  };
}
