import type { InvoiceRecord } from '../../session/e-invoices/e-invoice-records';

/** The first name after the receptor's tag: the issuer's comes before it. */
const receptorIn = (xml?: string) => /<Receptor>.*?<Nombre[^>]*>([^<]*)/is.exec(xml ?? '')?.[1];

/** What the receipt of an electronic invoice prints besides the sale. */
export function getElectronicReceiptData({ key, payload, xml }: InvoiceRecord) {
  const clave = key?.trim();
  if (!clave) throw new Error('missing-invoice-key');
  const receptorNombre = payload?.customer?.name?.trim() || receptorIn(xml)?.trim();
  if (!receptorNombre) throw new Error('missing-receptor-name');
  return { key: clave, receptorNombre };
}

/** The document's number, inside its 50-digit key. */
export const consecutiveIn = (key: string) => key.slice(21, 41);
