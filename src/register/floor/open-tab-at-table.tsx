/*
 * Asks whether to open a tab at an empty table and, once confirmed, creates it with the table's id
 * and name. Cancelling just closes the dialog.
 */
import { useTranslator } from '../../i18n/language-context';
import {
  type FloorTable,
  getTableDisplayName,
  getTableShortName,
} from '../../tabs/tables/floor-table';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { useTabCreation } from '../tab-actions/use-tab-creation';

type OpenTabAtTableProps = { table: FloorTable; onClose: () => void };

/** Asks first: a tap on the wrong table is soon done. */
export function OpenTabAtTable({ table, onClose }: OpenTabAtTableProps) {
  const translator = useTranslator();
  const { createTabAtTable } = useTabCreation();
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('TablesView.confirmOpenEmptyTitle')}
      description={translator('TablesView.confirmOpenEmptyDescription', {
        label: getTableShortName(table),
      })}
      confirmLabel={translator('Global.confirm')}
      cancelLabel={translator('Global.cancel')}
      onConfirm={() => {
        // Closes first, so the question is gone before the tab is created.
        onClose();
        // The tab is given the display name, while the question above uses the short one.
        createTabAtTable(table.id, getTableDisplayName(table));
      }}
    />
  );
}
