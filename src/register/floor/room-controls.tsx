/*
 * Lets the user switch between the active rooms and rename or delete the one on show. The choice
 * goes into the tabs store, from where the current room is read again by the floor. The two
 * dialogs act on the current room and are mounted just while they are open.
 */
import { Ellipsis, Lock } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import {
  afterMenu,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '../../ui/dropdown-menu';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';
import { useTabsUIStore } from '../workspace/tabs-ui-store';
import { DeleteRoomDialog } from './delete-room-dialog';
import { RoomDialog } from './room-dialog';
import { useCanChangeFloor } from './use-floor-lock';
import { useActiveRooms, useAllTables, useCurrentRoom } from './use-tables';

/** Which room is on show, and what can be done with it. */
export function RoomControls() {
  const translator = useTranslator();
  const activeRooms = useActiveRooms();
  // The tables of all rooms, not just the current one, as the list shows a count for each room.
  const { allTables } = useAllTables();
  // Holds back deleting alone, whose menu item then shows a lock. Renaming stays possible.
  const canChange = useCanChangeFloor();
  const room = useCurrentRoom();
  const setCurrentRoomId = useTabsUIStore((state) => state.setCurrentRoomId);
  const [openDialog, setOpenDialog] = useState<'edit' | 'delete' | null>(null);
  const close = () => setOpenDialog(null);
  // Without a room there is nothing to choose or edit. This has to stand below the hooks, which
  // must run in the same order on every render.
  if (!room) return null;
  // For a room with four tables the list shows its name followed by (4); a room without tables
  // shows (0).
  const countTables = (roomId: string) =>
    allTables.filter((table) => table.roomId === roomId).length;
  // Makes the handler during rendering; the dialog opens when afterMenu runs the callback, not
  // while the menu is being drawn.
  const open = (dialog: 'edit' | 'delete') => afterMenu(() => setOpenDialog(dialog));

  return (
    <div className="flex min-w-0 grow basis-40 gap-2 md:w-56 md:grow-0 md:basis-auto lg:w-76">
      <Select value={room.id} onValueChange={setCurrentRoomId}>
        <SelectTrigger aria-label={translator('Rooms.selectRoom')} className="min-w-0 grow">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {activeRooms.map(({ id, name }) => (
            <SelectItem key={id} value={id}>
              {name} ({countTables(id)})
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <Button variant="outline" size="icon" aria-label={translator('Rooms.editRoom')}>
            <Ellipsis />
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem onSelect={open('edit')}>
            {translator('Rooms.editRoom')}
          </DropdownMenuItem>
          <DropdownMenuItem
            className="text-destructive"
            disabled={!canChange}
            onSelect={open('delete')}
          >
            {translator('Rooms.deleteRoom')}
            {!canChange && <Lock className="ml-auto" />}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      {openDialog === 'edit' && <RoomDialog room={room} onClose={close} />}
      {openDialog === 'delete' && <DeleteRoomDialog room={room} onClose={close} />}
    </div>
  );
}
