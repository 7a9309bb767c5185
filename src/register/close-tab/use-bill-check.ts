import { useEffect, useRef } from 'react';
import { roundMoney } from '../../catalog/amounts/prices';
import { useTranslator } from '../../i18n/language-context';
import { refreshOpenTab } from '../../outbox/open-tab-refresh';
import { getOpenTabs } from '../../outbox/open-tabs';
import { delay } from '../../platform/patience';
import { isQueryOnline } from '../../platform/reachability';
import { useOrganizationContext } from '../../session/organization-context';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { useTabTotals } from '../workspace/use-tab-totals';

/** Nobody waits longer for it with money in hand. */
const PATIENCE_MS = 1_000;

/** Before, nobody has read the amount out to the guest. */
const READ_OUT_MS = 1_000;

/**
 * Reads the tab again while its payment opens: another register may have changed it a moment ago. The
 * check to run before anything is charged is false after saying, once, that the bill is another one now.
 */
export function useBillCheck(tab: Tab, isDiscountGivenHere: boolean) {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const { calculateTotal } = useTabTotals();
  const reading = useRef<Promise<unknown>>(undefined);
  /** The bill that the guest was told, perhaps minutes ago: the terminal has its amount. */
  const told = useRef(tab);
  const openedAt = useRef(performance.now());
  const { id } = tab;

  useEffect(() => {
    if (performance.now() - openedAt.current < READ_OUT_MS) told.current = tab;
  }, [tab]);

  useEffect(() => {
    if (!organizationId || !isQueryOnline()) return;
    reading.current = refreshOpenTab(organizationId, id).then(() => {
      reading.current = undefined;
    });
  }, [organizationId, id]);

  return async () => {
    // Before the reading: what that brings is not on the terminal.
    const { items, discount } = told.current;
    if (organizationId && reading.current) {
      // The first question may be on a line that is dead since the wifi was away.
      const readings = [reading.current, refreshOpenTab(organizationId, id)];
      await Promise.race([...readings, delay(PATIENCE_MS)]);
    }
    const known = organizationId && getOpenTabs(organizationId).find((open) => open.id === id);
    // Another register has closed it; the page says so.
    if (!known) return false;
    // Its charges are switched in this dialog only, and so is the discount of a quick sale.
    const expected = { ...known, items, discount: isDiscountGivenHere ? known.discount : discount };
    if (roundMoney(calculateTotal(known)) === roundMoney(calculateTotal(expected))) return true;
    told.current = known;
    notify.error(translator('Tabs.billChanged'), {
      description: translator('Tabs.billChangedDescription'),
    });
    return false;
  };
}
