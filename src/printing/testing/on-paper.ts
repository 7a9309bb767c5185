import { paperText, printOnPaper } from '../../../backend/practice/printer/paper';
import type { PrintTemplate } from '../documents/print-template';
import { encodeEscPos } from '../escpos/encode-escpos';

/** What a template looks like when it comes out of the printer. */
export function onPaper(template: PrintTemplate, columns: 32 | 48 = 48) {
  const paper = printOnPaper(Uint8Array.from(encodeEscPos(template)), columns);
  return paperText(paper, columns).replace(/\n+\[cut\]$/, '');
}
