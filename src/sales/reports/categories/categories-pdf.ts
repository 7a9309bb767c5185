import { sumBy } from '../../../catalog/amounts/sum-by';
import { formatQuantityOrWeight } from '../../../catalog/amounts/weights';
import type { Translator } from '../../../i18n/translate';
import { saveOrShareFile } from '../../../platform/save-file';
import type { CategorySales } from '../product-sales';
import { formatUnitsAndWeight } from '../units-and-weight';
import { reportFileName } from '../workbooks/file-names';
import { drawPdfFooter } from './pdf-footer';
import { PAGE, type PdfPen, pdfPen } from './pdf-pen';

type CategoriesReport = {
  categories: CategorySales[];
  formattedDates: string;
  selectedDates: { from: Date; to: Date };
  formatAmount: (amount: number) => string;
  translator: Translator;
};

const QUANTITY_X = PAGE.width * 0.56;
const REVENUE_X = PAGE.width * 0.76;
const NAME_X = 4;
const ROW = 9;
const PRODUCT_ROW = 7.5;

const GREEN = [52, 211, 153] as const;
const BLUE = [59, 130, 246] as const;
const LIGHT_BLUE = [96, 165, 250] as const;
const BAR = [45, 45, 65] as const;
const HEADING = [200, 200, 220] as const;
const PRODUCT_TEXT = [180, 180, 205] as const;

/** The file's font has no colón. */
const writable = (amount: string) => amount.replace(/^[^\d\-$£¥]+/, '').trim();

export async function categoriesPdf(report: CategoriesReport) {
  const { jsPDF } = await import('jspdf');
  const file = new jsPDF({ unit: 'mm', format: 'a4' });
  drawReport(pdfPen(file), report);
  drawPdfFooter(file);
  return file.output('blob');
}

export async function exportCategoriesSalesPdf(report: CategoriesReport) {
  const { from, to } = report.selectedDates;
  const name = reportFileName('Reporte_Ventas_Categorias', from, to, 'pdf');
  await saveOrShareFile(await categoriesPdf(report), name);
}

function drawReport(pen: PdfPen, { categories, formattedDates, ...report }: CategoriesReport) {
  const { translator } = report;
  const amountOf = (amount: number) => writable(report.formatAmount(amount));

  const title = `${translator('Sales.categoriesReportTitle')} ${formattedDates}`;
  pen.write(title, 14, 16, { bold: true, size: 16, color: [255, 255, 255] });
  pen.write(translator('Sales.categoriesReportDesc'), 14, 24, { size: 9, color: [180, 180, 200] });

  pen.fill(0, 44, PAGE.width, 8, BAR);
  const heading = { bold: true, size: 8.5, color: HEADING };
  pen.write(translator('Global.category').toUpperCase(), NAME_X, 49.5, heading);
  pen.write(translator('Sales.quantitySold').toUpperCase(), QUANTITY_X, 49.5, heading);
  pen.write(translator('Sales.totalRevenue').toUpperCase(), REVENUE_X, 49.5, heading);
  pen.moveTo(52);

  categories.forEach((category, index) => {
    drawCategory(pen, category, amountOf, index % 2 === 1);
    if (category.products.length > 0) drawProducts(pen, category, amountOf, translator);
  });

  const y = pen.makeRoom(12);
  pen.line(0, PAGE.width, y + 3, BAR, 0.3);
  const total = { bold: true, size: 9 };
  pen.write('Total', 6, y + 10, { ...total, color: HEADING });
  const products = categories.flatMap((category) => category.products);
  pen.write(formatUnitsAndWeight(products), QUANTITY_X, y + 10, { ...total, color: LIGHT_BLUE });
  const revenue = sumBy(categories, ({ totalRevenue }) => totalRevenue);
  pen.write(amountOf(revenue), REVENUE_X, y + 10, { ...total, color: GREEN });
}

type WriteAmount = (amount: number) => string;

function drawCategory(
  pen: PdfPen,
  { categoryName, products, totalRevenue }: CategorySales,
  amountOf: WriteAmount,
  isStriped: boolean,
) {
  const y = pen.makeRoom(ROW);
  if (isStriped) pen.fill(0, y, PAGE.width, ROW, [36, 36, 54]);
  pen.write(categoryName, NAME_X, y + 6, { bold: true, size: 9, color: [230, 230, 245] });
  pen.pill(formatUnitsAndWeight(products), QUANTITY_X, y + 1.5, BLUE, LIGHT_BLUE);
  pen.write(amountOf(totalRevenue), REVENUE_X, y + 6, { bold: true, size: 9, color: GREEN });
  pen.line(0, PAGE.width, y + ROW, [55, 55, 75], 0.2);
  pen.moveTo(y + ROW);
}

function drawProducts(
  pen: PdfPen,
  { products }: CategorySales,
  amountOf: WriteAmount,
  translator: Translator,
) {
  const top = pen.makeRoom(PRODUCT_ROW);
  pen.fill(0, top, PAGE.width, PRODUCT_ROW, [40, 40, 60]);
  const heading = { bold: true, size: 7.5, color: [140, 140, 165] } as const;
  pen.write(translator('Global.item').toUpperCase(), NAME_X + 8, top + 5, heading);
  pen.write(translator('Global.quantity').toUpperCase(), QUANTITY_X, top + 5, heading);
  pen.write(translator('Sales.revenue').toUpperCase(), REVENUE_X, top + 5, heading);
  pen.moveTo(top + PRODUCT_ROW);

  for (const { name, quantity, soldByWeight, revenue } of products) {
    const y = pen.makeRoom(PRODUCT_ROW);
    pen.fill(0, y, PAGE.width, PRODUCT_ROW, [35, 35, 52]);
    pen.upright(NAME_X + 5, y + 1.5, y + 6.5, [70, 70, 100]);
    const text = { size: 8, color: PRODUCT_TEXT };
    pen.write(name, NAME_X + 8, y + 5, text);
    pen.write(formatQuantityOrWeight(quantity, soldByWeight), QUANTITY_X, y + 5, text);
    pen.write(amountOf(revenue), REVENUE_X, y + 5, { size: 8, color: GREEN });
    pen.line(0, PAGE.width, y + PRODUCT_ROW, BAR, 0.1);
    pen.moveTo(y + PRODUCT_ROW);
  }
}
