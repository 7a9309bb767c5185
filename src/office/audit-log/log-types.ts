/*
 * Holds the list of logs that can be chosen, each with its label and the component that shows it.
 * The logs page builds its choices from this list and looks up the chosen entry by id, so a new
 * log needs only a line here and a view that takes a period.
 */
import type { ComponentType } from 'react';
import type { TranslationKey } from '../../i18n/translate';
import { AttendanceReportView } from '../../staff/attendance/report/attendance-report-view';
import { ExportAttendanceButton } from '../../staff/attendance/workbook/export-button';
import { CashWithdrawalsLog } from './cash-withdrawals-log';
import { DiscountApplicationsLog } from './discount-applications-log';
import { InventoryLossesLog } from './inventory-losses-log';
import type { LogPeriod } from './log-period';
import { TabDeletionsLog } from './tab-deletions-log';
import { TabItemDeletionsLog } from './tab-item-deletions-log';

interface LogType {
  /**
   * Has to be unique and not empty, since the page finds the log by it and takes an empty id for
   * no choice.
   */
  id: string;
  labelKey: TranslationKey;
  /**
   * Gets nothing but the period, so a view fetches its own data.
   */
  View: ComponentType<LogPeriod>;
  /** Writes the log into a file. */
  ExportButton?: ComponentType<LogPeriod>;
}

// biome-ignore format: one log a line, in the order in which they are offered.
export const LOG_TYPES: LogType[] = [
  { id: 'productsDeletedFromTab', labelKey: 'Logs.productsDeletedFromTab', View: TabItemDeletionsLog },
  { id: 'tabsDeleted', labelKey: 'Logs.tabsDeleted', View: TabDeletionsLog },
  { id: 'discountApplications', labelKey: 'Logs.discountApplications', View: DiscountApplicationsLog },
  { id: 'cashWithdrawals', labelKey: 'Logs.cashWithdrawals', View: CashWithdrawalsLog },
  { id: 'inventoryLosses', labelKey: 'Logs.inventoryLosses', View: InventoryLossesLog },
  { id: 'attendanceReport', labelKey: 'Logs.attendanceReport', View: AttendanceReportView, ExportButton: ExportAttendanceButton },
];
