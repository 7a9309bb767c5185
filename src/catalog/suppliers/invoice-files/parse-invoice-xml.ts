import type { TranslationKey } from '../../../i18n/translate';
import { type ImportedInvoice, leadingNumber } from './imported-invoice';

/** Why a file can't be received, for whoever has to ask the supplier for another one. */
export class UnreadableInvoice extends Error {
  constructor(readonly reason: TranslationKey) {
    super(reason);
  }
}

/** Most suppliers write UTF-8; the others say so in the first line. */
export function decodeXml(bytes: ArrayBuffer) {
  const text = new TextDecoder().decode(bytes);
  const encoding = /^\s*<\?xml[^>]*encoding=["']([\w-]+)["']/.exec(text)?.[1];
  if (!encoding || /^utf-?8$/i.test(encoding)) return text;
  try {
    return new TextDecoder(encoding).decode(bytes);
  } catch {
    return text;
  }
}

/** Selectors go by local names: suppliers write the namespace as a default, as a prefix or not at all. */
const textIn = (parent: ParentNode | null | undefined, selector: string) =>
  parent?.querySelector(selector)?.textContent ?? '';

const INVOICE = 'FacturaElectronica';

/** Reads an invoice in the tax authority's format. */
export function parseSupplierInvoiceXml(content: string): ImportedInvoice {
  // No invoice defines entities, and a small file full of them would freeze the register for minutes.
  if (content.includes('<!DOCTYPE')) throw new UnreadableInvoice('ProductsXML.damagedXML');
  // A blank before the first mark makes the whole document invalid.
  const xml = new DOMParser().parseFromString(content.trim(), 'application/xml');
  if (xml.querySelector('parsererror')) throw new UnreadableInvoice('ProductsXML.damagedXML');

  const orderId = textIn(xml, `${INVOICE} NumeroConsecutivo`).trim();
  const providerName = textIn(xml, `${INVOICE} Emisor Nombre`).trim();
  if (!orderId || !providerName) throw new UnreadableInvoice('ProductsXML.notAnInvoice');

  const lines = [...xml.querySelectorAll(`${INVOICE} DetalleServicio LineaDetalle`)];
  if (lines.length === 0) throw new UnreadableInvoice('ProductsXML.invoiceWithoutLines');
  return {
    order: { orderId, providerName },
    lines: lines.map((line, position) => ({
      id: `product-${position}`,
      name: textIn(line, 'Detalle'),
      cost: leadingNumber(textIn(line, 'PrecioUnitario')),
      stock: leadingNumber(textIn(line, 'Cantidad')),
      unit: textIn(line, 'UnidadMedida').trim(),
      // The line's own code is that of the tax authority's catalogue.
      providerCode: textIn(line.querySelector('CodigoComercial'), 'Codigo'),
    })),
  };
}
