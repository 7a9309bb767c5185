import type { serviceWorker as english } from '../en/service-worker';

export const serviceWorker: typeof english = {
  updateAvailable: 'Actualización Disponible',
  updateDescription: 'Una nueva versión de la aplicación está disponible. ¿Desea actualizar ahora?',
  later: 'Más tarde',
  updateNow: 'Actualizar Ahora',
  offlineReady: 'Aplicación Listo para Trabajar Sin Conexión',
  offlineReadyDescription: 'La aplicación está ahora lista para trabajar sin conexión.',
};
