import { useTranslator } from '../../i18n/language-context';
import { sendWrite } from '../../outbox/send-write';
import { generateUuid } from '../../platform/uuid';
import { useOrganizationContext } from '../../session/organization-context';
import { usePermissions } from '../../session/use-permissions';
import type { Tab } from '../../tabs/tab';
import type { TabChanges } from '../../tabs/tabs-service';
import { notify } from '../../ui/notify';
import {
  clampDiscount,
  parseDiscount,
  toDiscountRole,
  validateDiscountForRole,
} from '../workspace/discount-limits';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

type MaybeTab = Tab | null | undefined;

/**
 * Changes what a tab is, not what is on it. It shows at once, also without a connection; a refused
 * change is taken back. So wait for nothing here: an answer may take an hour.
 */
export function useTabSettings() {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { currentRole, permissionOverrides } = usePermissions();

  /** Whether it was written. */
  const change = async (tabId: string | undefined, changes: TabChanges) => {
    if (!tabId || !organizationId) return false;
    try {
      await sendWrite('updateTab', { writeId: generateUuid(), tabId, organizationId, changes });
      return true;
    } catch (error) {
      console.error('Error updating tab:', error);
      if (changes.discount === undefined) notify.error(translator('Tabs.takeawayUpdateError'));
      else {
        notify.error(translator('Tabs.errorUpdatingDisc'), {
          description: translator('Tabs.errorUpdatingDiscDesc'),
          duration: 5_000,
        });
      }
      return false;
    }
  };

  return {
    toggleServiceCharge: (tab: MaybeTab, serviceChargeDisabled: boolean) =>
      change(tab?.id, { serviceChargeDisabled }),
    setTakeaway: (tab: MaybeTab, isTakeaway: boolean) => change(tab?.id, { isTakeaway }),
    setCredit: (tab: MaybeTab, isCredit: boolean) => change(tab?.id, { isCredit }),
    updatePartySize: (tab: MaybeTab, partySize: number) => change(tab?.id, { partySize }),
    updateServerName: (tab: MaybeTab, serverName: string) => change(tab?.id, { serverName }),
    updateTabName: (tabId: string, customerName: string) => change(tabId, { customerName }),

    /** What is typed in the discount field of the tab; over the limit, nothing happens. */
    applyDiscount: (tab: MaybeTab, existingDiscount?: number) => {
      const { discountInput, setDiscountInput } = useTabsUIStore.getState();
      const discount = parseDiscount(discountInput);
      const { validation } = validateDiscountForRole(
        discount,
        currentRole,
        existingDiscount,
        permissionOverrides,
      );
      if (!validation.isValid) return;
      setDiscountInput('');
      void change(tab?.id, { discount: clampDiscount(discount) });
    },

    /** False when it is over the limit. A payment need not wait for it: the sale carries it too. */
    setTabDiscount: (tab: MaybeTab, percent: number) => {
      const discount = clampDiscount(percent);
      const { validation } = validateDiscountForRole(
        discount,
        toDiscountRole(currentRole),
        tab?.discount,
        permissionOverrides,
      );
      if (!tab || !validation.isValid) return false;
      if (tab.discount !== discount) void change(tab.id, { discount });
      return true;
    },
  };
}
