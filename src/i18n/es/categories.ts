import type { categories as english } from '../en/categories';

export const categories: typeof english = {
  notVisibleInSales: 'Oculto en ventas',
  successCreate: 'Categoría creada',
  successCreateDescription: 'La categoría ha sido creada exitosamente',
  successUpdate: 'Categoría actualizada',
  successUpdateDescription: 'La categoría ha sido actualizada exitosamente',
  successDelete: 'Categoría eliminada',
  successDeleteDescription: 'La categoría ha sido eliminada exitosamente',
  categoryCannotBeRemoved: 'No se puede eliminar categoría',
  categoryHasProducts:
    'Esta categoría tiene productos asociados. Por favor elimina o reasigna los productos primero.',
};
