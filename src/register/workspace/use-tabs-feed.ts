import { useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import type { RealtimeListener } from '../../data/realtime-hub';
import { useRealtimeChannel } from '../../data/use-realtime-channel';
import { getTabIdFromRealtimeRow, scheduleOpenTabRefresh } from '../../outbox/open-tab-refresh';
import { cachedTabs } from '../../outbox/tab-cache';
import { useOrganizationContext } from '../../session/organization-context';

/** Shows what other registers do to the open tabs, reading only the tab that changed. */
export function useTabsFeed() {
  const orgId = useOrganizationContext().currentOrganization?.id;
  const queryClient = useQueryClient();

  const follow = (table: string, event: '*' | 'INSERT'): RealtimeListener => ({
    config: { event, schema: 'public', table, filter: `organization_id=eq.${orgId}` },
    missedKeys: orgId ? queryKeys.tabs(orgId) : [],
    onPayload: (change) => {
      if (!orgId) return;
      const row = change.eventType === 'DELETE' ? change.old : change.new;
      const tabs = cachedTabs(orgId) ?? [];
      const tabId = getTabIdFromRealtimeRow(table, row, tabs);
      if (tabId) scheduleOpenTabRefresh(orgId, tabId);
      if (table !== 'tab_items') return;
      // The row of a line that was moved names only the tab it went to.
      const formerTab = tabs.find(
        ({ id, items }) => id !== tabId && items.some((item) => item.id === row.id),
      );
      if (formerTab) scheduleOpenTabRefresh(orgId, formerTab.id);
    },
  });
  useRealtimeChannel({
    channelName: `tabs-changes-${orgId}`,
    orgId,
    queryClient,
    listeners: [
      follow('tabs', '*'),
      follow('tab_items', '*'),
      follow('tab_item_modifiers', 'INSERT'),
    ],
  });
}
