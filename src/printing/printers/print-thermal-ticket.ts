import type { PrintTemplate } from '../documents/print-template';
import { printToDuty } from './print-to-duty';
import { getCashierPrinterConfig, type TicketPrintSettings } from './printers-here';

/**
 * Prints a slip on the cashier's printer, if there is one. Never throws: the money is counted, and
 * the slip can be printed again. Whether a printer took it.
 */
export async function printThermalTicket(
  build: (settings: TicketPrintSettings) => PrintTemplate,
  currency?: string,
): Promise<boolean> {
  const settings = getCashierPrinterConfig();
  if (!settings) {
    console.warn('No cashier printer available on this device, skipping thermal ticket print');
    return false;
  }
  try {
    const template = build({ ...settings, currency: currency ?? settings.currency });
    const isPrinted = await printToDuty(template, 'cashier');
    if (!isPrinted) console.warn('Failed to send thermal ticket to printer');
    return isPrinted;
  } catch (error) {
    console.warn('Thermal printer failed', error);
    return false;
  }
}
