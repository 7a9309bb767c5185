import type { offline as english } from '../en/offline';

export const offline: typeof english = {
  sessionKept:
    'Tu sesión expiró. Esta cuenta sigue en este dispositivo y se sincroniza cuando vuelvas a iniciar sesión.',
  bannerMessage:
    'Estás sin conexión. Puedes seguir trabajando: los cambios se sincronizarán cuando vuelva la conexión.',
};
