import { ChartNoAxesColumn } from 'lucide-react';
import { useMemo } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { useCurrency } from '../../../session/use-organization';
import { Panel } from '../../../ui/panel';
import { StateMessage } from '../../../ui/state-message';
import type { Sale } from '../../sale';
import { DownloadReportButton } from '../download-report-button';
import { getCategorySales } from '../product-sales';
import { describePeriod, type SalesPeriod } from '../sales-period';
import { CategoriesTable } from './categories-table';

type CategoriesReportViewProps = { sales: Sale[]; period: SalesPeriod };

export function CategoriesReportView({ sales, period }: CategoriesReportViewProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { from, to } = period;
  const categories = useMemo(() => getCategorySales(sales, from, to), [sales, from, to]);
  const formattedDates = describePeriod(period);

  const savePdf = async () => {
    const { exportCategoriesSalesPdf } = await import('./categories-pdf');
    await exportCategoriesSalesPdf({
      categories,
      formattedDates,
      selectedDates: { from, to },
      formatAmount,
      translator,
    });
  };

  return (
    <Panel
      flush
      title={`${translator('Sales.categoriesReportTitle')} ${formattedDates}`}
      description={translator('Sales.categoriesReportDesc')}
      actions={
        categories.length > 0 && (
          <DownloadReportButton report="categories report" write={savePdf} done={null} />
        )
      }
    >
      {categories.length > 0 ? (
        <CategoriesTable categories={categories} />
      ) : (
        <StateMessage
          icon={<ChartNoAxesColumn />}
          title={translator('Sales.noSalesFound')}
          text={`${translator('Sales.noSalesRecorded')} ${formattedDates}`}
        />
      )}
    </Panel>
  );
}
