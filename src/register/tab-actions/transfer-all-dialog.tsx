/*
 * Confirms moving all lines of a tab to another one, or closing the tab when it has no lines. Both
 * forms end in transfer, which gets the target id or null. It changes the selection before the
 * write is done, so the user need not wait, and puts it back if the write fails.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useOtherOpenTabs } from '../workspace/use-other-open-tabs';
import { DestinationTabSelect } from './destination-tab-select';
import { useMoveTabItems } from './use-move-tab-items';

type TransferAllDialogProps = { tab: Tab; onClose: () => void };

/** Joins a tab to another one, or closes it when nothing is on it. */
export function TransferAllDialog({ tab, onClose }: TransferAllDialogProps) {
  const translator = useTranslator();
  const { moveAllItemsAndCloseTab } = useMoveTabItems();
  const destinationTabs = useOtherOpenTabs(tab.id);
  const [destinationId, setDestinationId] = useState('');
  // Counts lines and not units: a single line of 5 units gives 1 and takes the singular text.
  const count = tab.items.length;
  const texts = { tabName: tab.customerName, count: String(count) };

  const transfer = async (targetId: string | null) => {
    onClose();
    const workspace = useTabsUIStore.getState();
    if (targetId) workspace.setSelectedTabId(targetId);
    else workspace.closeTabSelection();
    // A failure has already been shown by moveAllItemsAndCloseTab, so only the selection is left
    // to restore.
    if (await moveAllItemsAndCloseTab(tab.id, targetId)) return;
    // Back to where it was, unless somebody has gone on meanwhile.
    const { selectedTabId } = useTabsUIStore.getState();
    // If moving A to B fails while B is still selected, A is selected again. If C was chosen in
    // between, C stays.
    if (selectedTabId === targetId) workspace.setSelectedTabId(tab.id);
  };

  // Shared by both forms. Since open is fixed, the dialog closes only when the parent stops
  // rendering it after onClose.
  const dialog = { open: true, onOpenChange: onClose, cancelLabel: translator('Global.cancel') };
  if (count === 0) {
    return (
      <ConfirmDialog
        {...dialog}
        title={translator('Tabs.closeEmptyTabTitle')}
        description={translator('Tabs.closeEmptyTabDescription', texts)}
        confirmLabel={translator('Tabs.closeEmptyTab')}
        onConfirm={() => transfer(null)}
      />
    );
  }
  return (
    <ConfirmDialog
      {...dialog}
      title={translator('Tabs.transferAllAndClose')}
      description={translator(
        count === 1 ? 'Tabs.transferAllDescriptionOne' : 'Tabs.transferAllDescription',
        texts,
      )}
      confirmLabel={translator('Tabs.transferAndClose')}
      isConfirmDisabled={!destinationId}
      onConfirm={() => transfer(destinationId)}
    >
      <DestinationTabSelect
        id="transfer-all-destination"
        tabs={destinationTabs}
        value={destinationId}
        onValueChange={setDestinationId}
      />
    </ConfirmDialog>
  );
}
