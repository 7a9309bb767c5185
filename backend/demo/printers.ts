import { newPrinter } from '../../src/printing/printers/printer-profile';

/** Where `npm run printer` listens; only the desktop program and the phone apps get there. */
const PRACTICE_PRINTER = { host: '127.0.0.1', port: 9100, currency: 'CRC' };

export const printerSettings = () => ({
  genericEscposPrintersConfig: {
    enabled: true,
    printers: [
      newPrinter('generic_escpos', { name: 'Cocina', duties: ['kitchen'], ...PRACTICE_PRINTER }),
      newPrinter('generic_escpos', { name: 'Barra', duties: ['bar'], ...PRACTICE_PRINTER }),
      newPrinter('generic_escpos', { name: 'Caja', duties: ['cashier'], ...PRACTICE_PRINTER }),
    ],
  },
});
