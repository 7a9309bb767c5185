/*
 * Turns the sales of a period into statistics panels: payment methods, daily trend, top products
 * and top sellers. The rankings, seller statistics and daily revenue are worked out from the same
 * sales and bounds, and their panels appear only when the result is not empty. The payment methods
 * come ready from the caller and are drawn whenever they are defined, even as an empty list.
 */
import { ChartNoAxesColumn } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { StateMessage } from '../../../ui/state-message';
import type { Sale } from '../../sale';
import type { PaymentMethodBreakdownRow } from '../payment-method-rows';
import { getTopProductsByQuantity, getTopProductsByRevenue } from '../product-sales';
import type { SalesPeriod } from '../sales-period';
import { getDailyRevenue } from '../sales-totals';
import { getSellerStats } from '../seller-sales';
import { PaymentMethodsChart } from './payment-methods-chart';
import { RevenueTrendChart } from './revenue-trend-chart';
import { TopProductsChart } from './top-products-chart';
import { TopProductsTable } from './top-products-table';
import { TopSellersTable } from './top-sellers-table';

/**
 * The cap given to both rankings; the chart and the table get the same lists.
 */
const RANKED = 30;

type StatisticsViewProps = {
  sales: Sale[];
  period: SalesPeriod;
  /** None when the person may not see them. */
  methods: PaymentMethodBreakdownRow[] | undefined;
};

export function StatisticsView({ sales, period, methods }: StatisticsViewProps) {
  const translator = useTranslator();
  const { from, to, mode } = period;
  // Two rankings, since the products that sell most need not be those that earn most. The bounds
  // are Date objects compared by identity, so a period rebuilt on each render is ranked again each
  // time.
  const ranked = useMemo(
    () => ({
      quantity: getTopProductsByQuantity(sales, from, to, RANKED),
      revenue: getTopProductsByRevenue(sales, from, to, RANKED),
    }),
    [sales, from, to],
  );
  const sellers = useMemo(() => getSellerStats(sales, from, to), [sales, from, to]);
  // Outside range mode, or with the bounds reversed, there are no days and the trend is left out.
  const days = useMemo(
    () => (mode === 'range' && from <= to ? getDailyRevenue(sales, from, to) : []),
    [sales, from, to, mode],
  );

  // The empty message needs both no sellers and no methods: where methods are defined, their chart
  // already fills the view.
  return (
    <>
      {methods && <PaymentMethodsChart methods={methods} period={period} />}
      {days.length > 0 && <RevenueTrendChart salesByDate={days} />}
      {ranked.quantity.length > 0 && (
        <>
          <TopProductsChart ranked={ranked} />
          <TopProductsTable ranked={ranked} />
        </>
      )}
      {sellers.length > 0 && <TopSellersTable sellers={sellers} />}
      {sellers.length === 0 && !methods && (
        <StateMessage icon={<ChartNoAxesColumn />} title={translator('Sales.noSalesFound')} />
      )}
    </>
  );
}
