/*
 * Lists the ranked products in a collapsible panel, with a control that switches between the two
 * rankings. The mode changes only which rows reach the table; the columns stay the same. It is
 * kept here, apart from the chart's own mode, so the two can show different rankings at once.
 */
import { useState } from 'react';
import { formatQuantityOrWeight } from '../../../catalog/amounts/weights';
import { useTranslator } from '../../../i18n/language-context';
import { Status } from '../../../ui/status';
import type { TopProductRow } from '../product-sales';
import { CollapsiblePanel } from './collapsible-panel';
import { RankedTable } from './ranked-table';
import { type TopProductsMode, TopProductsModeControl } from './top-products-mode';

export function TopProductsTable({ ranked }: { ranked: Record<TopProductsMode, TopProductRow[]> }) {
  const translator = useTranslator();
  const [mode, setMode] = useState<TopProductsMode>('quantity');
  // The quantity ranking decides whether the panel is long, in either mode: 10 rows are not, 11
  // are.
  return (
    <CollapsiblePanel
      title={translator('Sales.topProducts')}
      description={translator('Sales.topProductsDescription')}
      actions={<TopProductsModeControl value={mode} onChange={setMode} />}
      isLong={ranked.quantity.length > 10}
    >
      <RankedTable
        rows={ranked[mode]}
        nameHeader={translator('Global.product')}
        detail={{
          header: translator('Sales.quantitySold'),
          // The row itself tells whether it was weighed, so pieces and weights can share one
          // column.
          cell: ({ quantitySold, soldByWeight }) => (
            <Status>{formatQuantityOrWeight(quantitySold, soldByWeight)}</Status>
          ),
          align: 'right',
        }}
        revenueHeader={translator('Sales.totalRevenue')}
      />
    </CollapsiblePanel>
  );
}
