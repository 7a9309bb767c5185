import type { tablesView as english } from '../en/tables-view';

export const tablesView: typeof english = {
  noTables: "No hay mesas aún. Haz clic en 'Agregar mesa'.",
  addTable: 'Agregar mesa',
  addingTable: 'Agregando mesa',
  loadingTables: 'Cargando mesas...',
  syncing: 'Sincronizando...',
  removeTable: 'Quitar mesa',
  tableOptions: 'Opciones de la mesa',
  locked: 'Bloqueado',
  unlocked: 'Desbloqueado',
  table: 'Mesa',
  confirmOpenEmptyTitle: '¿Abrir cuenta para esta mesa?',
  confirmOpenEmptyDescription:
    'La mesa {{label}} no tiene cuentas abiertas. ¿Desea abrir una ahora?',
  confirmRemoveTitle: '¿Quitar la mesa {{label}}?',
  confirmRemoveDescription: 'Sus cuentas abiertas se conservan, sin mesa.',
  editTable: 'Editar mesa',
  editTableName: 'Editar nombre de la mesa',
  tableName: 'Nombre de la mesa',
  enterTableName: 'ej. 1, B1, Sofá',
  addTableDesc:
    'Ingresa un nombre para la nueva mesa. Puedes usar números, letras o cualquier etiqueta.',
};
