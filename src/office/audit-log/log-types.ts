import type { ComponentType } from 'react';
import type { TranslationKey } from '../../i18n/translate';
import { AttendanceReportView } from '../../staff/attendance/report/attendance-report-view';
import { ExportAttendanceButton } from '../../staff/attendance/workbook/export-button';

export interface LogPeriod {
  from: Date;
  to: Date;
}

interface LogType {
  id: string;
  labelKey: TranslationKey;
  View: ComponentType<LogPeriod>;
  /** Writes the log into a file. */
  ExportButton?: ComponentType<LogPeriod>;
}

// biome-ignore format: one log a line, in the order in which they are offered.
export const LOG_TYPES: LogType[] = [
  { id: 'attendanceReport', labelKey: 'Logs.attendanceReport', View: AttendanceReportView, ExportButton: ExportAttendanceButton },
];
