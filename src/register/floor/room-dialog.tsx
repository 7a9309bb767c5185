/*
 * Creates a room or renames one, depending on whether a room is passed in. The name goes from the
 * shared name dialog to save, which writes it, closes the dialog and announces the result, in that
 * order.
 */
import { useTranslator } from '../../i18n/language-context';
import type { Room } from '../../tabs/tables/floor-table';
import { Alert } from '../../ui/alert';
import { notify } from '../../ui/notify';
import { NameDialog } from './name-dialog';
import { createRoom, renameRoom } from './room-writes';
import { useFloorWrite, useIsFloorSyncing } from './use-floor-write';
import { useActiveRooms, useAllTables } from './use-tables';

type RoomDialogProps = {
  /** Without one, a new room is made. */
  room?: Room;
  onClose: () => void;
};

/** It stays open until the room is there, so that a refused name can be changed. */
export function RoomDialog({ room, onClose }: RoomDialogProps) {
  const translator = useTranslator();
  const write = useFloorWrite();
  // Passed on to the name dialog, which refuses a second submit while the first is on its way.
  const isSaving = useIsFloorSyncing();
  const activeRooms = useActiveRooms();
  const { allTables } = useAllTables();
  // True when the first room is about to be made while tables without a room exist, say five
  // tables and no active rooms. The dialog then shows a notice about it.
  const takesInTables = activeRooms.length === 0 && allTables.some(({ roomId }) => !roomId);

  const save = (name: string) =>
    write(room ? 'updating room' : 'creating room', async (organizationId) => {
      if (room) await renameRoom(organizationId, room.id, name);
      else await createRoom(organizationId, name);
      // Stands after the awaited write on purpose: if that throws, neither the closing nor the
      // success message is reached, and the typed name is still there.
      onClose();
      notify.success(translator(room ? 'Rooms.successUpdate' : 'Rooms.successCreate'), {
        description: translator(
          room ? 'Rooms.successUpdateDescription' : 'Rooms.successCreateDescription',
        ),
        duration: 3_000,
      });
    });

  return (
    <NameDialog
      title={translator(room ? 'Rooms.editRoom' : 'Rooms.addRoom')}
      description={translator(room ? 'Rooms.editRoomDesc' : 'Rooms.addRoomDesc')}
      label={translator('Rooms.roomName')}
      placeholder={translator('Rooms.enterRoomName')}
      initialName={room?.name}
      submitLabel={translator(room ? 'Global.save' : 'Global.add')}
      isSaving={isSaving}
      onSubmit={save}
      onClose={onClose}
    >
      {!room && takesInTables && <Alert>{translator('Rooms.addFirstRoomDesc')}</Alert>}
    </NameDialog>
  );
}
