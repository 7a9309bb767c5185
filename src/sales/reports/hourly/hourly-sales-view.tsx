import { ChartNoAxesColumn } from 'lucide-react';
import { useMemo, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { Figure } from '../../../ui/figure';
import { Panel } from '../../../ui/panel';
import { StateMessage } from '../../../ui/state-message';
import type { Sale } from '../../sale';
import { DownloadReportButton } from '../download-report-button';
import { formatHourLabel, getHourlySales } from '../hourly-sales';
import { describePeriod, type SalesPeriod } from '../sales-period';
import { exportHourlySalesReport } from '../workbooks/hourly-sales-report';
import { HourSelect } from './hour-select';
import { moveWindow, rowsInWindow, summarizeHours, WHOLE_DAY } from './hour-window';
import { HourlySalesChart } from './hourly-sales-chart';
import { HourlySalesTable } from './hourly-sales-table';

type HourlySalesReportViewProps = { sales: Sale[]; period: SalesPeriod };

export function HourlySalesReportView({ sales, period }: HourlySalesReportViewProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const [hours, setHours] = useState(WHOLE_DAY);
  const { from, to, mode } = period;
  const wholeDay = useMemo(() => getHourlySales(sales, from, to), [sales, from, to]);
  const day = summarizeHours(wholeDay);
  const rows = rowsInWindow(wholeDay, hours);
  const chosen = summarizeHours(rows);
  const showDailyAverage = mode === 'range';
  const dates = describePeriod(period);
  const hourRangeLabel = `${formatHourLabel(hours.fromHour)} - ${formatHourLabel(hours.toHour)}`;

  const figures = [
    ['Sales.totalRevenue', formatAmount(chosen.revenue)],
    ['Sales.salesCount', chosen.salesCount],
    ['Sales.avgTicket', formatAmount(chosen.avgTicket)],
    ['Sales.peakHour', chosen.peak?.label ?? '-'],
  ] as const;

  return (
    <>
      <Panel
        title={`${translator('Sales.hourlyReport')} ${dates}`}
        description={translator('Sales.hourlyReportDesc')}
        actions={
          <DownloadReportButton
            report="hourly sales report"
            disabled={day.salesCount === 0}
            write={(frame) =>
              exportHourlySalesReport(
                { data: rows, startDate: from, endDate: to, showDailyAverage, hourRangeLabel },
                frame,
              )
            }
          />
        }
      >
        <div className="grid max-w-md grid-cols-2 gap-3">
          <HourSelect
            label={translator('Sales.fromHour')}
            value={hours.fromHour}
            onChange={(fromHour) => setHours(moveWindow(hours, { fromHour }))}
          />
          <HourSelect
            label={translator('Sales.toHour')}
            value={hours.toHour}
            onChange={(toHour) => setHours(moveWindow(hours, { toHour }))}
          />
        </div>
      </Panel>
      {day.salesCount === 0 ? (
        <Panel>
          <StateMessage
            icon={<ChartNoAxesColumn />}
            title={translator('Sales.noSalesFound')}
            text={`${translator('Sales.noSalesRecorded')} ${dates}`}
          />
        </Panel>
      ) : (
        <>
          <div className="grid grid-cols-2 gap-2 md:gap-4 lg:grid-cols-4">
            {figures.map(([label, value]) => (
              <Figure key={label} isUpright label={translator(label)} value={value} />
            ))}
          </div>
          <HourlySalesChart salesByHour={rows} showDailyAverage={showDailyAverage} />
          <HourlySalesTable
            rows={rows}
            dayRevenue={day.revenue}
            showDailyAverage={showDailyAverage}
          />
        </>
      )}
    </>
  );
}
