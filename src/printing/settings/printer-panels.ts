/*
 * Describes what sets the five kinds of printers apart, as plain data that PrinterPanel and
 * ProfileCard read. The type parameter ties each description to one backend, so its search, its
 * fields and its check all work on the same shape of profile. Optional parts that are left out
 * simply don't appear. A new kind needs an entry here, its texts in the translations and a place
 * in the settings section.
 */
import { Bluetooth, type LucideIcon, Network, Usb } from 'lucide-react';
import type { ComponentType } from 'react';
import type { TranslationKey } from '../../i18n/translate';
import type { PrinterBackend, PrinterProfile } from '../printers/printer-profile';
import {
  CashDrawerField,
  NetworkFields,
  UsbIdFields,
  WindowsPrinterField,
} from './connection-fields';
import type { DeviceSearch, FoundDevice } from './device-search';
import {
  androidBluetoothPrinters,
  androidUsbPrinters,
  iosBluetoothPrinters,
  windowsPrinters,
} from './device-searches';

/**
 * A component of this type gets the found devices even if it has no use for them, so that the card
 * can treat them all alike.
 */
export type ConnectionFields<Backend extends PrinterBackend> = ComponentType<{
  profile: PrinterProfile<Backend>;
  devices: FoundDevice<Backend>[];
  onChange: (changes: Partial<PrinterProfile<Backend>>) => void;
}>;

/** What the panel of one kind of printers has of its own. */
export type PrinterPanelKind<Backend extends PrinterBackend = PrinterBackend> = {
  backend: Backend;
  icon: LucideIcon;
  /** Its texts, below "printer". */
  texts: 'usbWindows' | 'usbAndroid' | 'bluetoothAndroid' | 'bluetoothIos' | 'generic';
  /** Why this device can't reach such printers: beside the settings, and when somebody tries. */
  warning: TranslationKey;
  refusal: TranslationKey;
  /**
   * A key gets translated; an object with text is shown as it stands.
   */
  namePlaceholder: TranslationKey | { text: string };
  /**
   * Without it the panel has no device list.
   */
  search?: DeviceSearch<Backend>;
  /** Finds a printer; stands beside the field for its name. */
  Picker?: ConnectionFields<Backend>;
  /**
   * Stands among the paper settings, below the paper width.
   */
  Fields?: ConnectionFields<Backend>;
  /** Whether it opens the cash drawer; stands last, above the test print. */
  Drawer?: ConnectionFields<Backend>;
  /**
   * False blocks the test print. A kind without this check is never held back by it, since the
   * card compares with a plain false.
   */
  isComplete?: (profile: PrinterProfile<Backend>) => boolean;
};

export const USB_WINDOWS: PrinterPanelKind<'usb_windows'> = {
  backend: 'usb_windows',
  icon: Usb,
  texts: 'usbWindows',
  warning: 'printer.usbWindows.windowsWarning',
  refusal: 'printer.usbWindows.error.windowsOnly',
  namePlaceholder: 'printer.usbWindows.defaultName',
  search: windowsPrinters,
  Picker: WindowsPrinterField,
  Drawer: CashDrawerField,
};

export const USB_ANDROID: PrinterPanelKind<'usb_android'> = {
  backend: 'usb_android',
  icon: Usb,
  texts: 'usbAndroid',
  warning: 'printer.usbAndroid.androidWarning',
  refusal: 'printer.usbAndroid.error.androidOnly',
  namePlaceholder: 'printer.usbAndroid.defaultName',
  search: androidUsbPrinters,
  Fields: UsbIdFields,
};

/**
 * There is no field for the address: it comes from a found device, and the card shows it as a note
 * below the name.
 */
export const BLUETOOTH_ANDROID: PrinterPanelKind<'bluetooth_android'> = {
  backend: 'bluetooth_android',
  icon: Bluetooth,
  texts: 'bluetoothAndroid',
  warning: 'printer.bluetoothAndroid.androidWarning',
  refusal: 'printer.bluetoothAndroid.error.androidOnly',
  namePlaceholder: 'printer.bluetoothAndroid.defaultName',
  search: androidBluetoothPrinters,
};

export const BLUETOOTH_IOS: PrinterPanelKind<'bluetooth_ios'> = {
  backend: 'bluetooth_ios',
  icon: Bluetooth,
  texts: 'bluetoothIos',
  warning: 'printer.bluetoothIos.iosWarning',
  refusal: 'printer.bluetoothIos.error.iosOnly',
  namePlaceholder: 'printer.bluetoothIos.defaultName',
  search: iosBluetoothPrinters,
};

export const NETWORK: PrinterPanelKind<'generic_escpos'> = {
  backend: 'generic_escpos',
  icon: Network,
  texts: 'generic',
  warning: 'printer.generic.desktopWarning',
  refusal: 'printer.generic.error.desktopOnly',
  namePlaceholder: { text: 'Kitchen Network Printer' },
  Fields: NetworkFields,
  // A network printer can't be searched for here, so its host has to be typed; until then there is
  // nowhere to send a test.
  isComplete: ({ host }) => host !== '',
};
