import { addDays } from 'date-fns';
import { useState } from 'react';
import { InsightsButton } from '../../assistant/stock-insights/insights-button';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { OfficePage } from '../../ui/office-page';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { ModeControl } from './mode-control';
import { PeriodControls } from './period-controls';
import { ReportKindMenu, type SalesReportKind } from './report-kind-menu';
import { SalesFigures, type SalesView } from './sales-figures';
import { today } from './sales-period';
import { useSales } from './use-sales';

/** What was sold on a day, or from one day to another. */
export function SalesManagement() {
  const translator = useTranslator();
  const { currentOrganization } = useOrganizationContext();
  const [period, setPeriod] = useState(today);
  const [view, setView] = useState<SalesView>('statistics');
  const [kind, setKind] = useState<SalesReportKind>('general');
  const { sales, isLoaded, isLoading, refetch } = useSales(period.from, addDays(period.to, 1));

  return (
    <OfficePage
      title={translator('Sales.salesManagement')}
      description={translator('Sales.manageSalesDesc')}
      actions={<InsightsButton />}
      views={
        <ModeControl
          label={translator('Sales.salesManagement')}
          modes={{
            statistics: translator('Sales.statistics'),
            salesReport: translator('Sales.salesReport'),
          }}
          value={view}
          onChange={setView}
        />
      }
      filters={
        <>
          {view === 'salesReport' && <ReportKindMenu kind={kind} onChange={setKind} />}
          <PeriodControls period={period} onChange={setPeriod} />
        </>
      }
    >
      {isLoaded ? (
        <SalesFigures sales={sales} period={period} view={view} kind={kind} />
      ) : isLoading || !currentOrganization ? (
        <PageLoading />
      ) : (
        <ReadFailure onRetry={refetch} />
      )}
    </OfficePage>
  );
}
