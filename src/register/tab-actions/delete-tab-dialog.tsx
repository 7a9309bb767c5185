/*
 * Asks for confirmation and then deletes the tab. If the deletion fails because the tab is still
 * used, the tab is closed instead, and the selection is cleared when it still points to that tab.
 * Both steps catch their own failures and show them as notices.
 */
import { useTranslator } from '../../i18n/language-context';
import { isStillUsed } from '../../platform/failures';
import { isForConnection } from '../../platform/reachability';
import type { Tab } from '../../tabs/tab';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { closeTab, deleteTab } from './tab-writes';

type DeleteTabDialogProps = { tab: Tab; onClose: () => void };

export function DeleteTabDialog({ tab, onClose }: DeleteTabDialogProps) {
  const translator = useTranslator();

  const remove = async () => {
    // The dialog goes first, so it does not wait for the backend; from here on the user learns of
    // a failure through notices.
    onClose();
    try {
      await deleteTab(tab.organizationId, tab.id);
    } catch (error) {
      console.error('Error deleting tab:', error);
      notify.error(translator('Tabs.errorDeleteTab'), {
        description: translator(
          isForConnection(error) ? 'Offline.needsConnection' : 'Tabs.tabDeleteError',
        ),
      });
      // Comes after the error notice, which is therefore shown even when the closing succeeds.
      if (isStillUsed(error)) await closeInstead();
    }
  };

  /** It has been paid: its sale must keep it, and only the list lets it go. */
  const closeInstead = async () => {
    try {
      await closeTab(tab.organizationId, tab.id);
      // Read after the wait, because another tab may have been selected meanwhile, and that
      // selection must stay.
      const { selectedTabId, closeTabSelection } = useTabsUIStore.getState();
      if (selectedTabId === tab.id) closeTabSelection();
    } catch (error) {
      console.error('Error closing tab:', error);
      notify.error(translator('Tabs.closeEmptyTabError'));
    }
  };

  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('Tabs.confirmDeleteTabTitle')}
      description={translator('Tabs.confirmDeleteTabDescription')}
      confirmLabel={translator('Tabs.deleteTab')}
      cancelLabel={translator('Global.cancel')}
      confirmVariant="destructive"
      onConfirm={remove}
    />
  );
}
