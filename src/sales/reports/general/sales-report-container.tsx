import { isSameDay } from 'date-fns';
import { ReceiptText } from 'lucide-react';
import { useEffect, useState } from 'react';
import { formatLongDate } from '../../../i18n/dates';
import { useLanguage } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { Panel } from '../../../ui/panel';
import { StateMessage } from '../../../ui/state-message';
import { SaleDetailsDialog } from '../../sale-details/sale-details-dialog';
import { DownloadReportButton } from '../download-report-button';
import type { PaymentMethodBreakdownRow } from '../payment-method-rows';
import { describePeriod, type SalesPeriod } from '../sales-period';
import type { SalesRangeSummary } from '../sales-totals';
import { exportGeneralSalesReport } from '../workbooks/general-sales-report';
import { SalesFilterPanel } from './sales-filter-panel';
import { SalesPagination } from './sales-pagination';
import { SalesTable } from './sales-table';
import { useSalesFilters } from './use-sales-filters';

type SalesReportContainerProps = {
  rangeSales: SalesRangeSummary;
  methods: PaymentMethodBreakdownRow[];
  period: SalesPeriod;
};

/** Every sale of the period, to look through and to hand to the accountant. */
export function SalesReportContainer({ rangeSales, methods, period }: SalesReportContainerProps) {
  const { translator, userLanguage } = useLanguage();
  const { sales } = rangeSales;
  const { from, to, mode } = period;
  const state = useSalesFilters({ sales });
  const { filteredSales, activeFilters, setCurrentPage } = state;
  const [shownId, setShownId] = useState<string>();
  const shown = sales.find(({ id }) => id === shownId);
  const writeDay = (day: Date) => formatLongDate(day, userLanguage);
  const dates = (isSameDay(from, to) ? [from] : [from, to]).map(writeDay).join(' - ');

  // biome-ignore lint/correctness/useExhaustiveDependencies: another period starts at its first page.
  useEffect(() => setCurrentPage(1), [from, to, setCurrentPage]);

  return (
    <Panel
      flush
      title={`${translator('Sales.salesFor')} ${dates}`}
      description={[
        translator('Sales.detailedViewOfAllSales'),
        activeFilters > 0 && `(${filteredSales.length} ${translator('Sales.filtered')})`,
      ]
        .filter(Boolean)
        .join(' ')}
      actions={
        <DownloadReportButton
          report="sales report"
          disabled={filteredSales.length === 0}
          write={(frame) =>
            exportGeneralSalesReport({ sales: filteredSales, startDate: from, endDate: to }, frame)
          }
        />
      }
    >
      <SalesFilterPanel state={state} />
      {filteredSales.length > 0 && (
        <>
          <SalesTable
            sales={state.paginatedItems}
            methods={methods}
            showDate={mode === 'range'}
            onSaleClick={({ id }) => setShownId(id)}
          />
          <SalesPagination {...state} onPageChange={setCurrentPage} />
        </>
      )}
      {filteredSales.length === 0 &&
        (activeFilters > 0 ? (
          <StateMessage
            icon={<ReceiptText />}
            title={translator('Sales.noFilteredSales')}
            text={translator('Sales.tryAdjustingFilters')}
          >
            <Button variant="outline" onClick={state.clearFilters}>
              {translator('Sales.clearFilters')}
            </Button>
          </StateMessage>
        ) : (
          <StateMessage
            icon={<ReceiptText />}
            title={translator('Sales.noSalesFound')}
            text={`${translator('Sales.noSalesRecorded')} ${describePeriod(period, writeDay)}`}
          />
        ))}
      {shown && <SaleDetailsDialog sale={shown} onClose={() => setShownId(undefined)} />}
    </Panel>
  );
}
