/*
 * Sends moves of lines between open tabs and tells the caller by a boolean whether they succeeded.
 * Both functions read the open tabs at the moment of the call, build the write from them and wait
 * for it. Errors in any of these steps are logged and shown here, so a caller only decides what
 * follows.
 */
import { useTranslator } from '../../i18n/language-context';
import {
  buildMoveAllItemsAndCloseTabVariables,
  buildMoveItemsBetweenTabsVariables,
  type MoveRequest,
} from '../../outbox/move-variables';
import { getOpenTabs } from '../../outbox/open-tabs';
import { sendWrite } from '../../outbox/send-write';
import { useOrganizationContext } from '../../session/organization-context';
import { useDispatchReprintsStore } from '../../tabs/dispatch/dispatch-reprints-store';
import { notify } from '../../ui/notify';

/** Moves lines to another open tab. They are there at once, also without a connection. */
export function useMoveTabItems() {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';

  /** Whether the lines moved. */
  const moveTabItem = async (request: MoveRequest) => {
    try {
      const tabs = getOpenTabs(organizationId);
      const move = buildMoveItemsBetweenTabsVariables(tabs, organizationId, request);
      await sendWrite('moveItemsBetweenTabs', move);
      return true;
    } catch (error) {
      console.error('Move tab item error:', error);
      notify.error(translator('Tabs.moveItemError'), { duration: 4_000 });
      return false;
    }
  };

  /** Without a target it closes an empty tab. Whether it did. */
  const moveAllItemsAndCloseTab = async (sourceTabId: string, targetTabId: string | null) => {
    try {
      const move = buildMoveAllItemsAndCloseTabVariables(
        getOpenTabs(organizationId),
        organizationId,
        sourceTabId,
        targetTabId,
      );
      // The promise is kept and awaited further down, so the reprint records go to the target tab
      // without waiting for the write to finish.
      const sent = sendWrite('moveAllItemsAndCloseTab', move);
      if (move.targetTabId) {
        useDispatchReprintsStore.getState().moveToTab(sourceTabId, move.targetTabId);
      }
      await sent;
      // Only the closing of an empty tab is announced; a transfer of lines ends without a notice.
      if (move.items.length === 0) notify.success(translator('Tabs.closeEmptyTabSuccess'));
      return true;
    } catch (error) {
      console.error('Move all tab items and close tab error:', error);
      // Goes by the argument, because move is out of scope here and may not have been built at
      // all.
      const message = targetTabId ? 'Tabs.transferAllError' : 'Tabs.closeEmptyTabError';
      notify.error(translator(message), { duration: 4_000 });
      return false;
    }
  };

  return { moveTabItem, moveAllItemsAndCloseTab };
}
