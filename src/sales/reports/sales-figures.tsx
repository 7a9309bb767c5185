import { useMemo } from 'react';
import { useOrganizationContext } from '../../session/organization-context';
import { paymentRateOf } from '../../tabs/payments/payments';
import type { Sale } from '../sale';
import { CategoriesReportView } from './categories/categories-report-view';
import { SalesReportContainer } from './general/sales-report-container';
import { HourlySalesReportView } from './hourly/hourly-sales-view';
import { getPaymentMethodRows } from './payment-method-rows';
import type { SalesReportKind } from './report-kind-menu';
import type { SalesPeriod } from './sales-period';
import { summarizeSalesRange } from './sales-totals';
import { StatisticsView } from './statistics/statistics-view';
import { SalesSummaryCards } from './summary/sales-summary-cards';
import { useHidesSalesSummary } from './use-hides-sales-summary';

export type SalesView = 'statistics' | 'salesReport';

type SalesFiguresProps = {
  sales: Sale[];
  period: SalesPeriod;
  view: SalesView;
  kind: SalesReportKind;
};

/** Each view works out only what it shows. */
export function SalesFigures({ sales, period, view, kind }: SalesFiguresProps) {
  const rate = paymentRateOf(useOrganizationContext().currentOrganization);
  const hideSalesSummary = useHidesSalesSummary();
  const { from, to } = period;
  const rangeSales = useMemo(
    () => summarizeSalesRange(sales, from, to, rate),
    [sales, from, to, rate],
  );
  const methods = useMemo(() => getPaymentMethodRows(rangeSales), [rangeSales]);

  if (view === 'salesReport' && kind === 'categories') {
    return <CategoriesReportView sales={sales} period={period} />;
  }
  if (view === 'salesReport' && kind === 'hourly') {
    return <HourlySalesReportView sales={sales} period={period} />;
  }
  const showsMethods = !hideSalesSummary && rangeSales.sales.length > 0;
  return (
    <>
      <SalesSummaryCards
        rangeSales={rangeSales}
        period={period}
        hideSalesSummary={hideSalesSummary}
      />
      {view === 'statistics' ? (
        <StatisticsView
          sales={sales}
          period={period}
          methods={showsMethods ? methods : undefined}
        />
      ) : (
        <SalesReportContainer rangeSales={rangeSales} methods={methods} period={period} />
      )}
    </>
  );
}
