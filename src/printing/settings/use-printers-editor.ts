/*
 * Edits the stored printer configuration of one backend through a draft, and prints test pages.
 * Without a draft, `config` is whatever is stored at each render; the first change puts that into
 * `edit` as both `config` and `before`, and later changes replace only `config`. `save` passes
 * both on, then drops the draft or keeps it with a newer `before`. `test` leaves the draft alone
 * and names the printer by its id.
 */
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import { buildTestPageTemplate } from '../documents/test-page';
import { printOnPrinter } from '../printers/print-on-printer';
import { newPrinter, type PrinterBackend, type PrinterProfile } from '../printers/printer-profile';
import { getPrintersConfig, savePrintersConfig } from '../printers/printer-settings';
import { isPrinterBackendAvailable } from '../printers/printers-here';
import type { PrinterPanelKind } from './printer-panels';

/**
 * The printers of one kind, as they are stored until somebody changes them: from then on, what another
 * device saves must not change a field under somebody's fingers.
 */
export function usePrintersEditor<Backend extends PrinterBackend>({
  backend,
  texts,
  refusal,
}: PrinterPanelKind<Backend>) {
  const translator = useTranslator();
  // Drawn again when the organization changes.
  useOrganizationContext();
  const stored = getPrintersConfig(backend);
  // Undefined means that there is nothing to save. `before` stays what was stored when the draft
  // began, or what was last saved from it.
  const [edit, setEdit] = useState<{ config: typeof stored; before: typeof stored }>();
  const config = edit?.config ?? stored;
  const [isSaving, setIsSaving] = useState(false);
  const [testedId, setTestedId] = useState<string>();

  const complain = (description: string) =>
    notify.error(translator(`printer.${texts}.error.title`), { description });
  // The default value starts a draft only when there is none. As each change gets the latest
  // draft, two `add` calls in a row append two printers; built on the rendered `config`, the
  // second would replace the first.
  const setConfig = (change: (config: typeof stored) => typeof stored) =>
    setEdit((current = { config: stored, before: stored }) => ({
      ...current,
      config: change(current.config),
    }));
  const setPrinters = (change: (printers: PrinterProfile<Backend>[]) => typeof printers) =>
    setConfig((current) => ({ ...current, printers: change(current.printers) }));

  const save = async () => {
    if (isSaving || !edit) return;
    setIsSaving(true);
    try {
      // Each change makes a new `edit` object, so a comparison by identity shows afterwards
      // whether something changed during the save. If two printers were sent and a third was added
      // meanwhile, the draft keeps three and its `before` becomes the two just saved.
      await savePrintersConfig(backend, edit.config, edit.before);
      // What was typed during the save is still to be saved.
      setEdit((latest) =>
        latest && latest !== edit ? { ...latest, before: edit.config } : undefined,
      );
      notify.success(translator('Global.save'));
    } catch (error) {
      console.error(`Error saving the printers of ${backend}:`, error);
      // The draft is not touched on failure, so the same changes can be saved again.
      complain(describeFailure(error, translator) || translator('printer.error.saveFailed'));
    } finally {
      setIsSaving(false);
    }
  };

  /** Prints as it was saved, like every other document. */
  const test = async (id: string) => {
    if (!isPrinterBackendAvailable(backend)) {
      complain(translator(refusal));
      return;
    }
    setTestedId(id);
    try {
      const isPrinted = await printOnPrinter(backend, buildTestPageTemplate(), id);
      // Printing can fail by answering false or by throwing; the throw here brings both to the
      // same message.
      if (!isPrinted) throw new Error(translator(`printer.${texts}.error.printFailed`));
      const description = translator(`printer.${texts}.toast.testSuccessDescription`);
      notify.success(translator(`printer.${texts}.toast.testSuccessTitle`), { description });
    } catch (error) {
      const reason = error instanceof Error && error.message;
      complain(reason || translator(`printer.${texts}.error.printFailed`));
    } finally {
      setTestedId(undefined);
    }
  };

  return {
    config,
    hasChanges: edit !== undefined,
    isSaving,
    testedId,
    save,
    test,
    // This and the functions below start a draft even if the result equals what is stored, because
    // `hasChanges` looks only at whether a draft exists.
    setEnabled: (enabled: boolean) => setConfig((current) => ({ ...current, enabled })),
    add: (fields?: Partial<PrinterProfile<Backend>>) =>
      setPrinters((printers) => [...printers, newPrinter(backend, fields)]),
    change: (id: string, changes: Partial<PrinterProfile<Backend>>) =>
      setPrinters((printers) =>
        printers.map((profile) => (profile.id === id ? { ...profile, ...changes } : profile)),
      ),
    remove: (id: string) =>
      setPrinters((printers) => printers.filter((profile) => profile.id !== id)),
  };
}
