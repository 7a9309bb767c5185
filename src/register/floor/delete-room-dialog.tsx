/*
 * Asks before a room is deleted, with its name in the question and a warning below. Once
 * confirmed, the dialog closes and the deletion goes on through the shared floor write, which
 * supplies the organization id.
 */
import { useTranslator } from '../../i18n/language-context';
import type { Room } from '../../tabs/tables/floor-table';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { notify } from '../../ui/notify';
import { deleteRoom } from './room-writes';
import { useFloorWrite } from './use-floor-write';

export function DeleteRoomDialog({ room, onClose }: { room: Room; onClose: () => void }) {
  const translator = useTranslator();
  const write = useFloorWrite();
  const remove = () => {
    onClose();
    // The dialog is already closed by now, so the outcome is told by a notification instead.
    write('deleting room', async (organizationId) => {
      await deleteRoom(organizationId, room.id);
      // Reached after deleteRoom has resolved, which includes reading rooms and tables again. If
      // that throws, no success is announced.
      notify.success(translator('Rooms.successDelete'), {
        description: translator('Rooms.successDeleteDescription'),
        duration: 3_000,
      });
    });
  };
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('Rooms.deleteRoom')}
      description={
        <>
          {translator('Rooms.deleteRoomConfirm')} <strong>{room.name}</strong>?
        </>
      }
      confirmLabel={translator('Global.delete')}
      cancelLabel={translator('Global.cancel')}
      confirmVariant="destructive"
      onConfirm={remove}
    >
      <p className="font-medium text-destructive text-sm">
        {translator('Rooms.deleteRoomWarning')}
      </p>
    </ConfirmDialog>
  );
}
