/*
 * Gathers the dispatch records of a tab and prints them again. No record gives a notice, a single
 * one is printed straight away, and several go to pendingRecords, from which a dialog passes the
 * chosen ones to reprintRecords.
 */
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { getOpenTabs } from '../../outbox/open-tabs';
import { isQueryOnline } from '../../platform/reachability';
import { canPrintDispatch } from '../../printing/printers/printers-here';
import { useTabPrinting } from '../../printing/use-tab-printing';
import type { DispatchReprintRecord } from '../../tabs/dispatch/dispatch-print';
import { addUnsent } from '../../tabs/dispatch/dispatch-reprints';
import { dispatchReprintsService } from '../../tabs/dispatch/dispatch-reprints-service';
import { useDispatchReprintsStore } from '../../tabs/dispatch/dispatch-reprints-store';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';

/** What other registers ordered counts too, and is kept for when there is no connection. */
async function readRecords({ organizationId, id }: Tab) {
  const { getForTab, replaceForTab } = useDispatchReprintsStore.getState();
  const kept = getForTab(id);
  if (!isQueryOnline()) return kept;
  try {
    const stored = await dispatchReprintsService.getForTab(organizationId, id);
    // The store is read again because it may have changed during the request, and its records are
    // combined with the stored ones before the list is replaced.
    replaceForTab(id, addUnsent(stored, getForTab(id)));
    return getForTab(id);
  } catch (error) {
    // A failed read is only logged, and the records kept before the request are still offered.
    console.error('The orders of a tab could not be read:', error);
    return kept;
  }
}

/** Prints the kitchen and bar tickets of a tab once more. */
export function useComandaReprint() {
  const translator = useTranslator();
  const { generateDispatchReprint } = useTabPrinting();
  const [isBusy, setIsBusy] = useState(false);
  /** Several, for somebody to choose from. */
  const [pendingRecords, setPendingRecords] = useState<DispatchReprintRecord[] | null>(null);

  const reprintRecords = async (records: DispatchReprintRecord[]) => {
    setIsBusy(true);
    try {
      const results: boolean[] = [];
      // Prints one after another in the given order. A false result does not stop the rest, but an
      // exception does.
      for (const { printData } of records) results.push(await generateDispatchReprint(printData));
      // A printer that failed has told so itself.
      if (!results.includes(false)) notify.success(translator('Tabs.reprintComandaSuccess'));
    } catch (error) {
      notify.error(translator('Tabs.reprintComandaError'), {
        description: describeFailure(error, translator),
      });
    } finally {
      setIsBusy(false);
      // Runs after a failure too, so the dialog closes and another attempt starts from the menu.
      setPendingRecords(null);
    }
  };

  const checkAndReprint = async (tab: Tab) => {
    // Checked before reading, so nobody is asked to choose orders that cannot be printed here.
    if (!canPrintDispatch()) {
      notify.error(translator('printer.error.noTicketPrinter'));
      return;
    }
    setIsBusy(true);
    // Its guests may have moved since, or come from another tab.
    const tabs = getOpenTabs(tab.organizationId);
    const { customerName, tableId, isTakeaway } = tabs.find(({ id }) => id === tab.id) ?? tab;
    // Puts the present name, table and takeaway setting into copies, leaving the kept records and
    // their items as they were.
    const records = (await readRecords(tab)).map((record) => ({
      ...record,
      printData: { ...record.printData, customerName, tableId, isTakeaway },
    }));
    // Cleared before the choice is offered, as the dialog's controls are disabled while busy;
    // reprintRecords sets it again.
    setIsBusy(false);
    if (records.length === 0) notify.info(translator('Tabs.noComandasToReprint'));
    else if (records.length === 1) await reprintRecords(records);
    else setPendingRecords(records);
  };

  const closeModal = () => setPendingRecords(null);
  return { checkAndReprint, reprintRecords, pendingRecords, closeModal, isBusy };
}
