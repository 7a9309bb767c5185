/*
 * Draws the form fields that tell how a printer is reached, one component for each kind of
 * connection that needs some. None of them keeps state: they show what the profile holds and hand
 * onChange only the fields that changed, so the owner has to merge the changes and render again
 * before the new value shows. Strings from the inputs are turned into the profile's own types
 * here, on the way out.
 */
import { useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { SwitchRow } from '../../ui/switch-row';
import type { PrinterBackend, PrinterProfile } from '../printers/printer-profile';
import type { FoundDevice } from './device-search';

type FieldsProps<Backend extends PrinterBackend> = {
  profile: PrinterProfile<Backend>;
  /**
   * Only the Windows picker reads these; the other fields here leave them alone.
   */
  devices: FoundDevice<Backend>[];
  onChange: (changes: Partial<PrinterProfile<Backend>>) => void;
};

export function WindowsPrinterField({ profile, devices, onChange }: FieldsProps<'usb_windows'>) {
  const translator = useTranslator();
  const { printerName } = profile;
  // The value is the id of the found device, which for Windows is the system name of the printer.
  // The name people see may differ, so it must not end up in printerName.
  const listed = devices.map(({ id, name, isDefault }) => ({
    value: id,
    label: isDefault ? `${name} (${translator('printer.usbWindows.defaultPrinter')})` : name,
  }));
  // Before the first search, and on another computer, the chosen one is in no list.
  const isMissing = printerName !== '' && !devices.some(({ id }) => id === printerName);
  // A missing printer goes in front as an option of its own, labelled with its bare name. With
  // "Till" saved and only "Bar" found, the options are Till and Bar; without that, the saved
  // choice would have no option to show. The useId call sits inside the returned element, so an
  // early return above it would break React's order of hooks.
  return (
    <ChoiceField
      id={useId()}
      label={translator('printer.usbWindows.windowsPrinterName')}
      noneLabel={translator('printer.usbWindows.selectPrinter')}
      value={printerName}
      options={isMissing ? [{ value: printerName, label: printerName }, ...listed] : listed}
      onChange={(name) => onChange({ printerName: name })}
    />
  );
}

export function CashDrawerField({ profile, onChange }: FieldsProps<'usb_windows'>) {
  const translator = useTranslator();
  const id = useId();
  return (
    <SwitchRow
      id={id}
      label={translator('printer.generic.openCashDrawer')}
      note={translator('printer.generic.openCashDrawerDescription')}
      checked={profile.openCashDrawer}
      onCheckedChange={(openCashDrawer) => onChange({ openCashDrawer })}
    />
  );
}

export function UsbIdFields({ profile, onChange }: FieldsProps<'usb_android'>) {
  const translator = useTranslator();
  const id = useId();
  return (
    <div className="grid @md:grid-cols-2 items-end gap-4">
      {(['vendorId', 'productId'] as const).map((field) => (
        <Field key={field} id={`${id}-${field}`} label={translator(`printer.usbAndroid.${field}`)}>
          <Input
            id={`${id}-${field}`}
            inputMode="numeric"
            placeholder={translator('printer.usbAndroid.autoDetect')}
            value={profile[field] ?? ''}
            onChange={({ target }) => {
              // parseInt reads leading digits and drops the rest: "12ab" gives 12, "ab" and an
              // empty field give NaN.
              const number = Number.parseInt(target.value.trim(), 10);
              // NaN becomes undefined, which the input shows as empty, so the placeholder for
              // automatic detection comes back.
              onChange({ [field]: Number.isNaN(number) ? undefined : number });
            }}
          />
        </Field>
      ))}
    </div>
  );
}

export function NetworkFields({ profile, onChange }: FieldsProps<'generic_escpos'>) {
  const translator = useTranslator();
  // One id serves all three inputs; the suffixes keep them apart and tie each label to its own
  // input.
  const id = useId();
  return (
    <div className="grid @md:grid-cols-[2fr_1fr_1fr] items-end gap-4">
      <Field id={`${id}-host`} label={translator('printer.generic.host')}>
        <Input
          id={`${id}-host`}
          placeholder="192.168.1.200"
          value={profile.host}
          onChange={({ target }) => onChange({ host: target.value })}
        />
      </Field>
      {(['port', 'timeout'] as const).map((field) => (
        <Field key={field} id={`${id}-${field}`} label={translator(`printer.generic.${field}`)}>
          <Input
            id={`${id}-${field}`}
            type="number"
            integer
            min={1}
            placeholder={field === 'port' ? '9100' : '3000'}
            value={profile[field]}
            onValueChange={(number) => onChange({ [field]: number })}
          />
        </Field>
      ))}
    </div>
  );
}
