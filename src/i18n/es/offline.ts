import type { offline as english } from '../en/offline';

export const offline: typeof english = {
  sessionKept:
    'Tu sesión expiró. Esta cuenta sigue en este dispositivo y se sincroniza cuando vuelvas a iniciar sesión.',
  bannerMessage:
    'Estás sin conexión. Puedes seguir trabajando: los cambios se sincronizarán cuando vuelva la conexión.',
  unsentTitle: '¿Cerrar sesión y perder lo que falta enviar?',
  unsentDescription:
    'Órdenes y pagos sin enviar: {{count}}. Al cerrar sesión se eliminan. Se envían en cuanto vuelva la conexión.',
  signOutAnyway: 'Eliminar y cerrar sesión',
};
