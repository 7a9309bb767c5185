import type { jsPDF } from 'jspdf';

/** A4 upright, in millimetres. */
export const PAGE = { width: 210, height: 297 };

const LOWEST = PAGE.height - 18;
const TOP_OF_NEXT_PAGE = 24;

/** The file's font has the letters of Western Europe: one sign more, and it spoils the whole text. */
const UNWRITABLE = /[^ -ÿ€‚ƒ„…†‡ˆ‰Š‹ŒŽ‘’“”•–—˜™š›œžŸ]/gu;

export type PdfColor = readonly [red: number, green: number, blue: number];
export type PdfText = { size: number; color: PdfColor; bold?: boolean };

/** Draws on dark pages from top to bottom, and takes a new page when one is full. */
export function pdfPen(file: jsPDF) {
  let at = 0;
  const fill = (x: number, y: number, width: number, height: number, color: PdfColor) => {
    file.setFillColor(...color);
    file.rect(x, y, width, height, 'F');
  };
  const line = (
    [x1, y1, x2, y2]: [number, number, number, number],
    color: PdfColor,
    width: number,
  ) => {
    file.setDrawColor(...color);
    file.setLineWidth(width);
    file.line(x1, y1, x2, y2);
  };
  const write = (text: string, x: number, y: number, { size, color, bold }: PdfText) => {
    file.setFont('helvetica', bold ? 'bold' : 'normal');
    file.setFontSize(size);
    file.setTextColor(...color);
    file.text(text.replace(UNWRITABLE, ''), x, y);
  };
  const darken = () => fill(0, 0, PAGE.width, PAGE.height, [30, 30, 46]);
  darken();

  return {
    fill,
    write,
    line: (x1: number, x2: number, y: number, color: PdfColor, width: number) =>
      line([x1, y, x2, y], color, width),
    upright: (x: number, y1: number, y2: number, color: PdfColor) =>
      line([x, y1, x, y2], color, 0.4),

    pill(text: string, x: number, y: number, color: PdfColor, textColor: PdfColor) {
      file.setFont('helvetica', 'normal');
      file.setFontSize(8);
      const width = file.getTextWidth(text) + 6;
      file.saveGraphicsState();
      file.setGState(file.GState({ opacity: 0.25 }));
      file.setFillColor(...color);
      file.roundedRect(x, y, width, 5.5, 1.5, 1.5, 'F');
      file.restoreGraphicsState();
      file.setDrawColor(...color);
      file.setLineWidth(0.2);
      file.roundedRect(x, y, width, 5.5, 1.5, 1.5, 'S');
      write(text, x + 3, y + 4.3, { size: 8, color: textColor });
    },

    moveTo(y: number) {
      at = y;
    },
    /** Where something of this height can be drawn. */
    makeRoom(height: number) {
      if (at + height > LOWEST) {
        file.addPage();
        darken();
        at = TOP_OF_NEXT_PAGE;
      }
      return at;
    },
  };
}

export type PdfPen = ReturnType<typeof pdfPen>;
