import type { whatsNew as english } from '../en/whats-new';

export const whatsNew: typeof english = {
  title: 'Novedades',
  titleVersion: 'Novedades en v{version}',
  added: 'Agregado',
  changed: 'Cambiado',
  fixed: 'Corregido',
  removed: 'Eliminado',
  closeButton: 'Entendido',
};
