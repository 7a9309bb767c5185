import { cachedOrderDefinitions } from '../../catalog/order-definitions';
import { useTranslator } from '../../i18n/language-context';
import { explainFailure } from '../../outbox/failed-writes/explain-failure';
import { toWriteFailure } from '../../outbox/failures';
import { sendWrite } from '../../outbox/send-write';
import { afterPaint } from '../../platform/after-paint';
import { currentTime } from '../../platform/clock';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { useAuth } from '../../session/use-auth';
import { useDispatchReprintsStore } from '../../tabs/dispatch/dispatch-reprints-store';
import type { Tab, TabItem } from '../../tabs/tab';
import { getTabServerName } from '../../tabs/tab-server';
import { notify } from '../../ui/notify';
import { awaitsAcceptance } from '../external-orders/external-order';
import { forgetOrderAhead } from '../workspace/order-ahead';
import { toPrintedLines } from './staged-order';
import { useStagedProductsStore } from './staged-products-store';

/** Orders what is staged. It is on the tab at once, and reaches the backend by itself. */
export function useCommitStagedProducts() {
  const translator = useTranslator();
  const { profile, activeOperator } = useAuth();
  const { generateDispatchOrder } = useTabPrinting();

  const explainRefusal = (error: unknown, name: string) => {
    const failure = toWriteFailure(error);
    const reason = explainFailure({ kind: 'addItemsToTab', failure }, translator);
    notify.error(translator('Offline.failedOrder', { name }), {
      description: `${reason} ${translator('Offline.notRecordedHint')}`,
      duration: 8_000,
    });
  };

  /**
   * Whether nothing is left to order. When a bundle was changed meanwhile, everything stays staged
   * and the person is told: a payment must not go on without it.
   */
  const commitStagedProducts = (tab: Tab, onComplete?: () => void) => {
    const { stagedProducts, clearStagedProducts } = useStagedProductsStore.getState();
    if (stagedProducts.length === 0) return true;
    const { id: tabId, organizationId, customerName, tableId, isTakeaway } = tab;
    const createdAt = currentTime();
    let items: TabItem[];
    try {
      items = toPrintedLines(stagedProducts, cachedOrderDefinitions(organizationId), createdAt);
    } catch (error) {
      console.error('Failed to commit staged products:', error);
      const description = translator('Offline.reasonChoicesChanged');
      notify.error(translator('Tabs.errorProduct'), { description, duration: 5_000 });
      return false;
    }

    const serverName = getTabServerName(tab, { profile, activeOperator });
    const ticket = {
      id: tabId,
      customerName,
      tableId,
      isTakeaway,
      serverName,
      createdAt,
      items,
    };
    const sent = sendWrite('addItemsToTab', {
      tabId,
      organizationId,
      items: stagedProducts,
      createKitchenTickets: true,
      dispatchReprint: ticket,
    });
    sent.catch((error) => explainRefusal(error, customerName));
    forgetOrderAhead();
    clearStagedProducts();
    onComplete?.();
    if (awaitsAcceptance(tab)) {
      // The kitchen gets its tickets when the order is accepted. If another register has just done that, this
      // part comes too late for them, and is printed here.
      const printUnlessHeld = (lines: Awaited<typeof sent>) => {
        if (!lines.some(({ isHeld }) => isHeld)) void generateDispatchOrder(ticket);
      };
      sent.then(printUnlessHeld, () => undefined);
      return true;
    }
    void generateDispatchOrder(ticket);
    afterPaint(() => useDispatchReprintsStore.getState().addRecord(organizationId, tabId, ticket));
    return true;
  };

  return { commitStagedProducts };
}
