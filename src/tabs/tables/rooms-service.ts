import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { writeToRegister } from '../../data/register-write';
import type { Row } from '../../data/rows';
import { getBackendClient } from '../../data/tenant-service';
import { type Room, sortRooms } from './floor-table';

const mapRoomRow = (row: Row<'organization_rooms'>): Room => ({
  id: row.id,
  organizationId: row.organization_id,
  name: row.name,
  isActive: row.is_active,
  createdAt: new Date(row.created_at),
  updatedAt: new Date(row.updated_at),
});

export const roomsService = {
  async getRooms(organizationId: string) {
    const { data } = await getBackendClient()
      .from('organization_rooms')
      .select()
      .eq('organization_id', organizationId)
      .throwOnError();
    return sortRooms(data.map(mapRoomRow));
  },

  /** The first room takes in the tables that stood in none. */
  async createRoom(organizationId: string, id: string, name: string) {
    const row = await writeToRegister('create_room', {
      p_organization_id: organizationId,
      p_id: id,
      p_name: name,
    });
    return mapRoomRow(row);
  },

  async updateRoom(roomId: string, name: string) {
    const { data } = await getBackendClient()
      .from('organization_rooms')
      .update({ name })
      .eq('id', roomId)
      .select()
      .single()
      .throwOnError();
    return mapRoomRow(data);
  },

  /** With its tables, whose guests keep their tabs. */
  async deleteRoom(roomId: string) {
    await writeToRegister('delete_room', { p_room_id: roomId });
  },
};

export const roomsQuery = (organizationId: string) =>
  queryOptions({
    queryKey: queryKeys.rooms(organizationId),
    queryFn: () => roomsService.getRooms(organizationId),
  });
