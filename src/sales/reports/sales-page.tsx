import { addDays } from 'date-fns';
import { useState } from 'react';
import { formatTime, parseLocalDate } from '../../i18n/dates';
import { useLanguage } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { getBusinessDayKey } from '../../tabs/business-day';
import { BoltLoader } from '../../ui/bolt-loader';
import { Button } from '../../ui/button';
import { DatePicker } from '../../ui/date-picker';
import { OfficePage } from '../../ui/office-page';
import { Panel } from '../../ui/panel';
import { RecordTable } from '../../ui/record-table';
import { StateMessage } from '../../ui/state-message';
import type { Sale } from '../sale';
import { SaleDetailsDialog } from '../sale-details/sale-details-dialog';
import { filterSalesInRange } from './sales-range';
import { getSellerDisplayName } from './seller-sales';
import { useSales } from './use-sales';

const today = () => parseLocalDate(getBusinessDayKey(new Date())) ?? new Date();

/** The sales of one day. */
export function SalesPage() {
  const { translator, userLanguage } = useLanguage();
  const { formatAmount } = useCurrency();
  const [day, setDay] = useState(today);
  const { sales, isLoaded, error, refetch } = useSales(day, addDays(day, 1));
  const [shownId, setShownId] = useState<string>();
  const shown = sales.find(({ id }) => id === shownId);
  const ofDay = filterSalesInRange(sales, day, day, false);
  const timeOf = (sale: Sale) => formatTime(sale.saleDate, userLanguage);

  return (
    <OfficePage
      title={translator('Sales.salesManagement')}
      description={translator('Sales.manageSalesDesc')}
      filters={<DatePicker selectedDate={day} setSelectedDate={setDay} />}
    >
      {!isLoaded && error && (
        <StateMessage tone="destructive" title={translator('Errors.unexpectedError')}>
          <Button variant="outline" onClick={() => refetch()}>
            {translator('Global.retry')}
          </Button>
        </StateMessage>
      )}
      {!isLoaded && !error && (
        <StateMessage icon={<BoltLoader />} title={translator('Global.loading')} />
      )}
      {isLoaded && ofDay.length === 0 && <StateMessage title={translator('Sales.noSalesFound')} />}
      {ofDay.length > 0 && (
        <Panel flush>
          <RecordTable
            rows={ofDay}
            getRowKey={({ id }) => id}
            onRowClick={({ id }) => setShownId(id)}
            columns={[
              {
                id: 'customer',
                header: translator('Global.customer'),
                cell: (sale) => sale.customerName,
              },
              { id: 'time', header: translator('Global.time'), cell: timeOf },
              {
                id: 'seller',
                header: translator('Sales.soldBy'),
                cell: getSellerDisplayName,
              },
              {
                id: 'total',
                header: translator('Global.total'),
                cell: (sale) => formatAmount(sale.total),
                align: 'right',
              },
            ]}
            renderNarrow={(sale) => (
              <>
                <div className="flex justify-between gap-3 font-medium">
                  <span className="min-w-0 break-words">{sale.customerName}</span>
                  <span className="whitespace-nowrap">{formatAmount(sale.total)}</span>
                </div>
                <p className="text-muted-foreground">
                  {timeOf(sale)} · {getSellerDisplayName(sale)}
                </p>
              </>
            )}
          />
        </Panel>
      )}
      {shown && <SaleDetailsDialog sale={shown} onClose={() => setShownId(undefined)} />}
    </OfficePage>
  );
}
