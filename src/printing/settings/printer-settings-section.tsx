/*
 * Lays out one panel for each kind of printer below a short introduction. Every panel runs its own
 * editor and search and has its own save button. The accordion is of type "multiple", so opening
 * one panel leaves the others open. None is hidden on a device that can't reach its printers.
 */
import { useTranslator } from '../../i18n/language-context';
import { Accordion } from '../../ui/accordion';
import { Panel } from '../../ui/panel';
import { PrinterPanel } from './printer-panel';
import {
  BLUETOOTH_ANDROID,
  BLUETOOTH_IOS,
  NETWORK,
  USB_ANDROID,
  USB_WINDOWS,
} from './printer-panels';

/** All printers of the restaurant, from any device: also those that this one can't reach. */
export function PrinterSettingsSection() {
  const translator = useTranslator();
  return (
    <div className="grid gap-4">
      <Panel
        title={translator('printer.multiBackend.title')}
        description={translator('printer.multiBackend.description')}
      >
        <p className="text-sm">{translator('printer.multiBackend.hint')}</p>
      </Panel>
      <Accordion type="multiple" className="grid gap-3">
        <PrinterPanel kind={USB_WINDOWS} />
        <PrinterPanel kind={USB_ANDROID} />
        <PrinterPanel kind={BLUETOOTH_ANDROID} />
        <PrinterPanel kind={BLUETOOTH_IOS} />
        <PrinterPanel kind={NETWORK} />
      </Accordion>
    </div>
  );
}
