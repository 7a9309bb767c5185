import type { rooms as english } from '../en/rooms';

export const rooms: typeof english = {
  selectRoom: 'Seleccionar sala',
  addRoom: 'Agregar sala',
  editRoom: 'Editar sala',
  deleteRoom: 'Eliminar sala',
  roomName: 'Nombre de la sala',
  enterRoomName: 'Ingresa el nombre de la sala',
  addRoomDesc: 'Crea una sala nueva para organizar las mesas',
  addFirstRoomDesc: 'Todas las mesas existentes serán asignadas automáticamente a esta sala.',
  editRoomDesc: 'Actualiza la información de la sala',
  deleteRoomConfirm: '¿Estás seguro de que deseas eliminar',
  deleteRoomWarning: 'Todas las mesas en esta sala también serán eliminadas.',
  successCreate: 'Sala creada',
  successCreateDescription: 'La sala ha sido creada exitosamente',
  successUpdate: 'Sala actualizada',
  successUpdateDescription: 'La sala ha sido actualizada exitosamente',
  successDelete: 'Sala eliminada',
  successDeleteDescription: 'La sala ha sido eliminada exitosamente',
};
