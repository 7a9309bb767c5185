import type { permissions as english } from '../en/permissions';

export const permissions: typeof english = {
  customize: 'Personalizar',
  title: 'Personalizar permisos',
  description:
    '{{name}} es {{role}}. Cambia solo lo que debe ser diferente para esta persona. Todo lo demás sigue el rol.',
  groupTabs: 'Cuentas',
  groupCatalog: 'Catálogo',
  groupCash: 'Caja',
  manageProducts: 'Gestionar productos',
  manageProductsDesc: 'Crear y editar productos, promociones y configuraciones.',
  removeItemsFromTabs: 'Quitar o reducir productos de una cuenta',
  removeItemsFromTabsDesc: 'Bajar la cantidad o quitar productos ya guardados en una cuenta.',
  deleteTab: 'Eliminar una cuenta',
  deleteTabDesc: 'Eliminar una cuenta completa desde el menú de acciones.',
  editCashBalancing: 'Editar cierre de caja',
  editCashBalancingDesc:
    'Cambiar montos registrados del cierre de caja y cierres de turno completados.',
  createWithdrawals: 'Crear retiros',
  createWithdrawalsDesc: 'Registrar un retiro de efectivo desde la pantalla de caja.',
  includedInRole: 'Incluido en {{role}}',
  notIncludedInRole: 'No incluido en {{role}}',
  added: 'Agregado para esta persona',
  removed: 'Quitado para esta persona',
  cannotGrant: 'No tienes este permiso, así que no puedes cambiarlo.',
  resetToRole: 'Restablecer al rol',
  saved: 'Permisos actualizados',
  savedDescription: '{{name}} ahora tiene los permisos actualizados.',
  saveError: 'No se pudieron actualizar los permisos',
  changesOne: '1 cambio',
  changesMany: '{{count}} cambios',
  roleChangeTitle: '¿Cambiar el rol y restablecer los permisos?',
  roleChangeDescription:
    '{{name}} tiene permisos personalizados. Cambiar el rol a {{role}} los elimina, y {{name}} tendrá solo lo que incluye {{role}}.',
  roleChangeConfirm: 'Cambiar rol',
  maxDiscount: 'Descuento máximo',
  maxDiscountDesc:
    'El descuento más alto que esta persona puede aplicar a una cuenta o a un producto.',
  maxDiscountRoleDefault: 'El predeterminado de {{role}} es {{percent}}%',
  maxDiscountSet: 'Definido en {{percent}}% para esta persona',
  maxDiscountAboveEditor:
    'Está por encima de tu límite de {{percent}}%, así que no puedes cambiarlo.',
};
