/** The computer with the printer did not take the document in time. */
export class PrintStationOffline extends Error {
  override name = 'PrintStationOffline';
  override message = 'Print station is offline';
}

/** The computer with the printer tried, and the printer did not print. */
export class PrintStationFailed extends Error {
  override name = 'PrintStationFailed';
  override message = 'Print station failed';
}

export class NoCashierPrinter extends Error {
  override name = 'NoCashierPrinter';
  override message = 'No cashier printer available on this device';
}

export class OpenRegisterFailed extends Error {
  override name = 'OpenRegisterFailed';
  override message = 'Failed to open the register';
}
