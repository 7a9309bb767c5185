/*
 * Passes the sellers on as received, with their top product as the detail beside the revenue
 * column, in a panel that counts as long from eleven sellers. Nothing is ranked or summed here.
 */
import { useTranslator } from '../../../i18n/language-context';
import type { SellerStats } from '../seller-sales';
import { CollapsiblePanel } from './collapsible-panel';
import { RankedTable } from './ranked-table';

export function TopSellersTable({ sellers }: { sellers: SellerStats[] }) {
  const translator = useTranslator();
  return (
    <CollapsiblePanel
      title={translator('Sales.topSellers')}
      description={translator('Sales.topSellersDescription')}
      isLong={sellers.length > 10}
    >
      <RankedTable
        rows={sellers}
        nameHeader={translator('Sales.name')}
        detail={{
          header: translator('Sales.topProductSold'),
          // A seller may have no top product, and a dash then fills the cell.
          cell: ({ topProduct }) => topProduct?.name ?? '-',
        }}
        revenueHeader={translator('Sales.totalBilled')}
      />
    </CollapsiblePanel>
  );
}
