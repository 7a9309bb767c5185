/*
 * Opens a tab from the caller's details plus the user, organization, time and a new id, and
 * returns that id without waiting for the write. An id therefore does not mean that the tab was
 * accepted: a later failure shows a notice and clears the selection.
 */
import { useTranslator } from '../../i18n/language-context';
import { sendWrite } from '../../outbox/send-write';
import { currentTime } from '../../platform/clock';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { getTabServerName } from '../../tabs/tab-server';
import type { NewTab } from '../../tabs/tabs-service';
import { notify } from '../../ui/notify';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

type Opening = Omit<NewTab, 'tabId' | 'userId' | 'organizationId' | 'createdAtIso'>;

/** Opens a tab and selects it. It is there at once, and reaches the backend by itself. */
export function useOpenTab() {
  const translator = useTranslator();
  const { user, profile, activeOperator } = useAuth();
  const organizationId = useOrganizationContext().currentOrganization?.id;

  /** The id of the new tab, if there is somebody to open it for. */
  return (opening: Opening) => {
    if (!user || !organizationId) {
      const missing = user ? 'Tabs.organizationError' : 'Tabs.authError';
      notify.error(translator('Tabs.errorTab'), { description: translator(missing) });
      return undefined;
    }
    // Made here, so that the write, the selection and the caller share it before any answer
    // arrives.
    const tabId = generateUuid();
    sendWrite('createTab', {
      ...opening,
      tabId,
      userId: user.id,
      organizationId,
      createdAtIso: currentTime().toISOString(),
      serverName: getTabServerName(opening, { profile, activeOperator }),
    }).catch(() => {
      notify.error(translator('Tabs.errorTab'), { description: opening.customerName });
      const workspace = useTabsUIStore.getState();
      // If another tab has been chosen since, that selection and the catalog are left alone.
      if (workspace.selectedTabId !== tabId) return;
      workspace.closeTabSelection();
      workspace.setIsProductCatalogOpen(false);
    });
    // Runs before the catch handler above even if the write fails at once, since promise callbacks
    // run later.
    useTabsUIStore.getState().setSelectedTabId(tabId);
    return tabId;
  };
}
