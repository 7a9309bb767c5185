/*
 * Describes four ways to find printers, each turning what the system reports into the same
 * FoundDevice shape. A scan gives every device an id for the list, a name to show, and the fields
 * that a new profile starts with. Errors from the printer calls aren't caught here but reach
 * whoever called scan or ask. The Bluetooth searches also carry a link, which matches a saved
 * profile to a found device by the very fields that the scan fills in.
 */
import { phonePrinter } from '../printers/phone-printer';
import { listWindowsPrinters } from '../printers/print-on-printer';
import { normalizeBluetoothAddress } from '../printers/printer-profile';
import type { DeviceSearch } from './device-search';

export const windowsPrinters: DeviceSearch<'usb_windows'> = {
  title: 'printer.usbWindows.detectedPrinters',
  none: 'printer.usbWindows.noPrintersDetected',
  failed: 'printer.usbWindows.error.scanFailed',
  // Two names are in play: the display name, or the system name when that is empty, is for people,
  // while printerName and the id hold the system name. WindowsPrinterField compares those two, so
  // they must stay the same value.
  scan: async () => ({
    devices: (await listWindowsPrinters()).map((printer) => {
      const name = printer.displayName || printer.name;
      const { description: note, isDefault } = printer;
      return {
        id: printer.name,
        name,
        note,
        isDefault,
        fields: { name, printerName: printer.name },
      };
    }),
  }),
};

export const androidUsbPrinters: DeviceSearch<'usb_android'> = {
  title: 'printer.usbAndroid.detectedDevices',
  none: 'printer.usbAndroid.noDevices',
  failed: 'printer.usbAndroid.error.scanFailed',
  scan: async (translator) => {
    // A result without a device list counts as an empty one.
    const { devices = [] } = await (await phonePrinter()).listUsbDevices();
    return {
      devices: devices.map(({ deviceName, vendorId, productId, hasPermission }) => ({
        id: `${deviceName}:${vendorId}:${productId}`,
        name: deviceName,
        note: translator('printer.usbAndroid.deviceIds', {
          vendorId: String(vendorId),
          productId: String(productId),
        }),
        isPermitted: hasPermission,
        fields: { name: translator('printer.usbAndroid.defaultName'), vendorId, productId },
      })),
    };
  },
  access: {
    label: 'printer.usbAndroid.requestPermission',
    isPerDevice: true,
    ask: async (device) => {
      const { vendorId = 0, productId = 0 } = device?.fields ?? {};
      await (await phonePrinter()).requestUsbPermission({ vendorId, productId });
      // The result of the request isn't read: true means that the call resolved, and a rejection
      // goes on to the caller.
      return true;
    },
    failed: 'printer.usbAndroid.error.permissionDenied',
    grantedTitle: 'printer.usbAndroid.toast.permissionGrantedTitle',
    grantedDescription: 'printer.usbAndroid.toast.permissionGrantedDescription',
  },
};

export const androidBluetoothPrinters: DeviceSearch<'bluetooth_android'> = {
  title: 'printer.bluetoothAndroid.detectedDevices',
  hint: 'printer.bluetoothAndroid.pairHint',
  none: 'printer.bluetoothAndroid.noDevices',
  failed: 'printer.bluetoothAndroid.error.scanFailed',
  scan: async (translator) => {
    const { devices = [], granted } = await (await phonePrinter()).listBluetoothAndroidDevices();
    // Only a plain true counts as granted; a missing answer becomes false, not unknown.
    return {
      isPermitted: granted === true,
      devices: devices.map(({ name: ownName, address }) => {
        // The fallback also goes into the fields, so a profile made from a nameless device starts
        // with the translated default name.
        const name = ownName || translator('printer.bluetoothAndroid.defaultName');
        return { id: address, name, note: address, fields: { name, address } };
      }),
    };
  },
  access: {
    label: 'printer.bluetoothAndroid.requestPermission',
    isPerDevice: false,
    ask: async () => {
      await (await phonePrinter()).requestBluetoothAndroidPermission();
      return true;
    },
    failed: 'printer.bluetoothAndroid.error.permissionDenied',
    grantedTitle: 'printer.bluetoothAndroid.toast.permissionGrantedTitle',
    grantedDescription: 'printer.bluetoothAndroid.toast.permissionGrantedDescription',
  },
  link: {
    isKnownBeforeScan: false,
    // A profile without an address matches no device. Otherwise both addresses are normalized
    // first, so that they are compared in one form.
    isSame: ({ address }, { fields }) =>
      address !== undefined &&
      normalizeBluetoothAddress(address) === normalizeBluetoothAddress(fields.address),
  },
};

export const iosBluetoothPrinters: DeviceSearch<'bluetooth_ios'> = {
  title: 'printer.bluetoothIos.detectedDevices',
  hint: 'printer.bluetoothIos.pairHint',
  none: 'printer.bluetoothIos.noDevices',
  failed: 'printer.bluetoothIos.error.scanFailed',
  scan: async (translator) => {
    const { devices = [] } = await (await phonePrinter()).listBluetoothDevices();
    return {
      devices: devices.map((device) => {
        const { name: accessoryName, serialNumber, modelNumber, manufacturer } = device;
        const name = accessoryName || translator('printer.bluetoothIos.defaultName');
        // Empty parts drop out before joining: model "A2" with serial "77" gives "A2 · 77", the
        // serial alone gives "77", and nothing at all gives an empty note, which the list leaves
        // out.
        const note = [modelNumber || manufacturer, serialNumber].filter(Boolean).join(' · ');
        // The serial number is the best id; without it the connection id serves, even when that is
        // 0, and last the accessory name. An empty serial is kept out of the fields altogether.
        return {
          id: serialNumber || String(device.connectionId ?? accessoryName),
          name,
          note,
          fields: { name, accessoryName, ...(serialNumber && { serialNumber }) },
        };
      }),
    };
  },
  access: {
    label: 'printer.bluetoothIos.connect',
    isPerDevice: false,
    // Closing the picker without a choice gives false, so it isn't taken for a granted access.
    ask: async () => !(await (await phonePrinter()).showBluetoothPicker()).cancelled,
    failed: 'printer.bluetoothIos.error.connectFailed',
    grantedTitle: 'printer.bluetoothIos.toast.connectedTitle',
    grantedDescription: 'printer.bluetoothIos.toast.connectedDescription',
  },
  link: {
    isKnownBeforeScan: true,
    // Serial numbers decide when both sides have one: "S1" and "S2" differ even under the same
    // accessory name. If either lacks a serial, the accessory names must be equal and not empty.
    // The profile's own name plays no part, so renaming a printer keeps its match.
    isSame: ({ serialNumber, accessoryName }, { fields }) =>
      serialNumber && fields.serialNumber
        ? serialNumber === fields.serialNumber
        : !!accessoryName && accessoryName === fields.accessoryName,
  },
};
