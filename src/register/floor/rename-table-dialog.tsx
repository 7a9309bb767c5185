/*
 * Renames a table through the shared name dialog, which starts with the present name. A table
 * without a name starts with an empty field, and then something must be typed before it can be
 * saved.
 */
import { useTranslator } from '../../i18n/language-context';
import type { FloorTable } from '../../tabs/tables/floor-table';
import { NameDialog } from './name-dialog';
import { renameTable } from './table-writes';
import { useFloorWrite } from './use-floor-write';

type RenameTableDialogProps = { table: FloorTable; onClose: () => void };

export function RenameTableDialog({ table, onClose }: RenameTableDialogProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  return (
    <NameDialog
      title={translator('TablesView.editTableName')}
      label={translator('TablesView.tableName')}
      placeholder={translator('TablesView.enterTableName')}
      initialName={table.name ?? ''}
      submitLabel={translator('Global.save')}
      onClose={onClose}
      onSubmit={(name) => {
        // Closes before the write begins, so the dialog does not wait for the outcome.
        onClose();
        write('renaming table', (org) => renameTable(org, table.id, name));
      }}
    />
  );
}
