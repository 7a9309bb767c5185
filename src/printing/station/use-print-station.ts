import { useEffect } from 'react';
import { isWindowsRawPrintingAvailable } from '../../platform/environment';
import { useOrganizationContext } from '../../session/organization-context';
import { getPrintersConfig } from '../printers/printer-settings';

/** Prints for the other devices of the restaurant, where its USB printers are plugged in. */
export function usePrintStation() {
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const isStation =
    isWindowsRawPrintingAvailable() &&
    organizationId !== undefined &&
    getPrintersConfig('usb_windows').enabled;

  useEffect(() => {
    if (!isStation) return;
    let stop: (() => void) | undefined;
    let isWanted = true;
    // Most devices are none, and need not load it.
    void import('./print-station').then(({ startPrintStation }) => {
      if (isWanted) stop = startPrintStation(organizationId);
    });
    return () => {
      isWanted = false;
      stop?.();
    };
  }, [isStation, organizationId]);
}
