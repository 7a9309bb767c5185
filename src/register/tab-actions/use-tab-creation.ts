import { useTranslator } from '../../i18n/language-context';
import { usePermissions } from '../../session/use-permissions';
import { validateDiscountForRole } from '../workspace/discount-limits';
import { isNonBlankName, nameStamp } from '../workspace/tab-names';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useOpenTab } from './use-open-tab';

/** Starts an order: a new tab, with the products to choose from. */
export function useTabCreation() {
  const translator = useTranslator();
  const openTab = useOpenTab();
  const { currentRole, permissionOverrides } = usePermissions();

  const startOrder = (opening: Parameters<typeof openTab>[0]) => {
    if (openTab(opening)) useTabsUIStore.getState().setIsProductCatalogOpen(true);
  };

  const createQuickSale = () =>
    startOrder({
      customerName: `${translator('Tabs.quickSale')} ${nameStamp()}`,
      isQuickSale: true,
    });

  /** As typed in the dialog for a new tab. */
  const createNewTab = () => {
    const workspace = useTabsUIStore.getState();
    const { newCustomerName, newCustomerDiscount } = workspace;
    if (!isNonBlankName(newCustomerName)) return;
    workspace.setNewCustomerName('');
    workspace.setNewCustomerDiscount(0);
    workspace.setIsNewTabOpen(false);

    // The discount is the client's own, so that a cashier may pass it on as it is.
    const { validation } = validateDiscountForRole(
      newCustomerDiscount,
      currentRole,
      newCustomerDiscount,
      permissionOverrides,
    );
    const isAllowed = newCustomerDiscount === 0 || !currentRole || validation.isValid;
    startOrder({
      customerName: newCustomerName,
      discount: isAllowed ? newCustomerDiscount : validation.maxAllowed,
    });
  };

  /** For the guests of a table, also when others sit there already. Named like it, until changed. */
  const createTabAtTable = (tableId: string, name: string) => {
    const customerName = name.trim() || translator('TablesView.table');
    const tabId = openTab({ customerName, tableId });
    if (tabId) useTabsUIStore.getState().openTableTab(tabId);
  };

  return { createNewTab, createQuickSale, createTabAtTable };
}
