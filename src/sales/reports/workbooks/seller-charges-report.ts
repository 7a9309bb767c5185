/*
 * Builds a one-sheet workbook with a row for each seller and hands it to saveWorkbook. The field
 * chooses the wording and the file name but doesn't filter or recalculate anything, so the caller
 * must pass rows that were computed for that same field.
 */
import { sumBy } from '../../../catalog/amounts/sum-by';
import { saveWorkbook } from '../../../platform/workbook/save-workbook';
import { SELLER_CHARGE_TEXTS, type SellerChargeField } from '../seller-charge-texts';
import type { SellerChargeRow } from '../seller-sales';
import { periodText, reportFileName } from './file-names';
import type { ReportFrame } from './report-frame';
import { moneyFormat } from './report-styles';
import { tableSheet } from './table-sheet';

type SellerChargesReport = {
  field: SellerChargeField;
  data: SellerChargeRow[];
  startDate: Date;
  endDate: Date;
};

export function exportSellerChargesReport(
  { field, data, startDate, endDate }: SellerChargesReport,
  { translator, organizationName, currency }: ReportFrame,
) {
  const texts = SELLER_CHARGE_TEXTS[field];
  const sheet = tableSheet({
    title: translator(texts.title),
    organizationName,
    period: `${translator('Sales.excelPeriod')}: ${periodText(startDate, endDate)}`,
    items: data,
    columns: [
      {
        header: translator('Sales.soldBy'),
        width: 30,
        // This column has nothing to add up, so its total cell carries the label of the total row.
        value: ({ name }) => name,
        total: translator(texts.total),
      },
      {
        header: translator('Sales.transactions'),
        width: 15,
        h: 'center',
        value: ({ salesCount }) => salesCount,
        total: sumBy(data, ({ salesCount }) => salesCount),
      },
      {
        header: translator(texts.amount),
        width: 20,
        h: 'right',
        numFmt: moneyFormat(currency),
        // The cell holds the bare number and the format adds the currency symbol, so it can still
        // be summed in a spreadsheet.
        value: ({ totalAmount }) => totalAmount,
        total: sumBy(data, ({ totalAmount }) => totalAmount),
      },
    ],
  });
  return saveWorkbook(organizationName, [sheet], reportFileName(texts.file, startDate, endDate));
}
