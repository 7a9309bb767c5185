/*
 * Draws the search results for one way to reach printers, with buttons to search again, to ask for
 * access and to put a device to use. It holds no state: the "of" prop brings the fixed texts and
 * access rules, "search" the current results and actions. Permission comes on two levels:
 * isPermitted on the search speaks for the whole list, isPermitted on a device for that device
 * alone.
 */
import { RefreshCw } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Status } from '../../ui/status';
import type { PrinterBackend } from '../printers/printer-profile';
import type { DeviceSearch, FoundDevice } from './device-search';
import type { DeviceSearchState } from './use-device-search';

type DeviceListProps<Backend extends PrinterBackend> = {
  of: DeviceSearch<Backend>;
  search: DeviceSearchState<Backend>;
  /**
   * Blocks the use buttons without hiding them.
   */
  canUse: boolean;
  /**
   * Gets the device's profile fields, not its id or note. When it is left out, the rows have no
   * use button.
   */
  onUse?: (fields: FoundDevice<Backend>['fields']) => void;
};

/** The printers that this device sees, once somebody has asked for them. */
export function DeviceList<Backend extends PrinterBackend>({
  of: { title, hint, none, access },
  search,
  canUse,
  onUse,
}: DeviceListProps<Backend>) {
  const translator = useTranslator();
  // isPermitted can be undefined, when nothing is known about it. The warning below tests for a
  // plain false, so the unknown case raises none.
  const { isAvailable, devices, isPermitted, isScanning, isAsking } = search;
  // Without a device this makes the button for the whole list, which is blocked once isPermitted
  // is true. With a device that check is skipped, because a row shows the button only while its
  // own isPermitted is false. isAsking blocks both forms, so a running question has to end before
  // the next click counts. A search without access gives undefined, which React draws as nothing.
  const askButton = (device?: FoundDevice<Backend>) =>
    access && (
      <Button
        type="button"
        variant="outline"
        disabled={!isAvailable || isAsking || (!device && isPermitted)}
        onClick={() => search.askForAccess(device)}
      >
        {translator(access.label)}
      </Button>
    );
  // The header has the ask button unless access is per device; then it moves into the rows that
  // still lack permission.
  return (
    <section className="grid gap-3 border-t pt-5">
      <div className="flex flex-wrap items-center gap-2">
        <h3 className="mr-auto font-semibold">{translator(title)}</h3>
        {isAvailable && isPermitted === false && (
          <Status tone="warning">{translator('printer.devices.permissionRequired')}</Status>
        )}
        {!access?.isPerDevice && askButton()}
        <Button
          type="button"
          variant="outline"
          disabled={!isAvailable || isScanning}
          onClick={search.scan}
        >
          <RefreshCw className={cn(isScanning && 'motion-safe:animate-spin')} />
          {translator('printer.devices.rescan')}
        </Button>
      </div>
      {hint && <p className="text-muted-foreground text-sm">{translator(hint)}</p>}
      {devices.length === 0 ? (
        <p className="rounded-md bg-muted/60 p-3 text-muted-foreground">{translator(none)}</p>
      ) : (
        <ul className="divide-y rounded-md bg-muted/60 px-3">
          {devices.map((device) => (
            <li key={device.id} className="flex flex-wrap items-center gap-2 py-2">
              <div className="mr-auto min-w-0">
                <p className="break-words font-medium">{device.name}</p>
                {device.note && <p className="text-muted-foreground text-xs">{device.note}</p>}
              </div>
              {device.isDefault && (
                <Status tone="info">{translator('printer.usbWindows.defaultPrinter')}</Status>
              )}
              {device.isPermitted !== undefined && (
                <Status tone={device.isPermitted ? 'success' : 'warning'}>
                  {translator(
                    device.isPermitted
                      ? 'printer.devices.permissionGranted'
                      : 'printer.devices.permissionRequired',
                  )}
                </Status>
              )}
              {device.isPermitted === false && askButton(device)}
              {onUse && (
                <Button
                  type="button"
                  variant="outline"
                  disabled={!canUse}
                  onClick={() => onUse(device.fields)}
                >
                  {translator('printer.devices.useDevice')}
                </Button>
              )}
            </li>
          ))}
        </ul>
      )}
    </section>
  );
}
