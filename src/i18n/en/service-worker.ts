export const serviceWorker = {
  updateAvailable: 'Update Available',
  updateDescription: 'A new version of the app is available. Would you like to update now?',
  later: 'Later',
  updateNow: 'Update Now',
  offlineReady: 'App Ready Offline',
  offlineReadyDescription: 'The app is now ready to work offline.',
};
