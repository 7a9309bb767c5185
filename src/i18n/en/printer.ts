export const printer = {
  multiBackend: {
    title: 'Thermal Printers',
    description:
      'Configure one or more printer backends at the same time. Print jobs are routed by the duty assigned to each printer.',
    hint: 'Enable each backend you need and assign duties to its printer profiles. For example: USB for receipts on this device, and network ESC/POS for a remote printer.',
  },
  settings: {
    duties: 'Print Duties',
    unnamedPrinter: 'Unnamed Printer',
    language: 'Language',
    currency: 'Currency',
    testPrint: 'Test Print',
    printing: 'Printing...',
    dispatchCopy: 'Print order copy',
    dispatchCopyDescription: 'Print kitchen and bar orders together on this cashier printer.',
    paperWidth: 'Paper width',
    paperWidthHint:
      'Use 58mm for compact printers such as the Epson TM-m10. Most clients use 80mm.',
    paperWidthOption: {
      '58': '58mm',
      '80': '80mm',
    },
  },
  devices: {
    rescan: 'Rescan',
    useDevice: 'Use this printer',
    permissionGranted: 'Permission granted',
    permissionRequired: 'Permission required',
  },
  duty: {
    kitchen: 'Kitchen',
    bar: 'Bar',
    cashier: 'Cashier',
  },
  generic: {
    codePage: 'Code Page',
    title: 'Generic ESC/POS Printer Settings',
    description: 'Configure network ESC/POS printers for Android, iOS, MacOS or Windows',
    enable: 'Enable Generic ESC/POS Printing',
    enableDescription: 'Enable generic network thermal printing using ESC/POS over TCP',
    desktopWarning:
      'Generic ESC/POS printing is available only in the Android, iOS, MacOS or Windows app. Not in the web browser.',
    profiles: 'Printer Profiles',
    addPrinter: 'Add Printer Profile',
    noPrinters: 'No generic printers configured. Add one to get started.',
    profileName: 'Profile Name',
    host: 'Host / IP Address',
    port: 'Port',
    timeout: 'Timeout (ms)',
    error: {
      title: 'Generic Printer Error',
      printFailed: 'Failed to print to generic ESC/POS printer.',
      desktopOnly: 'This option is only available in the Android, iOS or desktop app.',
    },
    toast: {
      testSuccessTitle: 'Test print sent',
      testSuccessDescription: 'The test page was sent to the generic printer.',
    },
    openCashDrawer: 'Open Cash Drawer',
    openCashDrawerDescription: 'Send a cash drawer pulse command at the end of each print job.',
  },
  error: {
    saveFailed: 'Unable to save printer settings.',
    noCashierPrinter: 'Printer Error',
    noCashierPrinterDescription: 'No printer assigned for cashier duties',
    noTicketPrinter: 'No printer is set up',
    savedButNotPrinted: 'Printer is off',
    savedButNotPrintedDescription: 'Could not print. Please check that the printer is turned on',
    interrupted: 'Did the ticket of {{name}} come out?',
    interruptedDescription:
      'Mokara closed before it was printed. Ask the kitchen and the bar, and print it again if it is missing.',
    kitchenNotTold:
      'No answer came, and no ticket was printed. Once you are back online, check the bill of {{name}}: if it has changed, ask the kitchen and the bar whether they know.',
    printAgain: 'Print again',
    stationOffline: 'Printer station is offline',
    stationOfflineDescription:
      'Open Mokara on the Windows computer that has this USB printer, then try again.',
    stationOutOfReach: 'No connection to the printer',
    stationOutOfReachDescription:
      'This device prints through the computer that has the printer, and needs a connection for it.',
  },
  usbWindows: {
    title: 'USB Printer Settings (Windows)',
    description:
      'Send ESC/POS jobs as RAW print data to a USB thermal printer installed in Windows Printers & scanners. Use the vendor driver or Generic / Text Only if needed.',
    enable: 'Enable Windows USB Printing',
    enableDescription:
      'Send ESC/POS print jobs through the Windows print spooler to a local USB printer',
    windowsWarning: 'Windows USB printing is only available in the Mokara Windows desktop app.',
    detectedPrinters: 'Installed Windows Printers',
    noPrintersDetected:
      'No printers found. Plug in the USB printer and install it in Windows Printers & scanners, then rescan.',
    defaultPrinter: 'Default',
    profiles: 'Printer Profiles',
    addPrinter: 'Add Printer Profile',
    noPrinters: 'No Windows USB printer profiles configured. Add one to get started.',
    profileName: 'Profile Name',
    defaultName: 'Windows USB Printer',
    windowsPrinterName: 'Windows Printer',
    selectPrinter: 'Select a Windows printer',
    error: {
      title: 'Windows USB Printer Error',
      windowsOnly: 'This option is only available in the Mokara Windows app.',
      printFailed: 'Failed to print to the Windows USB printer.',
      scanFailed: 'Failed to list Windows printers.',
    },
    toast: {
      testSuccessTitle: 'Test print sent',
      testSuccessDescription: 'The test page was sent to the Windows USB printer.',
    },
  },
  usbAndroid: {
    title: 'USB Printer Settings (Android)',
    description:
      'Configure built-in USB thermal printers on Android POS devices (e.g. Postektronics SunPOS)',
    enable: 'Enable USB Printing',
    enableDescription: "Send ESC/POS print jobs to the device's built-in USB printer",
    androidWarning:
      'USB printing is only available in the Mokara Android app on supported POS hardware.',
    detectedDevices: 'Detected USB Printers',
    noDevices:
      'No supported USB printer detected. Make sure the built-in printer is available on this device.',
    deviceIds: 'Vendor ID: {{vendorId}} · Product ID: {{productId}}',
    requestPermission: 'Grant access',
    profiles: 'Printer Profiles',
    addPrinter: 'Add Printer Profile',
    noPrinters: 'No USB printer profiles configured. Add one to get started.',
    profileName: 'Profile Name',
    defaultName: 'Built-in USB Printer',
    vendorId: 'Vendor ID (optional)',
    productId: 'Product ID (optional)',
    autoDetect: 'Auto-detect',
    error: {
      title: 'USB Printer Error',
      androidOnly: 'This option is only available in the Mokara Android app.',
      printFailed: 'Failed to print to the USB printer.',
      scanFailed: 'Failed to scan for USB printers.',
      permissionDenied: 'USB permission was denied.',
    },
    toast: {
      testSuccessTitle: 'Test print sent',
      testSuccessDescription: 'The test page was sent to the USB printer.',
      permissionGrantedTitle: 'USB access granted',
      permissionGrantedDescription: 'The app can now communicate with the built-in printer.',
    },
  },
  bluetoothAndroid: {
    title: 'Bluetooth Printer Settings (Android)',
    description: 'Print to a paired thermal printer over Bluetooth from the Mokara Android app',
    enable: 'Enable Android Bluetooth Printing',
    enableDescription:
      'Send ESC/POS print jobs to a Bluetooth printer paired with this Android device',
    androidWarning:
      'Bluetooth printing is only available in the Mokara Android app. Pair the printer in Android Bluetooth settings first.',
    pairHint:
      'Turn on the printer, pair it in Android Settings → Bluetooth, then tap Rescan. Mokara sends ESC/POS over the standard Bluetooth serial connection.',
    detectedDevices: 'Paired Bluetooth Devices',
    noDevices:
      'No paired Bluetooth devices found. Pair the printer in Android Settings → Bluetooth, then tap Rescan.',
    connected: 'Paired',
    notConnected: 'Not paired',
    requestPermission: 'Grant access',
    profiles: 'Printer Profiles',
    addPrinter: 'Add Printer Profile',
    noPrinters:
      'No Android Bluetooth printer profiles configured. Pair the printer and add one to get started.',
    profileName: 'Profile Name',
    defaultName: 'Android Bluetooth Printer',
    error: {
      title: 'Bluetooth Printer Error',
      androidOnly: 'This option is only available in the Mokara Android app.',
      printFailed: 'Failed to print to the Bluetooth printer.',
      scanFailed: 'Failed to list paired Bluetooth devices.',
      permissionDenied: 'Bluetooth permission was denied.',
    },
    toast: {
      testSuccessTitle: 'Test print sent',
      testSuccessDescription: 'The test page was sent to the Bluetooth printer.',
      permissionGrantedTitle: 'Bluetooth access granted',
      permissionGrantedDescription: 'The app can now communicate with paired Bluetooth printers.',
    },
  },
  bluetoothIos: {
    title: 'Bluetooth Printer Settings (iOS)',
    description:
      'Print to paired Epson thermal printers such as TM-m10 over Bluetooth from the Mokara iOS app',
    enable: 'Enable iOS Bluetooth Printing',
    enableDescription:
      'Send ESC/POS print jobs to a Bluetooth printer already connected to this iPhone or iPad',
    iosWarning:
      'Bluetooth printing is only available in the Mokara iOS app. Pair the printer in iOS Bluetooth settings first.',
    pairHint:
      'Turn on the printer, pair it in iOS Settings → Bluetooth, then tap Connect or Rescan. Mokara uses that system Bluetooth session; it cannot create a generic Bluetooth SPP link by itself.',
    detectedDevices: 'Connected Bluetooth Printers',
    connect: 'Connect',
    noDevices:
      'No MFi Bluetooth printer is connected. Pair the Epson printer in iOS Settings → Bluetooth, then tap Connect.',
    connected: 'Connected',
    notConnected: 'Not connected',
    profiles: 'Printer Profiles',
    addPrinter: 'Add Printer Profile',
    noPrinters:
      'No iOS Bluetooth printer profiles configured. Connect the printer and add one to get started.',
    profileName: 'Profile Name',
    defaultName: 'iOS Bluetooth Printer',
    error: {
      title: 'Bluetooth Printer Error',
      iosOnly: 'This option is only available in the Mokara iOS app.',
      printFailed: 'Failed to print to the Bluetooth printer.',
      scanFailed: 'Failed to list connected Bluetooth printers.',
      connectFailed: 'Could not open the Bluetooth printer picker.',
    },
    toast: {
      testSuccessTitle: 'Test print sent',
      testSuccessDescription: 'The test page was sent to the Bluetooth printer.',
      connectedTitle: 'Printer connected',
      connectedDescription:
        'The Bluetooth printer is ready. Add it as a profile and send a test print.',
    },
  },
};
