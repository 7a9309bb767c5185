import { memo, useMemo, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { type Article, isLowOnStock, isOutOfStock } from './article';
import { StockAlertListDialog } from './stock-alert-list-dialog';

const COLORS = { lowStock: 'text-warning', outOfStock: 'text-destructive' };

/** How many articles there are, and what has to be ordered. */
export const InventoryStockStats = memo(function InventoryStockStats({
  items,
}: {
  items: readonly Article[];
}) {
  const translator = useTranslator();
  const [opened, setOpened] = useState<keyof typeof COLORS | null>(null);
  const alerts = useMemo(
    () => ({
      lowStock: items.filter(isLowOnStock),
      outOfStock: items.filter(isOutOfStock),
    }),
    [items],
  );

  return (
    <div className="flex flex-wrap gap-x-4 gap-y-1 text-muted-foreground text-sm">
      <span>
        {translator('Global.total')}: {items.length}
      </span>
      {(['lowStock', 'outOfStock'] as const).map(
        (alert) =>
          alerts[alert].length > 0 && (
            <button
              key={alert}
              type="button"
              className={cn('touch-area relative font-medium hover:underline', COLORS[alert])}
              onClick={() => setOpened(alert)}
            >
              {translator(`Products.${alert}`)}: {alerts[alert].length}
            </button>
          ),
      )}
      {opened && (
        <StockAlertListDialog
          title={translator(`Products.${opened}`)}
          titleColor={COLORS[opened]}
          items={alerts[opened]}
          onClose={() => setOpened(null)}
        />
      )}
    </div>
  );
});
