/*
 * Shows the button that exports the attendance report for two given days. It reads the report
 * through useAttendanceReport, adds the organization, language and translator, and passes them to
 * exportAttendanceReport. The processing guard wraps the press and supplies the state that
 * disables the button and swaps its icon and text. A notice tells how the export ended.
 */
import { Download } from 'lucide-react';
import { useLanguage } from '../../../i18n/language-context';
import { useOrganizationContext } from '../../../session/organization-context';
import { Button } from '../../../ui/button';
import { notify } from '../../../ui/notify';
import { Spinner } from '../../../ui/spinner';
import { SAME_PRESS_MS, useProcessingGuard } from '../../../ui/use-processing-guard';
import { useAttendanceReport } from '../report/use-attendance-report';
import { exportAttendanceReport } from './export-attendance-report';

const DURATION_MS = 5000;

/** For the report between the same two days, once it holds something. */
export function ExportAttendanceButton({ from, to }: { from: Date; to: Date }) {
  const { translator, userLanguage } = useLanguage();
  const { currentOrganization } = useOrganizationContext();
  const { report } = useAttendanceReport(from, to);
  const { isProcessing: isExporting, handleAction } = useProcessingGuard({ delay: SAME_PRESS_MS });

  const exportReport = async () => {
    // Narrows the type for the call below; without a report the button is disabled anyway.
    if (!report) return;
    try {
      // Awaited so that the success notice comes after the saving, and so that a failure to load
      // the sheet code or to save reaches the catch.
      await exportAttendanceReport({
        report,
        from,
        to,
        organizationName: currentOrganization?.name ?? '',
        language: userLanguage,
        translator,
      });
      notify.success(translator('Global.success'), {
        description: translator('Logs.reportExported'),
        duration: DURATION_MS,
      });
    } catch (error) {
      // The console gets the error itself; the person sees a general message.
      console.error('Error exporting attendance report:', error);
      notify.error(translator('Global.error'), {
        description: translator('Logs.exportError'),
        duration: DURATION_MS,
      });
    }
  };
  // An absent report and one with no days both disable the button. The label for screen readers
  // stays the same while the visible text changes during the export.
  return (
    <Button
      variant="outline"
      className="ml-auto"
      aria-label={translator('Logs.exportReport')}
      disabled={!report?.days.length || isExporting}
      onClick={() => handleAction(exportReport)}
    >
      {isExporting ? <Spinner /> : <Download />}
      <span className="max-md:sr-only">
        {translator(isExporting ? 'Logs.exporting' : 'Logs.exportReport')}
      </span>
    </Button>
  );
}
