/*
 * Renders the dropdown of actions for a tab, together with the dialogs that some of them open.
 * Those dialogs are mounted beside the menu and not inside it, since the menu content goes away
 * once an entry is chosen. Transfer, delete and table share one openDialog value, reprinting shows
 * its dialog while it has pending records, and splitting is opened through the tabs UI store.
 */
import {
  ArrowRightLeft,
  ChevronDown,
  HandCoins,
  Package,
  Printer,
  ReceiptText,
  Split,
  Trash2,
  Users,
  WalletCards,
} from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { getOpenTabs } from '../../outbox/open-tabs';
import { useTabPrinting } from '../../printing/use-tab-printing';
import { usePermissions } from '../../session/use-permissions';
import type { Tab } from '../../tabs/tab';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { notify } from '../../ui/notify';
import { Spinner } from '../../ui/spinner';
import { TableAssignmentDialog } from '../floor/table-assignment-dialog';
import { useTabTable } from '../floor/use-tab-table';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { useHasOtherOpenTabs } from '../workspace/use-other-open-tabs';
import { ComandaReprintDialog } from './comanda-reprint-dialog';
import { DeleteTabDialog } from './delete-tab-dialog';
import { TransferAllDialog } from './transfer-all-dialog';
import { useComandaReprint } from './use-comanda-reprint';
import { useTabSettings } from './use-tab-settings';

/**
 * The split and reprint dialogs are not among these, as their state lives in the tabs UI store and
 * in useComandaReprint.
 */
type OpenDialog = 'transfer' | 'delete' | 'table';

/** All that can be done with a tab, apart from ordering and paying. */
export function TabActionsMenu({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  // A single value, so two of these dialogs cannot be open together.
  const [openDialog, setOpenDialog] = useState<OpenDialog | null>(null);
  // While isGenerating is true the trigger is disabled, so no other action can be started from
  // this menu.
  const { generateTabInvoice, isGenerating } = useTabPrinting();
  // Held here and not in an entry, so that the busy flag and the pending records outlive the
  // closing of the menu. The entry only starts the check; the dialog appears when there are
  // several records to choose from.
  const reprint = useComandaReprint();
  // Without a table the entry for it is hidden, and the table dialog is not rendered even if
  // openDialog still says 'table'.
  const table = useTabTable(tab)?.table;
  // Unmounts the open dialog, so what was chosen in it, such as a destination tab, is gone at the
  // next opening.
  const close = () => setOpenDialog(null);
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="outline" className="group" disabled={isGenerating}>
            {translator('Invoices.actions')}
            {isGenerating ? (
              <Spinner />
            ) : (
              <ChevronDown className="transition-transform group-data-[state=open]:rotate-180" />
            )}
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end" className="min-w-56">
          <DropdownMenuItem onSelect={() => generateTabInvoice(tab, { forPreview: true })}>
            <ReceiptText />
            {translator('Invoices.check')}
          </DropdownMenuItem>
          <DropdownMenuItem
            disabled={reprint.isBusy || tab.items.length === 0}
            onSelect={() => reprint.checkAndReprint(tab)}
          >
            {reprint.isBusy ? <Spinner /> : <Printer />}
            {translator('Tabs.reprintComanda')}
          </DropdownMenuItem>
          <Entries tab={tab} isAtTable={table !== undefined} onOpenDialog={setOpenDialog} />
        </DropdownMenuContent>
      </DropdownMenu>
      {reprint.pendingRecords && (
        <ComandaReprintDialog
          records={reprint.pendingRecords}
          isReprinting={reprint.isBusy}
          onConfirm={reprint.reprintRecords}
          onClose={reprint.closeModal}
        />
      )}
      {openDialog === 'transfer' && <TransferAllDialog tab={tab} onClose={close} />}
      {openDialog === 'table' && table && <TableAssignmentDialog table={table} onClose={close} />}
      {openDialog === 'delete' && <DeleteTabDialog tab={tab} onClose={close} />}
    </>
  );
}

