/*
 * Keeps the state of a search for nearby printers of one backend: the devices of the last
 * successful scan, whether access was permitted, and flags for work in progress. `scan` fills it
 * through the panel's `search`, while `askForAccess` makes the access request first and then goes
 * through `scan` to renew the same state. A failed search or request ends in a notification, so
 * callers need not catch it.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { notify } from '../../ui/notify';
import type { PrinterBackend } from '../printers/printer-profile';
import { isPrinterBackendAvailable } from '../printers/printers-here';
import type { FoundDevice } from './device-search';
import type { PrinterPanelKind } from './printer-panels';

/** The printers near this device. Nothing is searched until somebody asks for it. */
export function useDeviceSearch<Backend extends PrinterBackend>({
  backend,
  texts,
  search,
}: PrinterPanelKind<Backend>) {
  const translator = useTranslator();
  const [devices, setDevices] = useState<FoundDevice<Backend>[]>([]);
  /** Unknown before the first search. */
  const [isPermitted, setIsPermitted] = useState<boolean>();
  const [hasScanned, setHasScanned] = useState(false);
  const [isScanning, setIsScanning] = useState(false);
  const [isAsking, setIsAsking] = useState(false);

  // An Error's own message comes first; an empty one, or a thrown value that is no Error, gives
  // way to the translated key.
  const complain = (error: unknown, otherwise: TranslationKey) =>
    notify.error(translator(`printer.${texts}.error.title`), {
      description: (error instanceof Error && error.message) || translator(otherwise),
    });

  const scan = async () => {
    if (!search) return;
    setIsScanning(true);
    try {
      const found = await search.scan(translator);
      setDevices(found.devices);
      setIsPermitted(found.isPermitted);
      // Reached only on success: a failed first scan still counts as not scanned, and a failed
      // later one keeps the earlier devices.
      setHasScanned(true);
    } catch (error) {
      console.error(`Failed to list the printers of ${backend}:`, error);
      complain(error, search.failed);
    } finally {
      setIsScanning(false);
    }
  };

  const askForAccess = async (device?: FoundDevice<Backend>) => {
    const access = search?.access;
    if (!access) return;
    setIsAsking(true);
    try {
      // A refusal ends quietly, with neither scan nor message, and `finally` still clears
      // `isAsking`.
      if (!(await access.ask(device))) return;
      await scan();
      const description = translator(access.grantedDescription);
      notify.success(translator(access.grantedTitle), { description });
    } catch (error) {
      complain(error, access.failed);
    } finally {
      setIsAsking(false);
    }
  };

  const isAvailable = isPrinterBackendAvailable(backend);
  return {
    isAvailable,
    devices,
    isPermitted,
    hasScanned,
    isScanning,
    isAsking,
    scan,
    askForAccess,
  };
}

export type DeviceSearchState<Backend extends PrinterBackend> = ReturnType<
  typeof useDeviceSearch<Backend>
>;
