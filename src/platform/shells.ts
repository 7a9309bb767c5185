/** What the desktop program places in the page, and nobody else. */
export interface DesktopBridge {
  isDesktop: boolean;
  /** The operating system: "win32", "darwin", "linux". */
  platform?: string;
  syncLanguage?: (language: string) => void;
  printEscposTcp?: (request: TcpPrintRequest) => Promise<unknown>;
  listPrinters?: () => Promise<unknown>;
  testPrinter?: (request: TcpPrintRequest) => Promise<unknown>;
  listWindowsPrinters?: () => Promise<WindowsPrinterInfo[]>;
  printEscposWindowsRaw?: (request: WindowsRawPrintRequest) => Promise<unknown>;
  testWindowsPrinter?: (request: WindowsRawPrintRequest) => Promise<unknown>;
}

export interface TcpPrintRequest {
  host: string;
  port?: number;
  timeout?: number;
  payload?: number[];
}

export interface WindowsRawPrintRequest {
  printerName: string;
  payload?: number[];
}

export interface WindowsPrinterInfo {
  name: string;
  displayName: string;
  description: string;
  status: number;
  isDefault: boolean;
}

/** What the Android and iOS apps place in the page: their platform and their device plugins. */
export interface PhoneShell {
  platform: 'android' | 'ios';
  plugins: PhonePlugins;
}

/** A device plugin adds itself here from the module that uses it. */
export interface PhonePlugins {
  Network?: { getStatus: () => Promise<{ connected: boolean }> };
  EscPosPrinter?: EscPosPrinterPlugin;
  LiveUpdates?: LiveUpdates;
  Share?: {
    share: (what: { title: string; files: string[]; dialogTitle: string }) => Promise<unknown>;
  };
}

/** The bytes of a document for a thermal printer. */
type PrintData = { dataBase64: string };

export interface AndroidUsbDevice {
  deviceName: string;
  vendorId: number;
  productId: number;
  hasPermission: boolean;
}

export interface IosBluetoothDevice {
  name: string;
  serialNumber?: string;
  modelNumber?: string;
  manufacturer?: string;
  connectionId?: number;
}

export interface AndroidBluetoothDevice {
  name?: string;
  address: string;
}

/** Prints from a phone or a tablet. What can't be printed is refused with an error that says why. */
export interface EscPosPrinterPlugin {
  printRaw: (
    request: PrintData & { host: string; port: number; timeoutMs: number },
  ) => Promise<unknown>;
  printRawUsb: (request: PrintData & { vendorId?: number; productId?: number }) => Promise<unknown>;
  printRawBluetooth: (
    request: PrintData & { serialNumber?: string; accessoryName?: string; timeoutMs: number },
  ) => Promise<unknown>;
  printRawBluetoothAndroid: (
    request: PrintData & { address?: string; timeoutMs: number },
  ) => Promise<unknown>;
  listUsbDevices: () => Promise<{ devices?: AndroidUsbDevice[] }>;
  requestUsbPermission: (device: { vendorId: number; productId: number }) => Promise<unknown>;
  listBluetoothDevices: () => Promise<{ devices?: IosBluetoothDevice[] }>;
  showBluetoothPicker: () => Promise<{ cancelled: boolean }>;
  listBluetoothAndroidDevices: () => Promise<{
    devices?: AndroidBluetoothDevice[];
    granted?: boolean;
  }>;
  requestBluetoothAndroidPermission: () => Promise<unknown>;
}

/** A version of the page that the Android app has downloaded. */
export interface PageBundle {
  id: string;
  version: string;
  status: string;
}

export interface LiveUpdates {
  addListener: (
    event: 'downloadComplete' | 'updateAvailable' | 'downloadFailed' | 'updateFailed',
    listener: (event: { bundle?: PageBundle; version?: string }) => void,
  ) => void;
  /** Without this the app goes back to the bundle before. */
  notifyAppReady: () => Promise<unknown>;
  current: () => Promise<{ bundle: PageBundle }>;
  list: () => Promise<{ bundles: PageBundle[] }>;
  /** Restarts the page. */
  set: (bundle: { id: string }) => Promise<void>;
}

declare global {
  var desktopBridge: DesktopBridge | undefined;
  var phoneShell: PhoneShell | undefined;
}
