import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { notify } from '../../ui/notify';
import { buildTestPageTemplate } from '../documents/test-page';
import { printOnPrinter } from '../printers/print-on-printer';
import { newPrinter, type PrinterBackend, type PrinterProfile } from '../printers/printer-profile';
import { getPrintersConfig, savePrintersConfig } from '../printers/printer-settings';
import { isPrinterBackendAvailable } from '../printers/printers-here';
import type { PrinterPanelKind } from './printer-panels';

/**
 * The printers of one kind while somebody changes them. The copy on screen is read once: what another
 * device saves meanwhile must not change a field under somebody's fingers.
 */
export function usePrintersEditor<Backend extends PrinterBackend>({
  backend,
  texts,
  refusal,
}: PrinterPanelKind<Backend>) {
  const translator = useTranslator();
  const [config, setConfig] = useState(() => getPrintersConfig(backend));
  const [savedConfig, setSavedConfig] = useState(config);
  const [isSaving, setIsSaving] = useState(false);
  const [testedId, setTestedId] = useState<string>();

  const complain = (description: string) =>
    notify.error(translator(`printer.${texts}.error.title`), { description });
  const setPrinters = (change: (printers: PrinterProfile<Backend>[]) => typeof printers) =>
    setConfig((current) => ({ ...current, printers: change(current.printers) }));

  const save = async () => {
    if (isSaving || config === savedConfig) return;
    setIsSaving(true);
    try {
      await savePrintersConfig(backend, config, savedConfig);
      setSavedConfig(config);
      notify.success(translator('Global.save'));
    } catch (error) {
      console.error(`Error saving the printers of ${backend}:`, error);
      const reason = error instanceof Error && error.message;
      complain(reason || translator('printer.error.saveFailed'));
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
    hasChanges: config !== savedConfig,
    isSaving,
    testedId,
    save,
    test,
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
