import type { PrintTemplate } from '../documents/print-template';
import { printToDuty } from './print-to-duty';
import { getCashierPrinterConfig, type TicketPrintSettings } from './printers-here';

/**
 * Prints a slip on the cashier's printer, if there is one. Never throws: the money is counted, and
 * the slip can be printed again.
 */
export async function printThermalTicket(
  build: (settings: TicketPrintSettings) => PrintTemplate,
  currency?: string,
) {
  const settings = getCashierPrinterConfig();
  if (!settings) {
    console.warn('No cashier printer available on this device, skipping thermal ticket print');
    return;
  }
  try {
    const template = build({ ...settings, currency: currency ?? settings.currency });
    if (!(await printToDuty(template, 'cashier'))) {
      console.warn('Failed to send thermal ticket to printer');
    }
  } catch (error) {
    console.warn('Thermal printer failed', error);
  }
}
