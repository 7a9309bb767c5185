import { format } from 'date-fns';
import { saveOrShareFile } from '../../../platform/save-file';
import type { AttendanceExport } from './sheet-parts';

/** Writes the report as a workbook and hands it to the person. */
export async function exportAttendanceReport(input: AttendanceExport) {
  const [{ writeWorkbook }, { attendanceSheets }] = await Promise.all([
    import('../../../platform/workbook/write-workbook'),
    import('./attendance-sheets'),
  ]);
  const [from, to] = [input.from, input.to].map((date) => format(date, 'yyyy-MM-dd'));
  const workbook = writeWorkbook(input.organizationName, attendanceSheets(input));
  await saveOrShareFile(workbook, `attendance_report_${from}_${to}.xlsx`);
}
