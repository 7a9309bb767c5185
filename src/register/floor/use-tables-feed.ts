/*
 * Listens for changes to the current organization's rows in organization_tables and marks the
 * cached layout as outdated, so that it is fetched again. The list of rooms is refreshed only for
 * some of these changes.
 */
import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { useOrganizationContext } from '../../session/organization-context';

/** Shows what other registers do to the floor. */
export function useTablesFeed() {
  const orgId = useOrganizationContext().currentOrganization?.id;
  const queryClient = useQueryClient();
  useRealtimeChannel({
    channelName: `tables-changes-${orgId}`,
    orgId,
    queryClient,
    listeners: [
      {
        config: {
          event: '*',
          schema: 'public',
          table: 'organization_tables',
          filter: `organization_id=eq.${orgId}`,
        },
        invalidateKeys: orgId ? queryKeys.tablesLayout(orgId) : [],
        missedKeys: orgId ? [queryKeys.tablesLayout(orgId), queryKeys.rooms(orgId)] : [],
        // A table moved within its room has the same room_id before and after, and leaves the
        // rooms alone. An insert, a delete or a change of room refreshes them.
        onPayload: ({ eventType, old, new: row }) => {
          // Rooms have no feed of their own; they come and go with their tables.
          if (!orgId || (eventType === 'UPDATE' && old.room_id === row.room_id)) return;
          void queryClient.invalidateQueries({ queryKey: queryKeys.rooms(orgId) });
        },
      },
    ],
  });
}
