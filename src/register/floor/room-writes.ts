/*
 * Writes rooms to the backend and then has the cached rooms and table layout read again. Each
 * function awaits both steps, so a caller that goes on knows that the refetch is over. If the
 * backend call fails, the cache is left alone.
 */
import { queryClient } from '../../data/query-client';
import { queryKeys } from '../../data/query-keys';
import { generateUuid } from '../../platform/uuid';
import { roomsService } from '../../tabs/tables/rooms-service';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/** A room comes and goes with tables. */
const readFloorAgain = (organizationId: string) =>
  Promise.all(
    [queryKeys.rooms(organizationId), queryKeys.tablesLayout(organizationId)].map((queryKey) =>
      queryClient.invalidateQueries({ queryKey }),
    ),
  );

/** The new room is then the one on show. */
export async function createRoom(organizationId: string, name: string) {
  const { id } = await roomsService.createRoom(organizationId, generateUuid(), name);
  // Set before the reading, so that the room is already chosen when the new list arrives.
  useTabsUIStore.getState().setCurrentRoomId(id);
  await readFloorAgain(organizationId);
}

/**
 * The organization id serves the cache keys alone; the service finds the room by its own id.
 */
export async function renameRoom(organizationId: string, roomId: string, name: string) {
  await roomsService.updateRoom(roomId, name);
  await readFloorAgain(organizationId);
}

export async function deleteRoom(organizationId: string, roomId: string) {
  await roomsService.deleteRoom(roomId);
  await readFloorAgain(organizationId);
}
