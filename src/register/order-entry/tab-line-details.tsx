import { type ReactNode, useState } from 'react';
import { isWeighedItem, itemQuantityOrWeight } from '../../catalog/amounts/weights';
import { isOutOfStock } from '../../catalog/articles/article';
import { ReportLossDialog } from '../../catalog/losses/report-loss-dialog';
import { formatTime } from '../../i18n/dates';
import { useLanguage, useTranslator } from '../../i18n/language-context';
import { useBackendReachable } from '../../platform/reachability';
import { formatQuantity } from '../../tabs/kitchen-notes';
import type { TabItem } from '../../tabs/tab';
import { Badge } from '../../ui/badge';
import { Button } from '../../ui/button';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { LineDiscountField } from './line-discount-field';
import { useTabLineActions } from './use-tab-line-actions';

/** What else there is to know and to do about an ordered line. */
export function TabLineDetails({ tabId, item }: { tabId: string; item: TabItem }) {
  const { translator, userLanguage } = useLanguage();
  const hasSeats = useTabsUIStore((state) => state.viewMode === 'tables');
  const { promotionComponents, configurationComponents, modifiers, notes } = item;
  const { customerPosition, createdAt } = item;
  return (
    <div className="grid gap-3 px-2 pt-1 pb-4 text-sm">
      {isOutOfStock(item.product) && (
        <p className="text-warning">{translator('Tabs.outOfStockTooltip')}</p>
      )}
      {promotionComponents && (
        <Parts title={translator('Promotions.whatsIncluded')}>
          {promotionComponents.map(({ id, productName: name, quantity }) => (
            <Badge key={id} variant="outline">
              {translator('Promotions.componentLine', { name, qty: String(quantity) })}
            </Badge>
          ))}
        </Parts>
      )}
      {configurationComponents && (
        <Parts title={translator('Configurations.whatsIncluded')}>
          {configurationComponents.map(({ id, ingredientName: name, quantity }) => (
            <Badge key={id} variant="outline">
              {translator('Configurations.componentLine', { name, qty: formatQuantity(quantity) })}
            </Badge>
          ))}
        </Parts>
      )}
      {notes?.trim() && <p className="whitespace-pre-line">{notes}</p>}
      <div className="flex flex-wrap items-end justify-between gap-3">
        <LineDiscountField tabId={tabId} item={item} />
        {!promotionComponents && !modifiers && <ReportLossButton tabId={tabId} item={item} />}
      </div>
      <p className="text-muted-foreground text-xs">
        {[
          hasSeats &&
            customerPosition &&
            translator('Tabs.customerPositionLine', { number: String(customerPosition) }),
          createdAt && `${translator('Tabs.timeElapsed')}: ${formatTime(createdAt, userLanguage)}`,
        ]
          .filter(Boolean)
          .join(' · ')}
      </p>
    </div>
  );
}

function Parts({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div>
      <h4 className="mb-1 font-medium text-muted-foreground text-xs">{title}</h4>
      <div className="flex flex-wrap gap-1.5">{children}</div>
    </div>
  );
}

function ReportLossButton({ tabId, item: itemNow }: { tabId: string; item: TabItem }) {
  const translator = useTranslator();
  const isReachable = useBackendReachable();
  // Read again after a lost answer, the line is without what is about to be reported once more.
  const [opened, setOpened] = useState<TabItem>();
  const item = opened ?? itemNow;
  const { reportLoss } = useTabLineActions(tabId, item);
  const isWeighed = isWeighedItem(item);
  return (
    <>
      <Button variant="outline" disabled={!isReachable} onClick={() => setOpened(itemNow)}>
        {translator('Losses.reportLoss')}
      </Button>
      {opened && (
        <ReportLossDialog
          isTabLine
          itemName={item.product.name}
          unitLabel={isWeighed ? 'kg' : translator('Losses.unitShort')}
          maxQuantity={itemQuantityOrWeight(item)}
          mode={isWeighed ? 'weight' : 'unit'}
          onClose={() => setOpened(undefined)}
          onConfirm={reportLoss}
        />
      )}
    </>
  );
}
