/*
 * Shows one checkbox for each entry of PRINTER_DUTIES and reports the complete new list of duties
 * on each click. The profile stays the only holder of the choice; nothing is kept here.
 */
import { useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Checkbox } from '../../ui/checkbox';
import { Label } from '../../ui/label';
import { PRINTER_DUTIES, type PrinterProfile } from '../printers/printer-profile';

type DutiesFieldProps = {
  profile: PrinterProfile;
  onChange: (changes: Partial<PrinterProfile>) => void;
};

/** What a printer is there for. */
export function DutiesField({ profile: { duties }, onChange }: DutiesFieldProps) {
  const translator = useTranslator();
  const id = useId();
  return (
    <fieldset className="grid content-start gap-2">
      <legend className="mb-2 font-medium text-sm leading-none">
        {translator('printer.settings.duties')}
      </legend>
      <div className="flex min-h-control flex-wrap items-center gap-x-5 gap-y-3 rounded-md border bg-card px-3 py-2">
        {PRINTER_DUTIES.map((duty) => (
          <div key={duty} className="flex items-center gap-2">
            <Checkbox
              id={`${id}-${duty}`}
              checked={duties.includes(duty)}
              onCheckedChange={(isChecked) => {
                // The duty is taken out first and then added at the end, so it can't stand in the
                // list twice. Duties that PRINTER_DUTIES doesn't know have no box, but stay in the
                // list.
                const others = duties.filter((other) => other !== duty);
                onChange({ duties: isChecked ? [...others, duty] : others });
              }}
            />
            <Label htmlFor={`${id}-${duty}`}>{translator(`printer.duty.${duty}`)}</Label>
          </div>
        ))}
      </div>
    </fieldset>
  );
}
