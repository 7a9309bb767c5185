import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { errorMessage } from '../../../platform/failures';
import { notify } from '../../../ui/notify';
import { getImportFileKind, type ImportedInvoice } from '../invoice-files/imported-invoice';
import {
  decodeXml,
  parseSupplierInvoiceXml,
  UnreadableInvoice,
} from '../invoice-files/parse-invoice-xml';
import { parseSupplierInvoiceExcel } from '../invoice-files/read-invoice-sheet';

/** Reads what a supplier sent, or tells in a sentence why it can't be received. */
export function useInvoiceFile(onRead: (invoice: ImportedInvoice, pendingId?: string) => void) {
  const translator = useTranslator();
  const [isReading, setReading] = useState(false);

  const refuseXml = (error: unknown) =>
    notify.error(translator('ProductsXML.errorProcessingXML'), {
      description: translator(
        error instanceof UnreadableInvoice ? error.reason : 'ProductsXML.errorProcessingXMLDesc',
      ),
    });

  const readXml = (xml: string, pendingId?: string) => {
    try {
      onRead(parseSupplierInvoiceXml(xml), pendingId);
    } catch (error) {
      refuseXml(error);
    }
  };

  const readFile = async (file: File) => {
    const kind = getImportFileKind(file.name);
    if (!kind) {
      notify.error(translator('ProductsXML.invalidImportFile'), {
        description: translator('ProductsXML.invalidImportFileDesc'),
      });
      return;
    }
    setReading(true);
    try {
      if (kind === 'xml') readXml(decodeXml(await file.arrayBuffer()));
      else onRead(await parseSupplierInvoiceExcel(file));
    } catch (error) {
      console.warn('The file could not be read:', errorMessage(error));
      notify.error(translator('ProductsXML.errorProcessingExcel'), {
        description: translator('ProductsXML.errorProcessingExcelDesc'),
      });
    } finally {
      setReading(false);
    }
  };

  return { readFile, readXml, isReading };
}
