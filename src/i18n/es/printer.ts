import type { printer as english } from '../en/printer';

export const printer: typeof english = {
  multiBackend: {
    title: 'Impresoras térmicas',
    description:
      'Configura uno o más tipos de impresora a la vez. Cada impresión va a la impresora que tiene asignada esa función.',
    hint: 'Activa cada tipo que necesites y asigna funciones a sus impresoras. Por ejemplo: USB para los recibos de este dispositivo y ESC/POS por red para una impresora remota.',
  },
  settings: {
    duties: 'Funciones de impresión',
    unnamedPrinter: 'Impresora sin nombre',
    language: 'Idioma',
    currency: 'Moneda',
    testPrint: 'Imprimir prueba',
    printing: 'Imprimiendo...',
    dispatchCopy: 'Imprimir copia de la comanda',
    dispatchCopyDescription:
      'Imprime juntas las comandas de cocina y bar en esta impresora de caja.',
    paperWidth: 'Ancho del papel',
    paperWidthHint: 'Usa 58mm para impresoras compactas como la Epson TM-m10. La mayoría usa 80mm.',
    paperWidthOption: {
      '58': '58mm',
      '80': '80mm',
    },
  },
  devices: {
    rescan: 'Buscar de nuevo',
    useDevice: 'Usar esta impresora',
    permissionGranted: 'Permiso concedido',
    permissionRequired: 'Falta el permiso',
  },
  duty: {
    kitchen: 'Cocina',
    bar: 'Bar',
    cashier: 'Caja',
  },
  generic: {
    codePage: 'Página de códigos',
    title: 'Impresora ESC/POS genérica',
    description: 'Configura impresoras ESC/POS de red para Android, iOS, macOS o Windows',
    enable: 'Habilitar impresión ESC/POS genérica',
    enableDescription: 'Habilita la impresión térmica genérica por red con ESC/POS sobre TCP',
    desktopWarning:
      'La impresión ESC/POS genérica solo está disponible en la aplicación para Android, iOS, macOS o Windows. No en el navegador.',
    profiles: 'Perfiles de impresora',
    addPrinter: 'Agregar impresora',
    noPrinters: 'No hay impresoras genéricas configuradas. Agrega una para empezar.',
    profileName: 'Nombre del perfil',
    host: 'Host / Dirección IP',
    port: 'Puerto',
    timeout: 'Tiempo de espera (ms)',
    error: {
      title: 'Error de la impresora genérica',
      printFailed: 'No se pudo imprimir en la impresora ESC/POS genérica.',
      desktopOnly:
        'Esta opción solo está disponible en la aplicación para Android, iOS o escritorio.',
    },
    toast: {
      testSuccessTitle: 'Prueba enviada',
      testSuccessDescription: 'La página de prueba se envió a la impresora genérica.',
    },
    openCashDrawer: 'Abrir gaveta',
    openCashDrawerDescription: 'Envía la señal para abrir la gaveta al final de cada impresión.',
  },
  error: {
    saveFailed: 'No se pudo guardar la configuración de impresoras.',
    noCashierPrinter: 'Error de impresora',
    noCashierPrinterDescription: 'Ninguna impresora está asignada a la caja',
    noTicketPrinter: 'No hay ninguna impresora configurada',
    savedButNotPrinted: 'Impresora apagada',
    savedButNotPrintedDescription:
      'No se pudo imprimir. Por favor, verifica que la impresora esté encendida',
    interrupted: '¿Salió la comanda de {{name}}?',
    interruptedDescription:
      'Mokara se cerró antes de que se imprimiera. Pregunta en cocina y en el bar, e imprímela de nuevo si falta.',
    kitchenNotTold:
      'No hubo respuesta y no se imprimió ninguna comanda. Cuando vuelva la conexión, revisa la cuenta de {{name}}: si cambió, pregunta en cocina y en el bar si ya lo saben.',
    printAgain: 'Imprimir de nuevo',
    stationOffline: 'La estación de impresión está desconectada',
    stationOfflineDescription:
      'Abre Mokara en la computadora con Windows que tiene esta impresora USB e inténtalo de nuevo.',
    stationOutOfReach: 'Sin conexión con la impresora',
    stationOutOfReachDescription:
      'Este dispositivo imprime a través de la computadora que tiene la impresora, y para eso necesita conexión.',
  },
  usbWindows: {
    title: 'Impresora USB (Windows)',
    description:
      'Envía impresiones ESC/POS en modo RAW a una impresora térmica USB instalada en Impresoras y escáneres de Windows. Usa el controlador del fabricante o Generic / Text Only si hace falta.',
    enable: 'Habilitar impresión USB en Windows',
    enableDescription:
      'Envía impresiones ESC/POS a una impresora USB local por la cola de impresión de Windows',
    windowsWarning:
      'La impresión USB en Windows solo está disponible en la aplicación de escritorio de Mokara para Windows.',
    detectedPrinters: 'Impresoras instaladas en Windows',
    noPrintersDetected:
      'No se encontraron impresoras. Conecta la impresora USB, instálala en Impresoras y escáneres de Windows y vuelve a buscar.',
    defaultPrinter: 'Predeterminada',
    profiles: 'Perfiles de impresora',
    addPrinter: 'Agregar impresora',
    noPrinters: 'No hay impresoras USB de Windows configuradas. Agrega una para empezar.',
    profileName: 'Nombre del perfil',
    defaultName: 'Impresora USB de Windows',
    windowsPrinterName: 'Impresora de Windows',
    selectPrinter: 'Selecciona una impresora de Windows',
    error: {
      title: 'Error de la impresora USB de Windows',
      windowsOnly: 'Esta opción solo está disponible en la aplicación de Mokara para Windows.',
      printFailed: 'No se pudo imprimir en la impresora USB de Windows.',
      scanFailed: 'No se pudieron listar las impresoras de Windows.',
    },
    toast: {
      testSuccessTitle: 'Prueba enviada',
      testSuccessDescription: 'La página de prueba se envió a la impresora USB de Windows.',
    },
  },
  usbAndroid: {
    title: 'Impresora USB (Android)',
    description:
      'Configura impresoras térmicas USB integradas en dispositivos POS con Android (p.ej., Postektronics SunPOS)',
    enable: 'Habilitar impresión USB',
    enableDescription: 'Envía impresiones ESC/POS a la impresora USB integrada del dispositivo',
    androidWarning:
      'La impresión USB solo está disponible en la aplicación de Mokara para Android en equipos POS compatibles.',
    detectedDevices: 'Impresoras USB detectadas',
    noDevices:
      'No se detectó una impresora USB compatible. Revisa que la impresora integrada esté disponible en este dispositivo.',
    deviceIds: 'ID de fabricante: {{vendorId}} · ID de producto: {{productId}}',
    requestPermission: 'Dar acceso',
    profiles: 'Perfiles de impresora',
    addPrinter: 'Agregar impresora',
    noPrinters: 'No hay impresoras USB configuradas. Agrega una para empezar.',
    profileName: 'Nombre del perfil',
    defaultName: 'Impresora USB integrada',
    vendorId: 'ID de fabricante (opcional)',
    productId: 'ID de producto (opcional)',
    autoDetect: 'Detección automática',
    error: {
      title: 'Error de la impresora USB',
      androidOnly: 'Esta opción solo está disponible en la aplicación de Mokara para Android.',
      printFailed: 'No se pudo imprimir en la impresora USB.',
      scanFailed: 'No se pudieron buscar impresoras USB.',
      permissionDenied: 'Se denegó el permiso de USB.',
    },
    toast: {
      testSuccessTitle: 'Prueba enviada',
      testSuccessDescription: 'La página de prueba se envió a la impresora USB.',
      permissionGrantedTitle: 'Acceso USB concedido',
      permissionGrantedDescription:
        'La aplicación ya puede comunicarse con la impresora integrada.',
    },
  },
  bluetoothAndroid: {
    title: 'Impresora Bluetooth (Android)',
    description:
      'Imprime por Bluetooth en una impresora térmica emparejada desde la aplicación de Mokara para Android',
    enable: 'Habilitar impresión Bluetooth en Android',
    enableDescription:
      'Envía impresiones ESC/POS a una impresora Bluetooth emparejada con este dispositivo Android',
    androidWarning:
      'La impresión Bluetooth solo está disponible en la aplicación de Mokara para Android. Empareja primero la impresora en los ajustes de Bluetooth de Android.',
    pairHint:
      'Enciende la impresora, emparéjala en Ajustes de Android → Bluetooth y toca Buscar de nuevo. Mokara envía ESC/POS por la conexión serial estándar de Bluetooth.',
    detectedDevices: 'Dispositivos Bluetooth emparejados',
    noDevices:
      'No hay dispositivos Bluetooth emparejados. Empareja la impresora en Ajustes de Android → Bluetooth y toca Buscar de nuevo.',
    connected: 'Emparejada',
    notConnected: 'Sin emparejar',
    requestPermission: 'Dar acceso',
    profiles: 'Perfiles de impresora',
    addPrinter: 'Agregar impresora',
    noPrinters:
      'No hay impresoras Bluetooth de Android configuradas. Empareja la impresora y agrega una para empezar.',
    profileName: 'Nombre del perfil',
    defaultName: 'Impresora Bluetooth de Android',
    error: {
      title: 'Error de la impresora Bluetooth',
      androidOnly: 'Esta opción solo está disponible en la aplicación de Mokara para Android.',
      printFailed: 'No se pudo imprimir en la impresora Bluetooth.',
      scanFailed: 'No se pudieron listar los dispositivos Bluetooth emparejados.',
      permissionDenied: 'Se denegó el permiso de Bluetooth.',
    },
    toast: {
      testSuccessTitle: 'Prueba enviada',
      testSuccessDescription: 'La página de prueba se envió a la impresora Bluetooth.',
      permissionGrantedTitle: 'Acceso Bluetooth concedido',
      permissionGrantedDescription:
        'La aplicación ya puede comunicarse con las impresoras Bluetooth emparejadas.',
    },
  },
  bluetoothIos: {
    title: 'Impresora Bluetooth (iOS)',
    description:
      'Imprime por Bluetooth en impresoras térmicas Epson emparejadas, como la TM-m10, desde la aplicación de Mokara para iOS',
    enable: 'Habilitar impresión Bluetooth en iOS',
    enableDescription:
      'Envía impresiones ESC/POS a una impresora Bluetooth ya conectada a este iPhone o iPad',
    iosWarning:
      'La impresión Bluetooth solo está disponible en la aplicación de Mokara para iOS. Empareja primero la impresora en los ajustes de Bluetooth de iOS.',
    pairHint:
      'Enciende la impresora, emparéjala en Ajustes de iOS → Bluetooth y toca Conectar o Buscar de nuevo. Mokara usa esa conexión del sistema; no puede crear por sí sola un enlace Bluetooth SPP genérico.',
    detectedDevices: 'Impresoras Bluetooth conectadas',
    connect: 'Conectar',
    noDevices:
      'No hay una impresora Bluetooth MFi conectada. Empareja la impresora Epson en Ajustes de iOS → Bluetooth y toca Conectar.',
    connected: 'Conectada',
    notConnected: 'Sin conectar',
    profiles: 'Perfiles de impresora',
    addPrinter: 'Agregar impresora',
    noPrinters:
      'No hay impresoras Bluetooth de iOS configuradas. Conecta la impresora y agrega una para empezar.',
    profileName: 'Nombre del perfil',
    defaultName: 'Impresora Bluetooth de iOS',
    error: {
      title: 'Error de la impresora Bluetooth',
      iosOnly: 'Esta opción solo está disponible en la aplicación de Mokara para iOS.',
      printFailed: 'No se pudo imprimir en la impresora Bluetooth.',
      scanFailed: 'No se pudieron listar las impresoras Bluetooth conectadas.',
      connectFailed: 'No se pudo abrir el selector de impresoras Bluetooth.',
    },
    toast: {
      testSuccessTitle: 'Prueba enviada',
      testSuccessDescription: 'La página de prueba se envió a la impresora Bluetooth.',
      connectedTitle: 'Impresora conectada',
      connectedDescription:
        'La impresora Bluetooth está lista. Agrégala y envía una impresión de prueba.',
    },
  },
};
