/*
 * Holds the managers' query for the messages and the wrapper through which they are changed. A
 * successful change is announced by a window event, which useHeaderMessages listens for, so this
 * code needs no knowledge of the header's query key.
 */
import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useOrganizationContext } from '../../session/organization-context';
import { withFreshSession } from '../../session/refresh-session';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { organizationMessagesService } from './organization-messages-service';

const messagesQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.messages(organizationId),
    queryFn: () =>
      withFreshSession(() => organizationMessagesService.getAllMessages(organizationId)),
  });

export const useOrganizationMessages = () => useOrganizationQuery(messagesQuery);

/** A change of the messages; afterwards the list is read again, and so is the header. */
export function useMessageChange<Variables>(
  action: string,
  change: (variables: Variables) => Promise<void>,
) {
  const client = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  return useMutation({
    mutationFn: change,
    onSuccess: async () => {
      // Sent before the await, so that the header need not wait for the list.
      notifyMessagesChanged();
      // Awaited, so the mutation stays pending until the list has been read again.
      await client.invalidateQueries({ queryKey: queryKeys.messages(organizationId) });
    },
    // Only logs; callers that want to tell the user pass their own onError to mutate.
    onError: (error) => console.error(`Failed to ${action} message:`, error),
  });
}

const notifyMessagesChanged = () => window.dispatchEvent(new Event('messages:changed'));
