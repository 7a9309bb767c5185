import type { CellStyle } from './workbook';
import { HEAD, MAIN, xmlText } from './xml';

/** Collects the styles of all sheets; cells name theirs by its number. */
export class CellStyles {
  private readonly known = new Map<CellStyle, number>();
  private readonly fonts = ['<font><sz val="11"/><name val="Arial"/></font>'];
  private readonly fills = [
    '<fill><patternFill patternType="none"/></fill>',
    '<fill><patternFill patternType="gray125"/></fill>',
  ];
  private readonly borders = ['<border/>'];
  private readonly formats: string[] = [];
  private readonly xfs = ['<xf/>'];
  private static place(list: string[], xml: string) {
    const at = list.indexOf(xml);
    return at >= 0 ? at : list.push(xml) - 1;
  }
  index(style: CellStyle | undefined) {
    if (!style) return 0;
    const known = this.known.get(style);
    if (known !== undefined) return known;
    const font = CellStyles.place(
      this.fonts,
      `<font>${style.bold ? '<b/>' : ''}${style.underline ? '<u/>' : ''}<sz val="${style.size ?? 12}"/><color rgb="${style.color ?? 'FF000000'}"/><name val="Arial"/></font>`,
    );
    const fill = style.fill
      ? CellStyles.place(
          this.fills,
          `<fill><patternFill patternType="solid"><fgColor rgb="${style.fill}"/></patternFill></fill>`,
        )
      : 0;
    const side = (name: string) =>
      `<${name} style="${style.border?.style}"><color rgb="${style.border?.color}"/></${name}>`;
    const border = style.border
      ? CellStyles.place(
          this.borders,
          `<border>${['left', 'right', 'top', 'bottom'].map(side).join('')}</border>`,
        )
      : 0;
    const format = style.numFmt ? 164 + CellStyles.place(this.formats, xmlText(style.numFmt)) : 0;
    const xf = `<xf numFmtId="${format}" fontId="${font}" fillId="${fill}" borderId="${border}" applyNumberFormat="1" applyFont="1" applyFill="1" applyBorder="1" applyAlignment="1"><alignment vertical="center"${style.h ? ` horizontal="${style.h}"` : ''}${style.wrap ? ' wrapText="1"' : ''}${style.indent ? ` indent="${style.indent}"` : ''}/></xf>`;
    const index = CellStyles.place(this.xfs, xf);
    this.known.set(style, index);
    return index;
  }
  xml() {
    const list = (name: string, items: string[]) =>
      `<${name} count="${items.length}">${items.join('')}</${name}>`;
    const formats = this.formats.map(
      (code, i) => `<numFmt numFmtId="${164 + i}" formatCode="${code}"/>`,
    );
    return `${HEAD}<styleSheet ${MAIN}>${formats.length ? list('numFmts', formats) : ''}${list('fonts', this.fonts)}${list('fills', this.fills)}${list('borders', this.borders)}<cellStyleXfs count="1"><xf/></cellStyleXfs>${list('cellXfs', this.xfs)}</styleSheet>`;
  }
}
