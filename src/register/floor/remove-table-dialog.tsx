/*
 * Confirms that a table is to be removed, naming it in the title, and then starts the removal as a
 * floor write. Cancelling leaves the table as it is.
 */
import { useTranslator } from '../../i18n/language-context';
import { type FloorTable, getTableShortName } from '../../tabs/tables/floor-table';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { removeTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';

type RemoveTableDialogProps = { table: FloorTable; onClose: () => void };

/** Asks first: a tap that slips in the menu must not take a table off the floor. */
export function RemoveTableDialog({ table, onClose }: RemoveTableDialogProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('TablesView.confirmRemoveTitle', { label: getTableShortName(table) })}
      description={translator('TablesView.confirmRemoveDescription')}
      confirmLabel={translator('TablesView.removeTable')}
      cancelLabel={translator('Global.cancel')}
      confirmVariant="destructive"
      onConfirm={() => {
        // Closing does not wait for the removal. The table's id comes from the props of this
        // render, so the write still has it after the dialog is gone.
        onClose();
        write('removing table', (org) => removeTable(org, table.id));
      }}
    />
  );
}
