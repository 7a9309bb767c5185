import { Download } from 'lucide-react';
import { useLanguage } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { useOrganizationContext } from '../../session/organization-context';
import { Button } from '../../ui/button';
import { notify } from '../../ui/notify';
import { Spinner } from '../../ui/spinner';
import { SAME_PRESS_MS, useProcessingGuard } from '../../ui/use-processing-guard';
import type { ReportFrame } from './workbooks/report-frame';

type DownloadReportButtonProps = {
  /** Names the report in the console. */
  report: string;
  write: (frame: ReportFrame) => Promise<void>;
  isEmpty?: boolean;
  disabled?: boolean;
  /** What is said when it is done; null when the file speaks for itself. */
  done?: TranslationKey | null;
  failed?: TranslationKey;
  onDone?: () => void;
};

/** Makes a file of what is on screen, and says what became of it. */
export function DownloadReportButton({
  report,
  write,
  isEmpty = false,
  disabled = false,
  done = 'Sales.reportExported',
  failed = 'Sales.exportError',
  onDone,
}: DownloadReportButtonProps) {
  const { translator, userLanguage } = useLanguage();
  const { currentOrganization } = useOrganizationContext();
  const { isProcessing, handleAction } = useProcessingGuard({ delay: SAME_PRESS_MS });
  const refuse = (why: TranslationKey) =>
    notify.error(translator('Sales.error'), { description: translator(why) });

  const download = async () => {
    if (!currentOrganization) return refuse('Sales.noOrganizationSelected');
    if (isEmpty) return refuse('Sales.noSalesData');
    const { name: organizationName, currency } = currentOrganization;
    try {
      await write({ organizationName, currency, language: userLanguage, translator });
    } catch (error) {
      console.error(`Error exporting ${report}:`, error);
      return refuse(failed);
    }
    if (done) notify.success(translator('Sales.success'), { description: translator(done) });
    onDone?.();
  };

  const label = translator(isProcessing ? 'Sales.exporting' : 'Sales.downloadReport');
  return (
    <Button
      type="button"
      variant="outline"
      aria-label={label}
      disabled={isProcessing || disabled}
      onClick={() => handleAction(download)}
    >
      {isProcessing ? <Spinner /> : <Download />}
      <span className="max-md:hidden">{label}</span>
    </Button>
  );
}
