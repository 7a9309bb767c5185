import { readSheet } from 'read-excel-file/web-worker';
import { readInvoiceRows } from './parse-invoice-sheet';

self.onmessage = ({ data }: MessageEvent<File>) =>
  readSheet(data)
    .then((rows) => self.postMessage(readInvoiceRows(rows)))
    .catch(reportError);
