/*
 * Offers the lock switch of the floor and a menu that adds a table or a room. The lock is kept in
 * the tabs store, while the dialog that is open is state of this component. Picking a menu item
 * mounts its dialog, and closing unmounts it, so a name typed earlier is gone the next time.
 */
import { Lock, LockOpen, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { NameDialog } from './name-dialog';
import { RoomDialog } from './room-dialog';
import { addTable } from './table-writes';
import { useFloorWrite, useIsFloorSyncing } from './use-floor-write';
import { useCurrentRoom } from './use-tables';

/** Arranges the floor. */
export function FloorControls() {
  const translator = useTranslator();
  const isLocked = useTabsUIStore((state) => state.isTablesLocked);
  const setIsLocked = useTabsUIStore((state) => state.setIsTablesLocked);
  // Holds back adding a table while a write is under way. Adding a room stays open to choose, as
  // RoomDialog itself blocks saving during that time.
  const isSyncing = useIsFloorSyncing();
  const [openDialog, setOpenDialog] = useState<'table' | 'room' | null>(null);
  const close = () => setOpenDialog(null);
  // Called while rendering: it returns the handler for onSelect, and the dialog is set later, from
  // the callback given to afterMenu.
  const open = (dialog: 'table' | 'room') => afterMenu(() => setOpenDialog(dialog));

  return (
    <>
      <Button variant="outline" aria-pressed={!isLocked} onClick={() => setIsLocked(!isLocked)}>
        {isLocked ? <Lock /> : <LockOpen />}
        {translator(isLocked ? 'TablesView.locked' : 'TablesView.unlocked')}
      </Button>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="outline">
            <Plus />
            {translator('Global.add')}
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem disabled={isSyncing} onSelect={open('table')}>
            {translator('TablesView.addTable')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem onSelect={open('room')}>{translator('Rooms.addRoom')}</DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {openDialog === 'table' && <AddTableDialog onClose={close} />}
      {openDialog === 'room' && <RoomDialog onClose={close} />}
    </>
  );
}

function AddTableDialog({ onClose }: { onClose: () => void }) {
  const translator = useTranslator();
  const write = useFloorWrite();
  // Without a current room this is null, the same value by which FloorPlan picks the tables to
  // draw, so tables can be added before there are rooms.
  const roomId = useCurrentRoom()?.id ?? null;
  return (
    <NameDialog
      title={translator('TablesView.addTable')}
      description={translator('TablesView.addTableDesc')}
      label={translator('TablesView.tableName')}
      placeholder={translator('TablesView.enterTableName')}
      submitLabel={translator('TablesView.addTable')}
      onClose={onClose}
      onSubmit={(name) => {
        // Closes without waiting for the write, unlike RoomDialog, which stays until its room is
        // saved.
        onClose();
        write('creating table', (org) => addTable(org, roomId, name));
      }}
    />
  );
}
