import { errorMessage } from '../../platform/failures';
import type { Paper } from './print-to-duty';

/** Which documents are missing on paper. The cause says why the first of them is. */
export class NotPrinted extends Error {
  override name = 'NotPrinted';
  constructor(
    readonly papers: Paper[],
    cause: unknown,
  ) {
    super(errorMessage(cause), { cause });
  }
}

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

/** Without a connection this device can't ask the computer with the printer. */
export class PrintStationOutOfReach extends Error {
  override name = 'PrintStationOutOfReach';
  override message = 'Print station is out of reach';
}

export class NoCashierPrinter extends Error {
  override name = 'NoCashierPrinter';
  override message = 'No cashier printer available on this device';
}

export class OpenRegisterFailed extends Error {
  override name = 'OpenRegisterFailed';
  override message = 'Failed to open the register';
}
