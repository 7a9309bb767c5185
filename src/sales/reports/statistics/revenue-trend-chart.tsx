/*
 * Draws revenue per day as a line inside a titled panel. Each entry of salesByDate becomes one
 * point, in the order given, with the date string as its id and a short day and month as its
 * label. The axis ticks are shortened to thousands, so 25000 reads as 25k after the symbol, while
 * the description of a point gives its whole amount.
 */
import { useMemo } from 'react';
import { parseLocalDate } from '../../../i18n/dates';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { AxisChart } from '../../../ui/charts/axis-chart';
import { Panel } from '../../../ui/panel';
import { TREND_COLOR } from '../chart-colors';

const dayMonth = new Intl.DateTimeFormat('es-CR', { day: 'numeric', month: 'short' });

/** "5 ene" */
export const formatTrendDayLabel = (day: string) => dayMonth.format(parseLocalDate(day));

/**
 * Cents are rounded off, not cut: 1234.56 is written as 1235 with the narrow sign of the currency.
 */
export const wholeAmounts = (currency: string) =>
  new Intl.NumberFormat('es-CR', {
    style: 'currency',
    currency,
    currencyDisplay: 'narrowSymbol',
    maximumFractionDigits: 0,
  });

type RevenueTrendChartProps = { salesByDate: { date: string; revenue: number }[] };

export function RevenueTrendChart({ salesByDate }: RevenueTrendChartProps) {
  const translator = useTranslator();
  const { currentCurrency, currencySymbol } = useCurrency();
  // An Intl formatter costs far more to build than to use, so it is kept until the currency
  // changes.
  const amounts = useMemo(() => wholeAmounts(currentCurrency), [currentCurrency]);
  return (
    <Panel title={translator('Sales.trendTitle')}>
      <AxisChart
        line
        name={translator('Sales.trendTitle')}
        tick={(value) => `${currencySymbol}${value / 1000}k`}
        points={salesByDate.map(({ date, revenue }) => ({
          id: date,
          label: formatTrendDayLabel(date),
          value: revenue,
          color: TREND_COLOR,
        }))}
        describe={({ value }) => amounts.format(value)}
      />
    </Panel>
  );
}
