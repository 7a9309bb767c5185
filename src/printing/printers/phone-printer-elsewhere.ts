import type { EscPosPrinterPlugin } from '../../platform/shells';

const refuse = (what: string, where: string) => async (): Promise<never> => {
  throw new Error(`${what} printing is only available on the Mokara ${where} app.`);
};

const overNetwork = refuse('ESC/POS raw', 'Android or iOS');
const overUsb = refuse('USB ESC/POS', 'Android');
const overIosBluetooth = refuse('Bluetooth ESC/POS', 'iOS');
const overAndroidBluetooth = refuse('Bluetooth ESC/POS', 'Android');

export const escPosPrinterWeb: EscPosPrinterPlugin = {
  printRaw: overNetwork,
  listUsbDevices: overUsb,
  requestUsbPermission: overUsb,
  printRawUsb: overUsb,
  listBluetoothDevices: overIosBluetooth,
  showBluetoothPicker: overIosBluetooth,
  printRawBluetooth: overIosBluetooth,
  listBluetoothAndroidDevices: overAndroidBluetooth,
  requestBluetoothAndroidPermission: overAndroidBluetooth,
  printRawBluetoothAndroid: overAndroidBluetooth,
};
