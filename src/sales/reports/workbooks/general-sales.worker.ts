/*
 * Writes a workbook for each message received and posts the result back to the page.
 */
import { writeWorkbook } from '../../../platform/workbook/write-workbook';
import { type GeneralSalesReport, generalSalesSheets } from './general-sales-workbook';

self.onmessage = ({ data }: MessageEvent<GeneralSalesReport>) =>
  self.postMessage(writeWorkbook(data.organizationName, generalSalesSheets(data)));
