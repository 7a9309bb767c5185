import { format } from 'date-fns';
import { saveWorkbook } from '../../../platform/workbook/save-workbook';
import type { AttendanceExport } from './sheet-parts';

/** Writes the report as a workbook and hands it to the person. */
export async function exportAttendanceReport(input: AttendanceExport) {
  const { attendanceSheets } = await import('./attendance-sheets');
  const [from, to] = [input.from, input.to].map((date) => format(date, 'yyyy-MM-dd'));
  const fileName = `attendance_report_${from}_${to}.xlsx`;
  await saveWorkbook(input.organizationName, attendanceSheets(input), fileName);
}
