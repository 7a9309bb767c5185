import type { pwaInstallPrompt as english } from '../en/pwa-install-prompt';

export const pwaInstallPrompt: typeof english = {
  installMokara: 'Instalar Mokara',
  installMokaraDesc:
    '¡Obtén la experiencia de la app nativa! Instala Mokara en tu pantalla de inicio para un acceso rápido y funciones sin conexión.',
  installApp: 'Instalar App',
  later: 'Más tarde',
};