type EntriesProps = { tab: Tab; isAtTable: boolean; onOpenDialog: (name: OpenDialog) => void };

/**
 * Decides which of the remaining actions apply to the tab. Those that open a dialog go through
 * afterMenu, while the takeaway and credit entries act directly when selected.
 */
function Entries({ tab, isAtTable, onOpenDialog }: EntriesProps) {
  const translator = useTranslator();
  // The separator is shown under the same permission as the delete entry, so it does not end the
  // menu alone.
  const { can } = usePermissions();
  const setIsSplitTabOpen = useTabsUIStore((state) => state.setIsSplitTabOpen);
  const hasOtherTabs = useHasOtherOpenTabs(tab.id);
  // Decides what the transfer entry means. With 3 lines and another open tab it offers to move
  // them; with 3 lines and no other tab it is hidden, as there is nowhere to move them; with 0
  // lines it offers to close the tab, whether or not others are open.
  const hasLines = tab.items.length > 0;

  return (
    <>
      <TakeawayEntry tab={tab} />
      <CreditEntry tab={tab} />
      {hasLines && (
        <DropdownMenuItem onSelect={afterMenu(() => setIsSplitTabOpen(true))}>
          <Split />
          {translator('Tabs.splitTab')}
        </DropdownMenuItem>
      )}
      {isAtTable && (
        <DropdownMenuItem onSelect={afterMenu(() => onOpenDialog('table'))}>
          <Users />
          {translator('Tabs.multipleTabs')}
        </DropdownMenuItem>
      )}
      {(hasOtherTabs || !hasLines) && (
        <DropdownMenuItem onSelect={afterMenu(() => onOpenDialog('transfer'))}>
          <ArrowRightLeft />
          {translator(hasLines ? 'Tabs.transferAllAndClose' : 'Tabs.closeEmptyTab')}
        </DropdownMenuItem>
      )}
      {can('deleteTab') && (
        <>
          <DropdownMenuSeparator />
          <DropdownMenuItem
            className="text-destructive"
            onSelect={afterMenu(() => onOpenDialog('delete'))}
          >
            <Trash2 />
            {translator('Tabs.deleteTab')}
          </DropdownMenuItem>
        </>
      )}
    </>
  );
}

function TakeawayEntry({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { setTakeaway } = useTabSettings();
  const toggle = async () => {
    // The hint waits for the result, since it makes sense only when the setting has changed.
    const isChanged = await setTakeaway(tab, !tab.isTakeaway);
    // A reprint takes the takeaway setting from the open tab, so tickets printed earlier can be
    // replaced by new ones. A tab without lines has nothing to print again.
    if (isChanged && tab.items.length > 0) {
      notify.info(translator('Tabs.takeawayReprintHint'), { duration: 6_000 });
    }
  };
  return (
    <DropdownMenuItem onSelect={toggle}>
      <Package />
      {translator(tab.isTakeaway ? 'Tabs.unmarkAsTakeaway' : 'Tabs.markAsTakeaway')}
    </DropdownMenuItem>
  );
}

/** Between the tabs of tonight and those that are paid another day. */
function CreditEntry({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const { setCredit } = useTabSettings();
  const closeTabSelection = useTabsUIStore((state) => state.closeTabSelection);
  // Another register may have moved it; the panel does not follow that.
  const listed = getOpenTabs(tab.organizationId).find(({ id }) => id === tab.id);
  // The listed tab wins over the prop, which counts only when the list has no answer. With false
  // in the prop and true in the list, the entry offers the move to cash.
  const isCredit = listed?.isCredit ?? tab.isCredit;
  // Uses the same isCredit as the label, so the action is the one that the entry announced.
  const move = () => {
    // Not awaited, so the tab is deselected at once in either direction.
    void setCredit(tab, !isCredit);
    closeTabSelection();
  };
  return (
    <DropdownMenuItem onSelect={move}>
      {isCredit ? <HandCoins /> : <WalletCards />}
      {translator(isCredit ? 'Invoices.moveToCash' : 'Invoices.moveToCredit')}
    </DropdownMenuItem>
  );
}
