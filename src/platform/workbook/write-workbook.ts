import { strToU8, Zip, ZipDeflate } from 'fflate';
import { CellStyles } from './cell-styles';
import { sheetXml } from './sheet-xml';
import type { Sheet } from './workbook';
import { HEAD, MAIN, xmlText } from './xml';

const REL = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
const PKG = 'http://schemas.openxmlformats.org/package/2006';

/**
 * Writes an Excel workbook. Call it in a worker when it holds many rows: a year of sales takes seconds.
 * Sheets are written one after another, so a year never lies in memory whole.
 */
export function writeWorkbook(creator: string, sheets: Iterable<Sheet>): Blob {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  const zip = new Zip((error, data) => {
    if (error) throw error;
    parts.push(data as Uint8Array<ArrayBuffer>);
  });
  const file = (path: string, texts: Iterable<string>) => {
    const entry = new ZipDeflate(path, { level: 1 });
    zip.add(entry);
    for (const text of texts) entry.push(strToU8(text));
    entry.push(new Uint8Array(0), true);
  };
  const styles = new CellStyles();
  const names: string[] = [];
  for (const sheet of sheets) {
    names.push(sheet.name);
    file(`xl/worksheets/sheet${names.length}.xml`, sheetXml(sheet, styles, names.length === 1));
  }
  const part = (name: string, type: string) =>
    `<Override PartName="/${name}" ContentType="application/vnd.openxmlformats-${type}+xml"/>`;
  file('xl/styles.xml', [styles.xml()]);
  file('xl/workbook.xml', [
    `${HEAD}<workbook ${MAIN} xmlns:r="${REL}"><sheets>${names.map((n, i) => `<sheet name="${xmlText(n)}" sheetId="${i + 1}" r:id="rId${i + 1}"/>`).join('')}</sheets></workbook>`,
  ]);
  file('xl/_rels/workbook.xml.rels', [
    `${HEAD}<Relationships xmlns="${PKG}/relationships">${names.map((_, i) => `<Relationship Id="rId${i + 1}" Type="${REL}/worksheet" Target="worksheets/sheet${i + 1}.xml"/>`).join('')}<Relationship Id="rIdS" Type="${REL}/styles" Target="styles.xml"/></Relationships>`,
  ]);
  file('docProps/core.xml', [
    `${HEAD}<cp:coreProperties xmlns:cp="${PKG}/metadata/core-properties" xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance"><dc:creator>${xmlText(creator)}</dc:creator><dcterms:created xsi:type="dcterms:W3CDTF">${new Date().toISOString()}</dcterms:created></cp:coreProperties>`,
  ]);
  file('_rels/.rels', [
    `${HEAD}<Relationships xmlns="${PKG}/relationships"><Relationship Id="rId1" Type="${REL}/officeDocument" Target="xl/workbook.xml"/><Relationship Id="rId2" Type="${PKG}/relationships/metadata/core-properties" Target="docProps/core.xml"/></Relationships>`,
  ]);
  file('[Content_Types].xml', [
    `${HEAD}<Types xmlns="${PKG}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>${part('xl/workbook.xml', 'officedocument.spreadsheetml.sheet.main')}${part('xl/styles.xml', 'officedocument.spreadsheetml.styles')}${part('docProps/core.xml', 'package.core-properties')}${names.map((_, i) => part(`xl/worksheets/sheet${i + 1}.xml`, 'officedocument.spreadsheetml.worksheet')).join('')}</Types>`,
  ]);
  zip.end();
  return new Blob(parts, {
    type: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  });
}
