/*
 * Checks how stored printer profiles are completed, read and merged. The first tests call the pure
 * helpers of the profile module; the later ones go through the cached settings and the three-way
 * merge that keeps the changes of two devices.
 */
import { expect, test, vi } from 'vitest';
import { setPrinters } from '../testing/printers';
import { completeProfile, normalizeBluetoothAddress, type PrinterProfile } from './printer-profile';
import { getPrintersConfig, getPrintersForDuty, mergeConfigs } from './printer-settings';

type Printer = PrinterProfile<'generic_escpos'>;

// The width 57 is forced past the type to show that anything but 58 becomes 80.
test('a printer that an older version stored gets what was added since', () => {
  expect(
    completeProfile('generic_escpos', { id: '1', host: 'grill', paperWidth: 57 as 58 }),
  ).toEqual({
    id: '1',
    name: 'Generic ESC/POS',
    host: 'grill',
    port: 9100,
    timeout: 3_000,
    duties: ['cashier'],
    codePage: 'cp858',
    paperWidth: 80,
    openCashDrawer: false,
    printDispatchCopy: false,
    language: 'es',
    currency: 'USD',
  });
  // An empty list of duties is a choice, not a gap: only null and undefined give way to the
  // defaults.
  expect(completeProfile('usb_windows', { duties: [], paperWidth: 58 })).toMatchObject({
    duties: [],
    paperWidth: 58,
  });
});

// Twelve hex digits are regrouped in pairs. The third row has only ten, so it is merely trimmed
// and put in capitals, and an empty text becomes undefined.
test.each([
  ['66-32-8d-f3-7c-1a', '66:32:8D:F3:7C:1A'],
  [' 66328df37c1a ', '66:32:8D:F3:7C:1A'],
  ['66328df37c', '66328DF37C'],
  ['', undefined],
])('the Bluetooth address "%s" is found again as %s', (written, address) => {
  expect(normalizeBluetoothAddress(written)).toBe(address);
});

test('settings that nobody can read switch off their own printers only', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { settings } = setPrinters({ generic_escpos: [{ duties: ['bar'] }] });
  // An object has no map method, so reading this entry throws inside getPrintersConfig, which
  // answers with a switched-off backend although the entry says enabled.
  Object.assign(settings.printerSettings ?? {}, {
    usbWindowsPrintersConfig: { enabled: true, printers: {} },
  });
  expect(getPrintersConfig('usb_windows')).toEqual({ enabled: false, printers: [] });
  expect(warn).toHaveBeenCalled();
  expect(getPrintersForDuty('generic_escpos', 'bar')).toHaveLength(1);
});

test('two devices that set up their printers at once keep each other’s', () => {
  const [grill, bar, till, desk] = ['grill', 'bar', 'till', 'desk'].map((id) =>
    completeProfile('generic_escpos', { id }),
  ) as [Printer, Printer, Printer, Printer];
  const before = { enabled: false, printers: [grill, bar] };
  const here = { enabled: true, printers: [{ ...grill, name: 'Grill' }, till] };
  const elsewhere = { ...grill, host: '10.0.0.7' };
  const stored = { enabled: false, printers: [elsewhere, { ...bar, name: 'Bar' }, desk] };
  // The grill gets its host from elsewhere and its name from here. The bar was removed here and
  // stays away despite its new name; desk was added elsewhere, till here, at the end.
  expect(mergeConfigs(here, before, stored)).toEqual({
    enabled: true,
    printers: [{ ...elsewhere, name: 'Grill' }, desk, till],
  });
});
