import { isWeighedItem, WEIGHT_TOLERANCE_KG } from '../../catalog/amounts/weights';
import type { ReportedLoss } from '../../catalog/losses/inventory-losses-service';
import { explainLossFailure } from '../../catalog/refusals';
import { useTranslator } from '../../i18n/language-context';
import { changeTabLine, isUnsentLine, type LineChange } from '../../outbox/change-tab-line';
import { DISCARDED } from '../../outbox/failures';
import { getOpenTabs } from '../../outbox/open-tabs';
import { currentTime } from '../../platform/clock';
import { isForConnection } from '../../platform/reachability';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import { usePermissions } from '../../session/use-permissions';
import type { Tab, TabItem } from '../../tabs/tab';
import { ChangeUnanswered } from '../../tabs/tab-items-service';
import { getTabServerName } from '../../tabs/tab-server';
import { notify, untilClosed } from '../../ui/notify';
import { awaitsAcceptance } from '../external-orders/external-order';
import { knownExternalOrders } from '../external-orders/use-external-orders';
import { clampDiscount } from '../workspace/discount-limits';

/** On a slow line the old quantity stands there for a while, and people ask for the same again. */
const quantitiesAskedFor = new Set<string>();

/** Changes one ordered line of a tab, and tells the kitchen and the bar what that means to them. */
export function useTabLineActions(tabId: string, line: TabItem) {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const { simpleUser, profile, activeOperator } = useAuth();
  const { can } = usePermissions();
  const { generateDispatchOrder, generateDispatchCancellation } = useTabPrinting();

  /**
   * The tab as it was, once the change is written; nothing when it is not. What corrects an order that
   * waits on the device waits behind it, and counts at once.
   */
  const change = async (changes: LineChange) => {
    const tabs = [...getOpenTabs(organizationId), ...knownExternalOrders(organizationId)];
    const tab = tabs.find(({ id }) => id === tabId);
    if (!tab) return undefined;
    const isForUnsentOrder = 'quantity' in changes && isUnsentLine(line);
    const written = changeTabLine(tab, line, changes).then(
      () => tab,
      (error) => explainFailure(error, changes, tab),
    );
    return isForUnsentOrder ? tab : written;
  };

  const explainFailure = (error: unknown, changes: LineChange, tab: Tab) => {
    if (error instanceof Error && error.name === DISCARDED) return;
    console.error('Error updating tab item:', error);
    if ('loss' in changes) {
      const { title, description } = explainLossFailure(error);
      notify.error(translator(title), { description: description && translator(description) });
      return;
    }
    if ('quantity' in changes && error instanceof ChangeUnanswered && !awaitsAcceptance(tab)) {
      const description = translator('printer.error.kitchenNotTold', { name: tab.customerName });
      notify.error(translator('Tabs.errorUpdatingQty'), { description, ...untilClosed });
      return;
    }
    const failed = 'discount' in changes ? 'Disc' : 'Qty';
    const description = translator(
      isForConnection(error) ? 'Offline.needsConnection' : `Tabs.errorUpdating${failed}Desc`,
    );
    notify.error(translator(`Tabs.errorUpdating${failed}`), { description, duration: 4_000 });
  };

  const mayReduce = () => {
    const isAllowed = can('removeItemsFromTabs');
    if (!isAllowed) notify.error(translator('Tabs.cannotRemoveOrReduceItems'));
    return isAllowed;
  };

  const updateItemQuantity = async (quantity: number) => {
    const added = quantity - line.quantity;
    if (added === 0 || (added < 0 && !mayReduce())) return;
    const wish = `${line.id}: ${line.quantity} → ${quantity}`;
    if (quantitiesAskedFor.has(wish)) return;
    quantitiesAskedFor.add(wish);
    const tab = await change({ quantity });
    quantitiesAskedFor.delete(wish);
    if (!tab || awaitsAcceptance(tab)) return;
    const { id, customerName, tableId, isTakeaway } = tab;
    const serverName = getTabServerName(tab, { profile, activeOperator });
    const items = [{ ...line, quantity: Math.abs(added) }];
    const ticket = {
      id,
      customerName,
      tableId,
      isTakeaway,
      serverName,
      createdAt: currentTime(),
      items,
    };
    await (added > 0 ? generateDispatchOrder(ticket) : generateDispatchCancellation(ticket));
  };

  const updateItemWeight = async (weightKg: number) => {
    const added = weightKg - (line.weightKg ?? 0);
    if (weightKg > 0 && Math.abs(added) < WEIGHT_TOLERANCE_KG) return;
    if (added < 0 && !mayReduce()) return;
    await change({ weightKg });
  };

  const reportLoss = async (loss: ReportedLoss) => {
    const reportedByName = simpleUser?.username ?? profile?.full_name;
    const tab = await change({ loss: { ...loss, reportedByName } });
    if (tab) notify.success(translator('Losses.reported'));
    return Boolean(tab);
  };

  return {
    canReduce: can('removeItemsFromTabs'),
    /** Units, or kilograms on a weighed line. */
    updateAmount: isWeighedItem(line) ? updateItemWeight : updateItemQuantity,
    reportLoss,
    applyDiscount: (percent: number) => change({ discount: clampDiscount(percent) }),
  };
}
