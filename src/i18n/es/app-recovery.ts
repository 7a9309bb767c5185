import type { appRecovery as english } from '../en/app-recovery';

export const appRecovery: typeof english = {
  updateTitle: 'Nueva versión disponible',
  updateDescription: 'La aplicación se actualizó mientras trabajabas. Recarga para continuar.',
  errorTitle: 'Algo salió mal',
  errorDescription: 'Un error inesperado detuvo la aplicación. Recarga para continuar.',
  reload: 'Recargar',
};
