/*
 * Edits the settings that every kind of printer shares: paper width, characters, language,
 * currency and, for some printers, an extra copy. It keeps no state and reports each change on its
 * own, as a part of the profile. The fields for the connection come in as children and are placed
 * between the paper width and the rest, so this component needn't know how the printer is reached.
 */
import { type ReactNode, useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { SwitchRow } from '../../ui/switch-row';
import { CODE_PAGE_OPTIONS, type EscPosCodePage } from '../escpos/code-pages';
import {
  normalizePaperWidth,
  PAPER_WIDTH_OPTIONS,
  type PrinterProfile,
} from '../printers/printer-profile';

/** Each in its own language, whatever the page speaks. */
const LANGUAGES = [
  { value: 'es', label: 'Español' },
  { value: 'en', label: 'English' },
];

type PaperFieldsProps = {
  profile: PrinterProfile;
  onChange: (changes: Partial<PrinterProfile>) => void;
  /** How the printer is reached. */
  children: ReactNode;
};

/** What a printer puts on paper, and how. */
export function PaperFields({ profile, onChange, children }: PaperFieldsProps) {
  const translator = useTranslator();
  const id = useId();
  // The copy switch appears only for a printer with the cashier duty. Taking that duty away hides
  // the switch but doesn't clear printDispatchCopy, so the old choice is back when the duty
  // returns. An unset value shows as off.
  const { duties, printDispatchCopy, paperWidth, codePage, language, currency } = profile;
  // The choice field works with strings, the profile with a number: 80 goes in as "80" and comes
  // back through Number and normalizePaperWidth. The cast of the code page holds because its
  // options come from CODE_PAGE_OPTIONS alone. The currency is passed on exactly as typed; USD is
  // just a placeholder and is not filled in for an empty field.
  return (
    <>
      {duties.includes('cashier') && (
        <SwitchRow
          id={`${id}-copy`}
          label={translator('printer.settings.dispatchCopy')}
          note={translator('printer.settings.dispatchCopyDescription')}
          checked={printDispatchCopy === true}
          onCheckedChange={(isOn) => onChange({ printDispatchCopy: isOn })}
        />
      )}
      <div className="grid gap-2">
        <ChoiceField
          id={`${id}-width`}
          className="max-w-56"
          label={translator('printer.settings.paperWidth')}
          value={String(paperWidth)}
          options={PAPER_WIDTH_OPTIONS.map((width) => ({
            value: String(width),
            label: translator(`printer.settings.paperWidthOption.${width}`),
          }))}
          onChange={(width) => onChange({ paperWidth: normalizePaperWidth(Number(width)) })}
        />
        <p className="text-muted-foreground text-xs">
          {translator('printer.settings.paperWidthHint')}
        </p>
      </div>
      {children}
      <div className="grid @md:grid-cols-3 items-end gap-4">
        <ChoiceField
          id={`${id}-characters`}
          label={translator('printer.generic.codePage')}
          value={codePage}
          options={CODE_PAGE_OPTIONS.map((option) => ({ value: option, label: option }))}
          onChange={(chosen) => onChange({ codePage: chosen as EscPosCodePage })}
        />
        <ChoiceField
          id={`${id}-language`}
          label={translator('printer.settings.language')}
          value={language}
          options={LANGUAGES}
          onChange={(chosen) => onChange({ language: chosen })}
        />
        <Field id={`${id}-currency`} label={translator('printer.settings.currency')}>
          <Input
            id={`${id}-currency`}
            placeholder="USD"
            value={currency}
            onChange={({ target }) => onChange({ currency: target.value })}
          />
        </Field>
      </div>
      <p className="text-muted-foreground text-xs">{translator('Invoices.invoiceLanguageDesc')}</p>
    </>
  );
}
