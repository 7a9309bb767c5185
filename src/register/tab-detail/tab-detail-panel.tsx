/*
 * Draws the selected tab from top to bottom: name and menu, table fields, lines, discount and
 * totals, then the buttons that lead on. The tab is read from the workspace once and passed down
 * as a prop, so that the parts agree on which one they show. Buttons do little themselves: they
 * open the catalog or the payment, whose state lives outside the panel. With no tab selected
 * nothing is drawn.
 */
import { Plus } from 'lucide-react';
import { formatShortDate } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import type { Tab } from '../../tabs/tab';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { TakeawayBadge } from '../../ui/takeaway-badge';
import { TableTabs } from '../floor/table-tabs';
import { useTabTable } from '../floor/use-tab-table';
import { useStagedUnits } from '../order-entry/staged-products-store';
import { TabActionsMenu } from '../tab-actions/tab-actions-menu';
import { useTabCreation } from '../tab-actions/use-tab-creation';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useOpenPayment } from '../workspace/use-open-payment';
import { useTabTotals } from '../workspace/use-tab-totals';
import { PartySizeAndServerFields } from './party-size-and-server-fields';
import { TabDiscountField } from './tab-discount-field';
import { TabLines } from './tab-lines';
import { TabName } from './tab-name';
import { TabTotalsTable } from './tab-totals-table';

/** The selected tab: its lines scroll, what it comes to and what to do next stay in sight. */
export function TabDetailPanel() {
  const tab = useSelectedTab();
  // Only the table view shows the other tabs of the table, the party size and the server.
  const isFloor = useTabsUIStore((state) => state.viewMode === 'tables');
  if (!tab) return null;
  return (
    // A fresh start for each tab: nothing half typed goes along to the next customer.
    <article key={tab.id} className="flex min-h-0 grow flex-col" aria-label={tab.customerName}>
      <TabHeader tab={tab} />
      {isFloor && (
        <>
          <TableTabs tab={tab} />
          <PartySizeAndServerFields tab={tab} />
        </>
      )}
      <TabLines tab={tab} />
      <footer className="shrink-0 border-t bg-card px-4 pt-3 pb-4">
        <div className="flex justify-between gap-x-4 gap-y-2 max-sm:flex-col">
          <TabDiscountField tab={tab} />
          <TabTotalsTable tab={tab} />
        </div>
        <NextSteps tab={tab} />
      </footer>
    </article>
  );
}

/**
 * Besides showing the name, it decides what the plus button next to it does, by way of the two
 * props given to TabName.
 */
function TabHeader({ tab }: { tab: Tab }) {
  const { translator, userLanguage } = useLanguage();
  const { createdAt, customerName, isTakeaway } = tab;
  const { createTabAtTable } = useTabCreation();
  // Without a table for this tab, table is undefined and tabs is empty; both cases are handled
  // below.
  const { table, tabs = [] } = useTabTable(tab) ?? {};
  // True for a lone tab that still seems to bear the name of its table: "Table 12" and "table 4
  // terrace" match, "Table12" and "Ana" do not. The plus button then asks for a name for this tab
  // first, so that two customers at a table can be told apart. From two tabs on, it always starts
  // another one.
  const isUnnamed = tabs.length < 2 && /^table\s+\d+/i.test(customerName.trim());
  // Undefined without a table, and TabName then leaves the plus button out. The new tab gets the
  // same table id, and createTabAtTable opens it once it exists.
  const createBeside = table && ((name: string) => createTabAtTable(table.id, name));
  return (
    <header className="flex shrink-0 items-start gap-3 border-b px-4 py-3 max-sm:[&:has(input)>button]:hidden [[role=dialog]_&]:pr-16">
      <div className="min-w-0 grow">
        <TabName tab={tab} onCreate={createBeside} isUnnamed={isUnnamed}>
          <h2 className="font-semibold text-lg leading-tight tracking-tight max-sm:line-clamp-2 sm:truncate sm:text-xl">
            {customerName}
          </h2>
        </TabName>
        <p className="flex items-center gap-2 text-muted-foreground text-sm">
          {translator('Global.created')} {formatShortDate(createdAt, userLanguage)}
          {isTakeaway && <TakeawayBadge />}
        </p>
      </div>
      <TabActionsMenu tab={tab} />
    </header>
  );
}

/**
 * The button for adding opens the catalog by a flag in the store, which ProductCatalogDialog
 * watches. The one for paying goes by tab.items alone: units picked but not yet ordered do not
 * enable it, and without lines it shows no amount.
 */
function NextSteps({ tab }: { tab: Tab }) {
  const { translator } = useLanguage();
  const { formatAmount } = useCurrency();
  // Called while drawing, so the amount on the button follows the tab that came in as a prop.
  const { calculateTotal } = useTabTotals();
  const setIsProductCatalogOpen = useTabsUIStore((state) => state.setIsProductCatalogOpen);
  const openPayment = useOpenPayment();
  return (
    <div className="mt-3 grid grid-cols-2 gap-3">
      <Button
        className="h-14 px-1 text-base max-sm:gap-1"
        onClick={() => setIsProductCatalogOpen(true)}
      >
        <Plus className="max-sm:hidden" />
        {translator('Tabs.addItem')}
        <StagedCount />
      </Button>
      <Button
        variant="ternary"
        // On a phone, millions of colones stand below the word.
        className="h-14 flex-wrap content-center gap-y-0 px-1 text-base leading-tight"
        disabled={tab.items.length === 0}
        onClick={openPayment}
      >
        {translator('Tabs.pay')}
        {tab.items.length > 0 && <strong>{formatAmount(calculateTotal(tab))}</strong>}
      </Button>
    </div>
  );
}

/** What was picked for the tab and not yet ordered. Unseen, the next to order would leave it out. */
function StagedCount() {
  // Read here and not in NextSteps, so that a change in the picked units redraws this badge
  // without working out the total again.
  const isCatalogOpen = useTabsUIStore((state) => state.isProductCatalogOpen);
  const units = useStagedUnits(isCatalogOpen);
  // A zero would only add noise to the button, so the badge is left out.
  if (units === 0) return null;
  return (
    <Badge variant="secondary" className="text-sm">
      {units}
    </Badge>
  );
}
