export const pwaInstallPrompt = {
  installMokara: 'Install Mokara',
  installMokaraDesc:
    'Get the full native app experience! Install Mokara to your home screen for quick access and offline capabilities.',
  installApp: 'Install App',
  later: 'Later',
};
