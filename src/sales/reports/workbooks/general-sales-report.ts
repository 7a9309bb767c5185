/*
 * Exports the general sales report: it prepares the sales and texts on the page, has a worker
 * write the workbook, then saves or shares the file.
 */
import { askWorker } from '../../../platform/ask-worker';
import { saveOrShareFile } from '../../../platform/save-file';
import type { Sale } from '../../sale';
import { reportFileName } from './file-names';
import { generalSalesTexts } from './general-sales-texts';
import type { GeneralSalesReport } from './general-sales-workbook';
import type { ReportFrame } from './report-frame';
import { toReportedSales } from './reported-days';

/** Beside the page, which stays usable while a year is written. */
function writeInWorker(report: GeneralSalesReport) {
  // Bundlers recognize a worker by this form, with new URL written inside new Worker, so the path
  // has to stay a literal.
  const worker = new Worker(new URL('./general-sales.worker.ts', import.meta.url), {
    type: 'module',
  });
  return askWorker<Blob>(worker, report);
}

export async function exportGeneralSalesReport(
  { sales, startDate, endDate }: { sales: Sale[]; startDate: Date; endDate: Date },
  { translator, ...organization }: ReportFrame,
) {
  // A function cannot be posted to a worker, so the translator is taken out of the frame and its
  // finished texts go instead.
  const workbook = await writeInWorker({
    ...organization,
    sales: toReportedSales(sales),
    startDate,
    endDate,
    texts: generalSalesTexts(translator),
  });
  await saveOrShareFile(workbook, reportFileName('Reporte_Ventas', startDate, endDate));
}
