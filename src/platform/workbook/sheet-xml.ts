import type { CellStyles } from './cell-styles';
import type { Sheet } from './workbook';
import { HEAD, MAIN, xmlText } from './xml';

/** 0 is A, 26 is AA. */
export const columnLetters = (n: number): string =>
  n < 26
    ? String.fromCharCode(65 + n)
    : columnLetters(Math.floor(n / 26) - 1) + columnLetters(n % 26);

export function* sheetXml(sheet: Sheet, styles: CellStyles, first: boolean) {
  const pane = sheet.frozenRows
    ? `<pane ySplit="${sheet.frozenRows}" topLeftCell="A${sheet.frozenRows + 1}" activePane="bottomLeft" state="frozen"/>`
    : '';
  yield `${HEAD}<worksheet ${MAIN}><sheetPr><pageSetUpPr fitToPage="1"/></sheetPr><sheetViews><sheetView${first ? ' tabSelected="1"' : ''} workbookViewId="0">${pane}</sheetView></sheetViews><sheetFormatPr defaultRowHeight="16" customHeight="1"/><cols>${sheet.widths.map((w, i) => `<col min="${i + 1}" max="${i + 1}" width="${w}" customWidth="1"/>`).join('')}</cols><sheetData>`;
  const letters = sheet.widths.map((_, i) => columnLetters(i));
  const links: string[] = [];
  let r = 0;
  let out = '';
  for (const row of sheet.rows) {
    r += 1;
    out += row.height ? `<row r="${r}" ht="${row.height}" customHeight="1">` : `<row r="${r}">`;
    for (let c = 0; c < row.cells.length; c += 1) {
      const cell = row.cells[c];
      if (!cell) continue;
      const ref = `${letters[c]}${r}`;
      const s = styles.index(cell.s);
      if (typeof cell.v === 'number' && Number.isFinite(cell.v))
        out += `<c r="${ref}" s="${s}"><v>${cell.v}</v></c>`;
      else if (cell.v === undefined) out += `<c r="${ref}" s="${s}"/>`;
      else
        out += `<c r="${ref}" s="${s}" t="inlineStr"><is><t xml:space="preserve">${xmlText(String(cell.v))}</t></is></c>`;
      if (cell.link)
        links.push(`<hyperlink ref="${ref}" location="${xmlText(cell.link.replace(/^#/, ''))}"/>`);
    }
    out += '</row>';
    if (out.length > 65_536) {
      yield out;
      out = '';
    }
  }
  const merges = sheet.merges ?? [];
  yield `${out}</sheetData>${merges.length ? `<mergeCells count="${merges.length}">${merges.map((m) => `<mergeCell ref="${m}"/>`).join('')}</mergeCells>` : ''}${links.length ? `<hyperlinks>${links.join('')}</hyperlinks>` : ''}<pageSetup paperSize="9" fitToHeight="0" orientation="${sheet.landscape ? 'landscape' : 'portrait'}"/></worksheet>`;
}
