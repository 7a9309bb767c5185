import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { AxisChart } from '../../../ui/charts/axis-chart';
import { Panel } from '../../../ui/panel';
import { HOURLY_CHART_COLORS } from '../chart-colors';
import type { HourlySalesRow } from '../hourly-sales';
import { ModeControl } from '../mode-control';

const VALUES = {
  revenue: (row: HourlySalesRow) => row.revenue,
  avgDay: (row: HourlySalesRow) => row.avgRevenuePerDay,
  count: (row: HourlySalesRow) => row.salesCount,
};

type HourlySalesChartProps = { salesByHour: HourlySalesRow[]; showDailyAverage?: boolean };

export function HourlySalesChart({ salesByHour, showDailyAverage = false }: HourlySalesChartProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [chosen, setMode] = useState<keyof typeof VALUES>('revenue');
  // A single day has no average of its days.
  const mode = chosen === 'avgDay' && !showDailyAverage ? 'revenue' : chosen;
  const values = salesByHour.map(VALUES[mode]);
  const highest = Math.max(0, ...values);

  return (
    <Panel
      title={translator('Sales.salesByHour')}
      actions={
        <ModeControl
          label={translator('Sales.salesByHour')}
          value={mode}
          onChange={setMode}
          modes={{
            revenue: translator('Sales.byAmount'),
            ...(showDailyAverage && { avgDay: translator('Sales.perDayAverage') }),
            count: translator('Sales.byCount'),
          }}
        />
      }
    >
      <AxisChart
        name={translator('Sales.salesByHour')}
        height={300}
        wholeSteps
        tick={mode === 'count' ? String : formatAmount}
        points={salesByHour.map(({ label }, index) => {
          const value = values[index] ?? 0;
          const isPeak = highest > 0 && value === highest;
          return { label, value, color: HOURLY_CHART_COLORS[isPeak ? 'peak' : 'bar'] };
        })}
        describe={(_, index) => {
          const row = salesByHour[index];
          if (!row) return null;
          const lines = [
            [translator('Sales.revenue'), formatAmount(row.revenue)],
            showDailyAverage && [
              translator('Sales.perDayAverage'),
              formatAmount(row.avgRevenuePerDay),
            ],
            [translator('Sales.salesCount'), row.salesCount],
            [translator('Sales.avgTicket'), formatAmount(row.avgTicket)],
          ];
          return lines.map(
            (line) =>
              line && (
                <span key={line[0]} className="block whitespace-nowrap">
                  {line[0]}: {line[1]}
                </span>
              ),
          );
        }}
      />
    </Panel>
  );
}
