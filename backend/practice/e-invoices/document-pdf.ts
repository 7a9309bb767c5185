/*
 * Draws a document as a PDF in letter format and returns its bytes. One helper writes all the text
 * and moves down the page, so the order of the calls is the order on paper. The sums come from
 * amountsOf, as does the total that is stored at issue.
 */
import { amountsOf, type Document } from './documents';

const names = { FE: 'Factura electrónica', TE: 'Tiquete electrónico', NC: 'Nota de crédito' };

export async function documentPdf({ id, type, key, created_at, payload }: Document) {
  // Large, and rarely asked for.
  const { jsPDF } = await import('jspdf');
  const pdf = new jsPDF({ format: 'letter', unit: 'mm' });
  const { lines, net, tax, charges, total } = amountsOf(payload);
  const money = new Intl.NumberFormat('en-US', {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
  });
  const currency = payload.currency.slice(0, 3);
  let y = 20;
  const write = (text: string, amount?: number) => {
    if (y > 260) {
      pdf.addPage();
      y = 20;
    }
    // Anybody may write here, and to break an endless word would keep every order waiting.
    pdf.text(text.slice(0, 75), 20, y);
    // Compared with undefined, because an amount of 0 must still be printed.
    if (amount !== undefined) {
      pdf.text(`${currency} ${money.format(amount)}`, 195, y, { align: 'right' });
    }
    y += 7;
  };

  pdf.setFontSize(16).setTextColor(190, 0, 0);
  write('DOCUMENTO DE PRÁCTICA: SIN VALIDEZ FISCAL');
  pdf.setFontSize(14).setTextColor(0);
  write(`${names[type]} ${id}`);
  pdf.setFontSize(10);
  write(`Clave ${key}`);
  write(`Fecha ${created_at.toLocaleString('es-CR', { timeZone: 'America/Costa_Rica' })}`);
  if (payload.customer) {
    write(`Receptor ${payload.customer.name}, ${payload.customer.identification}`);
  }
  y += 5;
  for (const line of lines) write(`${line.quantity} × ${line.description}`, line.net);
  y += 5;
  write('Subtotal', net);
  write('IVA', tax);
  for (const { detail, amount } of charges) write(detail, amount);
  write('Total', total);
  return Buffer.from(pdf.output('arraybuffer'));
}
