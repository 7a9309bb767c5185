import { useDayClosedGuard } from '../../cash/opening/use-day-closed-guard';
import { useTabsUIStore } from './tabs-ui-store';

/** Opens the payment of the selected tab, if the day is open. */
export function useOpenPayment() {
  const canCharge = useDayClosedGuard();
  return async () => {
    const { selectedTabId } = useTabsUIStore.getState();
    if (!(await canCharge())) return;
    const workspace = useTabsUIStore.getState();
    // Somebody may have gone on to another tab while the backend was asked.
    if (workspace.selectedTabId === selectedTabId) workspace.setIsCloseTabOpen(true);
  };
}
